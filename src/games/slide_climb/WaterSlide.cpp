/*
 * Builds the slide from its measures: the sloping ground with its lanes, the pillars below, the
 * arches above and the platform at the top. The lanes and rims lie in the slope's own tilted
 * space, where z runs up the slope; the rest is placed upright, with At turning a height into a
 * point on the surface. The platform's triggers greet whoever arrives and send walkers down.
 * Ground and look are separate, so a change of the lanes' width has to suit both.
 */
#include "games/slide_climb/WaterSlide.h"

#include "characters/Layers.h"
#include "characters/Visitors.h"
#include "characters/player/OutOfTheWay.h"
#include "characters/player/PlayerView.h"
#include "engine/models/Figure.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/slide_climb/SlideStateInitializer.h"
#include "props/climb/Metres.h"
#include "props/course/Platform.h"

namespace {

// Eight metres of running water, in bands and with foam.
MaterialRef RunningWater() {
  constexpr int kPixels = 256;
  constexpr Colour kDeep = Colour::Hex(0x5DB8F8), kLight = Colour::Hex(0x8FD2FF);
  Picture picture(kPixels, kPixels);
  for (int y = 0; y < kPixels; ++y)
    for (int x = 0; x < kPixels; ++x) {
      const Vec2 at = Vec2(x, y) / static_cast<float>(kPixels) * 360.0f;  // degrees
      // Over the picture the angle makes two whole turns in y and one in x, so the bands meet at
      // the edges when the texture repeats.
      const float band = std::sin((2 * at.y + 25 * std::sin(at.x * kRadians)) * kRadians);
      // Up to a band of 1/3 the water is deep, from 5/12 on it is light, which leaves only a
      // narrow blend between them.
      picture.At(x, y) = Colour(Lerp(kDeep, kLight, Clamp01(band * 12 - 4))).Packed();
    }
  // Streaks of foam, 4 pixels wide and 44 high. Only y wraps around, so x may be 252 at most.
  for (const auto& [x, y] : {std::pair(24, 40), {76, 168}, {122, 80}, {180, 200}, {220, 16}})
    for (int i = 0; i < 44; ++i)
      for (int k = 0; k < 4; ++k) picture.At(x + k, (y + i) % kPixels) = Colours::White.Packed();
  return Material::Make({.texture = std::make_shared<const Texture>(std::move(picture)), .scroll = {0, 0.9f}});
}

// Who has made it sees the way down, and only has to go there.
class OnTop : public Visitors {
 protected:
  void Came(Collider&) override {
    constexpr float kDown = 90;  // degrees
    if (PlayerView::Instance) PlayerView::Instance->SwingTo(kDown);
    G67_NotifyManager::ShowCenterNotice("The top! Down you go!", Colours::Yellow, 3);
  }
};

}  // namespace

void WaterSlide::Build(const Settings&) {
  AddLanes();
  AddPillars();
  AddArches();
  AddTop();
}

void WaterSlide::AddLanes() {
  const Inside slope(AddObject("Slope", {.turn = {-kSlope, -90, 0}}));
  // Its middle is half a metre down, so its upper side is the slope's own surface, level with the
  // lanes' water.
  m_ground = Add<BoxCollider>("Ground", {.at = {0, -0.5f, kLength / 2}, .size = {kWidth, 1, kLength}});
  const MeshRef lane = Mesh::Make(Shapes::Box({kLane, 0.6f, kLength}, 0).Move(kUp * -0.3f).WrapTexture(kLane));
  const MeshRef rim = Mesh::Make(Shapes::Extrude(
      {{0.36f, 0}, {0.18f, 0.31f}, {-0.18f, 0.31f}, {-0.36f, 0}, {-0.36f, -0.6f}, {0.36f, -0.6f}}, kLength, 0));
  const MaterialRef water = RunningWater();
  for (int i = -1; i <= 1; ++i)
    Add<MeshRenderer>("Water", {.at = {static_cast<float>(i) * kLane, 0, kLength / 2}})
        .Show(lane)
        .SetMaterial(water)
        .SetCastsShadow(false);
  // Four rims for three lanes, at -12, -4, 4 and 12 metres. Raised by 0.45, their undersides still
  // reach 0.15 below the water, so no gap shows.
  for (int i = 0; i < 4; ++i)
    Add<MeshRenderer>("Rim", {.at = {(static_cast<float>(i) - 1.5f) * kLane, 0.45f, kLength / 2}})
        .Show(rim, i % 2 == 0 ? Colours::Pink : Colours::White);
}

