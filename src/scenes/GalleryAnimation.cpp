#include "scenes/GalleryAnimation.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/cameras/Camera.h"
#include "engine/cameras/FixedRig.h"
#include "engine/models/Figure.h"
#include "engine/scenes/Scenes.h"

namespace {

constexpr int kColumns = 3;
constexpr float kWidth = 1.8f, kHeight = 2.15f;

// Plays its clip again and again, also one that comes to an end.
class Encore : public Component {
 protected:
  void Begin() override { Start(Repeat()); }

 private:
  Routine Repeat() {
    auto& player = Get<ClipPlayer>();
    while (true) {
      co_await Until([&player] { return !player.Playing(); });
      co_await Seconds(0.6f);
      player.Restart();
    }
  }
};

void AddShelf(int row, Colour colour) {
  const float y = static_cast<float>(row) * kHeight, width = kWidth * kColumns + 0.4f;
  Add<MeshRenderer>("Shelf", {.at = {0, y - 0.1f, 0}}).Show(Shapes::Box({width, 0.2f, 1.8f}), Colours::White).SetCastsShadow(false);
  Add<MeshRenderer>("Wall", {.at = {0, y + kHeight / 2, 0.95f}})
      .Show(Shapes::Box({width, kHeight, 0.2f}, 0.02f), colour)
      .SetCastsShadow(false);
}

Figure& AddExhibit(int index, const std::string& model, float turn, float scale = 1) {
  const int column = index % kColumns, row = index / kColumns;
  if (column == 0) AddShelf(row, std::array{Colours::Sky, Colours::Mint, Colours::Sand, Colours::Pink, Colours::Violet}[row % 5]);
  const Vec3 at(static_cast<float>(column - 1) * kWidth, static_cast<float>(row) * kHeight, 0);
  const float below = std::min(Model::Named(model).GetMesh()->GetBounds().min.y, 0.0f);
  return Add<Figure>(model, {.model = model, .at = at - kUp * (below * scale), .turn = {0, turn, 0}, .scale = Vec3(scale)});
}

void AddCabinet(Vec3 at, const std::function<void()>& fill) {
  const Inside inside(AddObject("Cabinet", {.at = at}));
  fill();
}

}  // namespace

void AddAnimationGallery(Vec3 at) {
  AddCabinet(at - kRight * 3.1f, [] {
    const char* looks[] = {"hero", "dino", "cat", "bee", "penguin", "robot", "frog"};
    const char* clips[] = {"idle",  "walk", "run", "jump", "fall", "land",  "climb", "slide",
                           "carry", "swing", "hit", "sit",  "surf", "dance", "death"};
    int index = 0;
    for (const char* clip : clips) {
      Figure& figure = AddExhibit(index, looks[index % 7], index % 2 ? 215 : 160);
      figure.With<ClipPlayer>().Use(clip);
      figure.With<Encore>();
      ++index;
    }
  });
  AddCabinet(at + kRight * 3.1f, [] {
    const struct {
      const char* model;
      float turn, scale;
      const char* clip;
    } props[] = {{"car", 150, 0.45f, "drive"},    {"van", 150, 0.45f, "drive"},         {"traffic-light", 0, 0.5f, ""},
                 {"fan", 160, 0.65f, "fan-spin"}, {"spring-pad", 0, 0.7f, "spring-bounce"}, {"truss", 20, 1.2f, ""},
                 {"coin", 20, 1.6f, ""},          {"trophy", 0, 1, ""},                 {"cone", 0, 1.4f, ""},
                 {"flag", 0, 0.6f, "flag-wave"},  {"arrow-sign", 0, 0.85f, ""},         {"cloud", 0, 0.33f, ""},
                 {"tree", 0, 0.5f, ""},           {"pine-tree", 0, 0.55f, ""},          {"hero", 180, 1, "idle"}};
    int index = 0;
    for (const auto& prop : props) {
      Figure& figure = AddExhibit(index++, prop.model, prop.turn, prop.scale);
      if (!*prop.clip) continue;
      figure.With<ClipPlayer>().Use(prop.clip);
      figure.With<Encore>();
    }
  });
}

SCENE(gallery_animation) {
  Add<Camera>("Camera");
  Add<FixedRig>("View", {.at = {-3.1f, 5.3f, -14}}).m_fieldOfView = 45;
  AddAnimationGallery(kZero);
}
