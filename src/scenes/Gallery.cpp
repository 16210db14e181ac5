#include "engine/cameras/Camera.h"
#include "engine/cameras/FixedRig.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/scenes/Scenes.h"
#include "engine/time/Tween.h"
#include "scenes/Cabinet.h"
#include "scenes/GalleryAnimation.h"
#include "scenes/GalleryCreatures.h"
#include "scenes/GalleryInterface.h"
#include "scenes/GalleryPictures.h"

namespace {

// Walks past the cabinets, back and forth, and stops at each.
class Visitor : public Component {
 public:
  int m_cabinets = 1;

 protected:
  void Begin() override { Start(Walk()); }

 private:
  Routine Walk() {
    const float home = transform().LocalPosition().x;
    for (int cabinet = 0, step = 1;; cabinet += step) {
      co_await Tween(transform()).MoveTo(Axis::X, home + Cabinet::kWidth * static_cast<float>(cabinet)).For(1);
      co_await Seconds(4);
      if (cabinet + step < 0 || cabinet + step >= m_cabinets) step = -step;
    }
  }
};

}  // namespace

// Everything that can be seen, to be judged by eye: five seconds at each cabinet.
SCENE(gallery) {
  Add<Camera>("Camera");
  auto& view = Add<FixedRig>("Visitor", {.at = {0, 5.3f, -14}});
  view.m_fieldOfView = 45;
  view.With<Visitor>().m_cabinets = 8 + kCreatureCabinets;
  Add<MeshRenderer>("Floor", {.at = {35, -0.7f, 0}}).Show(Shapes::Box({110, 1, 40}), Colours::Grass);

  AddPictureGallery(kZero);
  AddAnimationGallery(kRight * Cabinet::kWidth * 3.0f);
  AddInterfaceGallery(kRight * Cabinet::kWidth * 5.0f);
  AddCreatureGallery(kRight * Cabinet::kWidth * 8.0f);
}
