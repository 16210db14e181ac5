/*
 * Dresses the surroundings of the bridges once, at set-up, and then changes sky and snow with the
 * map. AddScenery is the way in: for each map it adds clouds, a treasury past the far end and a
 * bank behind the plaza, then balloons for the whole scene. What is built from simple shapes is
 * merged into one mesh before it is shown. After that only Weather, which sits on the player,
 * still acts: it listens to the world's map changes.
 */
#include "games/money_run/bridge/Scenery.h"

#include "engine/effects/Particles.h"
#include "engine/graphics/Surroundings.h"
#include "engine/models/Figure.h"
#include "props/course/Platform.h"

namespace {

using money_run::kGold;

// Fog has the horizon's colour, so what is far away fades into the sky instead of standing out
// against it.
Surroundings Air(Colour top, Colour horizon, Colour below) {
  return {
      .sky = {.top = top, .horizon = horizon, .bottom = below}, .fog = horizon, .fogDensity = 0.0025f, .farthest = 450};
}
const Surroundings kMorning = Air(Colour::Hex(0x2F66F0), Colour::Hex(0xFFF8EA), Colour::Hex(0xA9C8F7));
const Surroundings kWinter = Air(Colour::Hex(0x5B6FD8), Colour::Hex(0xE8EEFF), Colour::Hex(0xB4BEEA));

// Each map has a sky of its own.
class Weather : public Component {
 public:
  Ref<Object> m_snow;

