/*
 * Builds the yard as scene objects: ground, hedges, paths and trees, the belt with a tunnel at
 * both ends, the weather skies with their falling particles, and a ranking board. The public
 * functions don't call one another, but they share the constants below, so the pieces keep fitting
 * together. AddYardBelt returns the spawner with its end points and countdown texts filled in,
 * while AddWeathers and AddRanking write into the game manager they are given. After building,
 * AroundTheView goes on moving the particles with the camera.
 */
#include "engine/graphics/Surroundings.h"
#include "engine/graphics/View.h"
#include "engine/interface/Lists.h"
#include "engine/interface/WorldCanvas.h"
#include "games/base_stealing/Yard.h"
#include "games/base_stealing/houses/Weathers.h"
#include "props/course/Platform.h"

namespace {

constexpr Colour kGrass = Colour::Hex(0x8CCB5A), kHorizon = Colour::Hex(0xFFE1B5);
constexpr Vec2 kSize{66, 62};
constexpr float kBeltEnd = 17, kBeltHeight = 0.3f, kSpeed = 1.5f;

// Low evening sun.
Surroundings Evening() {
  return {.sky = {.top = Colour::Hex(0x4FA3F7), .horizon = kHorizon, .bottom = Colour::Hex(0xB9D79A)},
          .sunDirection = {0.25f, -0.8f, 0.55f},
          .sun = {0.58f, 0.43f, 0.22f},
          .shade = {0.52f, 0.6f, 0.82f},
          .bounce = {0.56f, 0.52f, 0.46f},
          .fog = kHorizon,
          .fogDensity = 0.005f};
}

// Sun, shade and fog density stay those of the evening. Fog takes the horizon's colour, or the far
// meadow and trees would fade into a tone that stands out against the sky.
Surroundings WithSky(Colour top, Colour horizon) {
  Surroundings weather = Evening();
  weather.sky.top = top;
  weather.sky.horizon = weather.fog = horizon;
  return weather;
}

void AddHedge(Vec3 at, Vec2 size) {
  constexpr float kHigh = 30;  // nobody jumps or flies over it
  auto& hedge = Add<MeshRenderer>("Hedge", {.at = at + kUp * 0.6f});
  hedge.Show(Shapes::Box({size.x, 1.2f, size.y}, 0.2f).WrapTexture(4), Colours::Forest)
      .SetMaterial(Material::Tiled(Ground::Grass));
  // The collider is far taller than the visible 1.2 box. With at.y = 0 the object sits at 0.6 and
  // the centre 14 above that, so the wall reaches from -0.4 to 29.6 and leaves no gap at the
  // ground.
  auto& wall = hedge.With<BoxCollider>();
  wall.SetSize({size.x, kHigh, size.y});
  wall.SetCentre(kUp * (kHigh / 2 - 1));
}

// Where the belt comes from and where it leads.
void AddTunnel(float end, const char* title) {
  // Points out of the yard. For end = 17 the arch is centred on 18.2 and spans 16.5 to 19.9, so a
  // creature at 17 is already under it. The dark panel at 19.6 closes the far side, and the title
  // hangs just before the near face.
  const float side = end > 0 ? 1.0f : -1.0f;
  auto& tunnel = Add<MeshRenderer>("Tunnel", {.at = {0, 0, end + side * 1.2f}});
  MeshData arch = Shapes::Box({0.8f, 3.4f, 3.4f}, 0.1f).Move({-1.9f, 1.7f, 0});
  arch.Add(Shapes::Box({0.8f, 3.4f, 3.4f}, 0.1f).Move({1.9f, 1.7f, 0}));
  arch.Add(Shapes::Box({4.6f, 1.6f, 3.4f}, 0.1f).Move({0, 4.1f, 0}));
  arch.Add(Shapes::Box({3, 3.4f, 0.2f}).Paint(Colours::Ink).Move({0, 1.7f, side * 1.4f}));
  tunnel.Show(std::move(arch), Colours::Orange);
  auto& wall = tunnel.With<BoxCollider>();
  wall.SetSize({4.6f, 5, 3.4f});
  wall.SetCentre(kUp * 2.5f);
  const Inside inside(tunnel);
  Add<WorldCanvas>("Title",
                   {.at = {0, 4.1f, -side * 1.75f}, .turn = {0, side > 0 ? 0.0f : 180.0f, 0}, .size = {440, 90}},
                   [&] { Add<Text>({.text = title, .textSize = 72}); });
}

// Falls wherever the player looks.
class AroundTheView : public Component {
  void LateFrame() override {
    // Moved afresh each frame, so a small volume of particles near the camera is enough for the
    // whole yard.
    const View& view = View::Current();
    transform().SetPosition(view.position + Flat(view.rotation * kForward) * 6.0f + kUp * 4.0f);
  }
};

Ref<Text> AddCountdown(const char* rarity, float x, Colour colour) {
  Ref<Text> time;
  Add<WorldCanvas>("Countdown", {.at = {x, 6, -kBeltEnd + 0.5f}, .turn = {0, 180, 0}, .size = {300, 170}}, [&] {
    Add<Column>({.gap = 0, .padding = 14, .colour = Colours::Ink.WithAlpha(0.8f), .box = {.round = 24}}, [&] {
      Add<Text>({.text = rarity, .textSize = 48, .colour = colour});
      // Add runs the builder before it returns, so the local is filled in time for the return
      // below.
      time = Add<Text>({.text = "00:00", .textSize = 68});
    });
  });
  return time;
}

}  // namespace

