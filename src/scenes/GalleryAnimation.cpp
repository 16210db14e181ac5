/*
 * Fills two cabinets with moving models: one figure for each clip, then the props, some with a
 * clip of their own. AddExhibit takes a place from the cabinet and sets the model on its shelf,
 * ClipPlayer plays the clip, and Encore starts it again when it ends. The scene at the end shows
 * them alone.
 */
#include "scenes/GalleryAnimation.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/cameras/Camera.h"
#include "engine/cameras/FixedRig.h"
#include "engine/models/Figure.h"
#include "engine/scenes/Scenes.h"
#include "scenes/Cabinet.h"

namespace {

// Plays its clip again and again, also one that comes to an end.
class Encore : public Component {
 protected:
  void Begin() override { Start(Repeat()); }

 private:
  Routine Repeat() {
    // Needs a ClipPlayer on the same object, so both are added together below.
    auto& player = Get<ClipPlayer>();
    while (true) {
      // A clip that loops never gets past this; one that has ended rests for 0.6 seconds, so that
      // its last pose can be seen.
      co_await Until([&player] { return !player.Playing(); });
      co_await Seconds(0.6f);
      player.Restart();
    }
  }
};

Figure& AddExhibit(Cabinet& cabinet, const std::string& model, float turn, float scale = 1) {
  const float below = std::min(Model::Named(model).GetMesh()->GetBounds().min.y, 0.0f);
  const Vec3 at = cabinet.Next() - kUp * (below * scale);
  return Add<Figure>(model, {.model = model, .at = at, .turn = {0, turn, 0}, .scale = Vec3(scale)});
}

}  // namespace

void AddAnimationGallery(Vec3 at) {
  {
    // Lives only in this block: while it does, new things go into it, and the second cabinet would
    // end up inside the first.
    Cabinet cabinet(at);
    const char* looks[] = {"hero", "dino", "cat", "bee", "penguin", "robot", "frog"};
    const char* clips[] = {"idle",  "walk", "run", "jump", "fall", "land",  "climb", "slide",
                           "carry", "swing", "hit", "sit",  "surf", "dance", "death"};
    int index = 0;
    for (const char* clip : clips) {
      // The looks take turns, and so do the sides they are seen from: "swing" has index 9, so it
      // gets the cat, turned by 215. A new look needs the 7 changed too.
      Figure& figure = AddExhibit(cabinet, looks[index % 7], index % 2 ? 215 : 160);
      figure.With<ClipPlayer>().Use(clip);
      figure.With<Encore>();
      ++index;
    }
  }
  Cabinet cabinet(at + kRight * Cabinet::kWidth);
  const struct {
    const char* model;
    float turn, scale;
    const char* clip;
  } props[] = {{"car", 150, 0.45f, "drive"},    {"van", 150, 0.45f, "drive"},         {"traffic-light", 0, 0.5f, ""},
               {"fan", 160, 0.65f, "fan-spin"}, {"spring-pad", 0, 0.7f, "spring-bounce"}, {"truss", 20, 1.2f, ""},
               {"coin", 20, 1.6f, ""},          {"trophy", 0, 1, ""},                 {"cone", 0, 1.4f, ""},
               {"flag", 0, 0.6f, "flag-wave"},  {"arrow-sign", 0, 0.85f, ""},         {"cloud", 0, 0.33f, ""},
               {"tree", 0, 0.5f, ""},           {"pine-tree", 0, 0.55f, ""},          {"hero", 180, 1, "idle"}};
  for (const auto& prop : props) {
    Figure& figure = AddExhibit(cabinet, prop.model, prop.turn, prop.scale);
    // A prop without a clip stands still and needs neither a player nor an Encore.
    if (!*prop.clip) continue;
    figure.With<ClipPlayer>().Use(prop.clip);
    figure.With<Encore>();
  }
}

SCENE(gallery_animation) {
  Add<Camera>("Camera");
  Add<FixedRig>("View", {.at = {0, 5.3f, -14}}).m_fieldOfView = 45;
  AddAnimationGallery(kZero);
}