void WaterSlide::AddPillars() const {
  constexpr float kApart = 25, kBelow = 4;  // metres of height; the sea
  const MeshRef pillar = Mesh::Make(Shapes::Cylinder(1, 1, 0, 8));
  for (float height = kApart; height <= kHeight; height += kApart)
    for (const float side : {-0.8f, 0.8f}) {
      // The pillar ends a metre below the surface and 4 below the ground: at a height of 25 it is
      // 28 long and reaches from -4 to 24.
      const float length = height + kBelow - 1;
      Add<MeshRenderer>("Pillar",
                        {.at = At(height) + Vec3(0, -1 - length / 2, side * kWidth / 2), .scale = {1.2f, length, 1.2f}})
          .Show(pillar, Colours::White);
    }
}

// Over each lane, with the metres that one has made.
void WaterSlide::AddArches() const {
  for (const int metres : MetresUpTo(kHeight))
    for (const float lane : {-kLane, 0.0f, kLane}) {
      auto& arch = Add<Figure>(
          "Arch",
          {.model = "slide_climb/arch", .at = At(static_cast<float>(metres)) + kForward * lane, .turn = {0, 90, 0}});
      arch.SetCastsShadow(false);
      arch.With<OutOfTheWay>().m_radius = 3;
      const Inside inside(arch);
      AddMetres(metres, {2.5f, 1.7f, 0.22f}, {0, 180, 0}, 0.0092f);
    }
}

void WaterSlide::AddTop() const {
  constexpr Vec3 kSize{18, 1, kWidth + 2};
  constexpr float kRail = kWidth / 2;  // who comes down from beside the lanes would hit the fence at the foot
  const Vec3 top = At(kHeight);
  // Moved back by half its depth, so that its front edge meets the upper end of the slope.
  const Inside platform(
      Add<Platform>("Top", {.at = top - kRight * (kSize.x / 2), .size = kSize, .colour = Colours::Pink}));
  // The side fences are 4 metres longer than the platform and so also guard the first 2 metres of
  // the slope. The front stays open.
  for (const auto& [at, size] : {std::pair(Vec3(-kSize.x / 2, 4, 0), Vec3(1, 10, kSize.z)),
                                 {{0, 4, kRail}, {kSize.x + 4, 10, 1}},
                                 {{0, 4, -kRail}, {kSize.x + 4, 10, 1}}})
    Add<BoxCollider>("Fence", {.at = at, .size = size}).object().SetLayer(kFenceLayer);
  for (const float side : {-8.5f, 8.5f}) {
    auto& ring = Add<Figure>(
        "Giant ring",
        {.model = "slide_climb/swimming-ring", .at = {-5.5f, 0, side}, .turn = {0, 90, 0}, .scale = Vec3(3)});
    ring.With<BoxCollider>().SetSize({1.7f, 2, 1.7f});
  }
  // It ends at x = 6.5 and the next trigger begins at 8.9, so there is room to stand at the top
  // without being sent down.
  Add<BoxCollider>("On top", {.at = {-1, 1.5f, 0}, .size = {kSize.x - 3, 3, kSize.z}, .trigger = true}).With<OnTop>();
  const Vec3 edge(kSize.x / 2, 1.5f, 0);
  // It reaches over the edge, from 0.1 metres before it to 0.9 beyond. Climbers cross it on their
  // way up, and the zone lets them pass because they aren't walking.
  Add<BoxCollider>("Slides here", {.at = edge + kRight * 0.4f, .size = {1, 3, kSize.z}, .trigger = true})
      .With<SlideStartZone>();
}