 protected:
  // Map 1 gets the morning and any other number the winter sky, but snow falls on map 2 alone. The
  // handler uses m_snow unchecked, so it must be set before the first map change.
  void Begin() override {
    G67_World::Instance->OnMapChanged.Add(*this, [this](int map) {
      Surroundings::Current() = map == 1 ? kMorning : kWinter;
      m_snow->SetActive(map == 2);
    });
  }
};

// Below the bridge, and beside it.
void AddClouds(const money_run::Bridge::Map& map) {
  constexpr int kClouds = 34;
  for (int i = 0; i < kClouds; ++i) {
    const auto number = static_cast<float>(i);
    // Remainders scatter the clouds the same way in every run. Number 5 is odd, so it goes left: 5
    // * 23 = 115, less 90 is 25, which puts it at x = -41; its depth is -12 - 10.5 = -22.5. None
    // comes nearer to the middle line than 16.
    const float side = i % 2 == 0 ? 1.0f : -1.0f, away = 16 + std::fmod(number * 23, 90.0f);
    const Vec3 at{side * away, -12 - std::fmod(number * 7.3f, 26.0f), number * (map.length + 140) / kClouds - 60};
    Add<Figure>("Cloud", {.model = "cloud",
                          .at = map.at + at,
                          .turn = {0, number * 137.5f, 0},
                          .scale = Vec3(5 + std::fmod(number * 3, 7.0f))})
        .SetCastsShadow(false);
  }
}

// Its front, behind the plaza: steps, columns and a gable.
void AddBank(Vec3 at) {
  constexpr float kWide = 26, kTall = 9;
  const Colour marble = Colours::White, blue = Colour::Hex(0x2A4FC0);
  MeshData bank = Shapes::Box({kWide, kTall + 2, 3}, 0.1f).Paint(Colour::Hex(0x9DB4EE)).Move({0, kTall / 2 + 1, -4});
  // Each step is half a metre high and 1.4 narrower than the one below; the top one ends at 1.5,
  // where the columns begin.
  for (int step = 0; step < 3; ++step) {
    const auto high = static_cast<float>(step);
    bank.Add(Shapes::Box({kWide + 4 - 1.4f * high, 0.5f, 7 - 1.4f * high}, 0.04f)
                 .Paint(marble)
                 .Move({0, 0.25f + high * 0.5f, -2}));
  }
  for (int column = 0; column < 6; ++column) {
    // Six columns evenly about the middle, from x = -11.5 to 11.5. The shafts reach from 1.5 to
    // 9.5, and the gold blocks cover both ends.
    const float x = (static_cast<float>(column) - 2.5f) * 4.6f;
    bank.Add(Shapes::Cylinder(0.8f, kTall - 1, 0.05f, 12).Paint(marble).Move({x, 1.5f + (kTall - 1) / 2, -1}));
    for (const float end : {1.8f, kTall + 0.3f})
      bank.Add(Shapes::Box({2.2f, 0.6f, 2.2f}, 0.08f).Paint(kGold).Move({x, end, -1}));
  }
  // The beam fills 9.6 to 11, from the upper gold blocks to the foot of the gable; a change of
  // kTall moves them all together.
  bank.Add(Shapes::Box({kWide + 2, 1.4f, 5}, 0.1f).Paint(blue).Move({0, kTall + 1.3f, -2}));
  bank.Add(
      Shapes::Extrude({{-kWide / 2 - 1, 0}, {kWide / 2 + 1, 0}, {0, 5.5f}}, 4).Paint(marble).Move({0, kTall + 2, -2}));
  bank.Add(Shapes::Cylinder(1.5f, 0.5f, 0.1f, 20).Turn(Vec3{90, 0, 0}).Paint(kGold).Move({0, kTall + 3.9f, 0.2f}));
  Add<MeshRenderer>("Bank", {.at = at}).Show(std::move(bank));
}

// Behind the vault's door: drawers up to the sky, heaps of coins, and cups. Giants roll through between them.
void AddTreasury(const money_run::Bridge::Map& map) {
  constexpr float kPanel = 12, kTall = 15, kDrawer = 3, kBegins = 4;
  constexpr int kPanels = 5;
  MeshData panel = Shapes::Box({0.6f, kTall, kPanel}, 0.05f).Paint(Colour::Hex(0x2A4FC0), Colour::Hex(0x5B78C8));
  // Starting half a drawer inside the edge keeps the grid centred: rows at -6, -3, 0, 3 and 6,
  // four drawers in each, so 20 to a panel.
  for (float y = -kTall / 2 + kDrawer / 2; y < kTall / 2; y += kDrawer)
    for (float z = -kPanel / 2 + kDrawer / 2; z < kPanel / 2; z += kDrawer) {
      panel.Add(Shapes::Box({0.2f, kDrawer - 0.3f, kDrawer - 0.3f}, 0.06f).Paint(kGold).Move({-0.3f, y, z}));
      panel.Add(Shapes::Sphere(0.22f, 6).Paint(Colours::White).Move({-0.45f, y, z}));
    }
  // The panel is made into a mesh once, and all ten panels of a map share it.
  const MeshRef drawers = Mesh::Make(std::move(panel));
  const Vec3 begin = map.at + kForward * (map.length + kBegins);
  for (const float side : {-1.0f, 1.0f}) {
    // The drawers stick out towards -x, so the left wall is turned by half a circle to face the
    // middle, too. The centres lie 6, 18, 30, 42 and 54 beyond the beginning.
    for (int i = 0; i < kPanels; ++i)
      Add<MeshRenderer>("Drawers", {.at = begin + Vec3(side * 9.5f, kTall / 2, kPanel * (static_cast<float>(i) + 0.5f)),
                                    .turn = {0, side > 0 ? 0.0f : 180.0f, 0}})
          .Show(drawers)
          .SetCastsShadow(false);
    for (const float along : {6.0f, 22.0f}) {
      const Vec3 at = begin + Vec3(side * 7.8f, 0, along);
      Add<MeshRenderer>("Coins", {.at = at}).Show(Shapes::Cone(1.9f, 2.4f, 0.5f, 9).Facet().Move(kUp * 1.0f), kGold);
      Add<Figure>("Cup", {.model = "trophy", .at = at + kUp * 2.1f, .turn = {0, 180, 0}, .scale = Vec3(2.6f)});
    }
  }
  Add<MeshRenderer>("Carpet", {.at = begin + kForward * (kPanel * kPanels / 2)})
      .Show(Shapes::Box({6, 0.04f, kPanel * kPanels}, 0), kGold)
      .SetCastsShadow(false);
}

}  // namespace

void AddScenery(const money_run::Bridge& bridge, Object& player) {
  Add<Atmosphere>("Morning", kMorning);
  for (const money_run::Bridge::Map& map : bridge.maps) {
    AddClouds(map);
    AddTreasury(map);
    AddBank(map.at - kForward * (money_run::kPlazaLong + 4));
  }
  for (const Vec3 at : {Vec3(-46, 16, 120), Vec3(38, 26, 210), Vec3(652, 22, 150)})
    Add<Figure>("Balloon", {.model = "shared/hot-air-balloon", .at = at, .turn = {0, at.x, 0}, .scale = Vec3(2)})
        .SetCastsShadow(false);

  // From here on, what is added belongs to the player, so the snow goes where he goes. The clouds,
  // banks and balloons have to be added before this, or they would move with him.
  const Inside inside(player);
  auto& snow = Add<Particles>("Snow", {.effect = "snow", .at = {0, 7, 5}, .plays = true});
  snow.object().SetActive(false);
  player.With<Weather>().m_snow = snow.object();
}
