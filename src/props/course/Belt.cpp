#include "props/course/Belt.h"

#include "gameplay/machines/ConveyorBelt.h"
#include "props/course/Platform.h"

namespace {
constexpr float kAgainstSteering = 11.5f;  // what characters take back of the speed in each second
constexpr float kArrow = 1.5f;             // metres from one to the next
}  // namespace

void Belt::Build(const Settings& settings) {
  const Vec2 size = settings.size;
  With<Platform>().Build(
      {.at = settings.at, .size = {size.x, 0.7f, size.y}, .colour = Colours::Slate, .turn = {0, settings.yaw, 0}});
  With<ConveyorBelt>().Speed = settings.speed * kAgainstSteering;
  auto& surface = Add<MeshRenderer>("Surface", {.at = {0, 0.012f, 0}});
  surface.Show(Shapes::Plane(size - Vec2(0.5f)).WrapTexture(kArrow));
  surface.SetMaterial(Material::Make(
      {.texture = Textures::Arrows(Colours::White, Colours::Blue), .scroll = {0, -settings.speed / kArrow}}));
  surface.SetCastsShadow(false);
}