void AddGarden() {
  Add<Atmosphere>("Evening", Evening());
  Add<Platform>("Ground", {.size = {kSize.x, 1, kSize.y}, .colour = kGrass, .ground = Ground::Grass});
  Add<MeshRenderer>("Meadow", {.at = {0, -0.3f, 0}})
      .Show(Shapes::Plane({400, 400}).WrapTexture(4), kGrass.Darker(0.12f))
      .SetMaterial(Material::Tiled(Ground::Grass));
  for (const float side : {-1.0f, 1.0f}) {
    AddHedge({0, 0, side * kSize.y / 2}, {kSize.x, 1});
    AddHedge({side * kSize.x / 2, 0, 0}, {1, kSize.y});
    // Centre 6.2 and width 9.6 put a path between 1.4 and 11 from the middle: it starts right at
    // the edge of the 2.8 wide belt.
    for (const float z : {-13.0f, 0.0f, 13.0f})
      Add<MeshRenderer>("Path", {.at = {side * 6.2f, 0.005f, z}})
          .Show(Shapes::Box({9.6f, 0.03f, 3.8f}, 0).WrapTexture(4), Colours::Sand)
          .SetMaterial(Material::Tiled(Ground::Slabs));
  }
  for (int i = 0; i < 22; ++i) {
    // An even ring with uneven distances, the same on each run. The fraction of i * 0.618 spreads
    // them: i = 1 stands at 51.6, i = 2 at 48.1. The least, 46, is still outside the corners of
    // the hedge, about 45.3 from the middle.
    const float angle = 360.0f / 22 * static_cast<float>(i),
                away = 46 + 9 * std::fmod(static_cast<float>(i) * 0.618f, 1.0f);
    Add<Figure>("Tree", {.model = i % 3 ? "tree" : "pine-tree",
                         .at = Yaw(angle) * Vec3(0, -0.3f, away),
                         .turn = {0, angle * 3, 0},
                         .scale = Vec3(2.2f + std::fmod(static_cast<float>(i) * 0.37f, 1.0f))})
        .SetCastsShadow(false);
  }
}

BrainrotSpawnerManager& AddYardBelt() {
  const float length = 2 * kBeltEnd + 2;
  Add<Platform>("Belt",
                {.at = {0, kBeltHeight, 0}, .size = {2.8f, kBeltHeight + 0.2f, length}, .colour = Colours::Slate});
  constexpr float kArrow = 1.5f;
  auto& surface = Add<MeshRenderer>("Surface", {.at = {0, kBeltHeight + 0.012f, 0}});
  surface.Show(Shapes::Plane({2.3f, length}).WrapTexture(kArrow));
  // One texture tile is kArrow long, so the speed is divided by it: 1.5 / 1.5 scrolls one tile a
  // second. The spawner below isn't given kSpeed, so changing it here alters the arrows alone.
  surface.SetMaterial(Material::Make(
      {.texture = Textures::Arrows(Colours::Amber.Lighter(0.4f), Colours::Orange), .scroll = {0, -kSpeed / kArrow}}));
  surface.SetCastsShadow(false);
  AddTunnel(-kBeltEnd, "");
  AddTunnel(kBeltEnd, "");

  auto& belt = Add<BrainrotSpawnerManager>("Creatures for sale");
  belt.startPos = AddObject("Start", {.at = {0, kBeltHeight, -kBeltEnd}}).transform();
  belt.endPos = AddObject("End", {.at = {0, kBeltHeight, kBeltEnd}}).transform();
  belt.brainrotContainer = AddObject("On the belt");
  belt.textLegendary = AddCountdown("Legendary", -1.7f, Colours::Amber);
  belt.textAncient = AddCountdown("Ancient", 1.7f, Colours::Coral);
  return belt;
}

void AddWeathers(Pilferix_GameManager& game) {
  for (const Weather& weather : kWeathers) {
    // A sky and its particles are pushed in the same pass, so both lists follow the order of
    // kWeathers. The plain evening goes in after the loop, as the last sky and without particles;
    // put first, it would shift the skies against the particles.
    game.skyboxes.push_back(WithSky(weather.sky, weather.horizon));
    auto& falls = Add<Particles>("Weather", {.effect = weather.falls, .plays = true});
    falls.With<AroundTheView>();
    falls.object().SetActive(false);
    game.skyParticleSystems.emplace_back(falls.object());
  }
  game.skyboxes.push_back(Evening());
}

void AddRanking(Pilferix_GameManager& game, Vec3 at) {
  Add<WorldCanvas>("Ranking", {.at = at, .size = {420, 420}}, [&] {
    Add<Column>({.gap = 4, .padding = 20, .colour = Colours::Ink.WithAlpha(0.85f), .box = {.round = 30}}, [&] {
      Add<Text>({.text = "Richest today", .textSize = 46, .colour = Colours::Gold});
      for (int i = 0; i < 5; ++i)
        Add<Row>({.size = {370, 0}, .gap = 14}, [&] {
          Add<Text>({.text = fmt::format("{}.", i + 1), .textSize = 40, .colour = Colours::Silver});
          // The third row alone gets a flag and a name that the game can fill in; coins are kept
          // for all five, so txtCoins needs at least five places.
          if (i == 2) {
            game.imgFlag = Add<Image>({.size = Vec2(40), .sprite = "flag"});
            game.txtName = Add<Text>({.size = {160, 0}, .textSize = 40});
          }
          game.txtCoins[static_cast<std::size_t>(i)] = Add<Text>({.textSize = 40, .colour = Colours::Yellow});
        });
    });
  });
}
