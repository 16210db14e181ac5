#include "games/slide_climb/Lagoon.h"

#include "characters/Layers.h"
#include "games/slide_climb/WaterSlide.h"
#include "props/Platform.h"
#include "props/Sea.h"

namespace {

constexpr Vec3 kGround{66, 1, 46}, kMiddle{12, 0, 0};
constexpr float kWater = -3;

struct Thing {
  const char* model;
  Vec3 at;
  float yaw = 0, size = 1;
};

struct LagoonLook {
  const char* name;
  const char* picture;
  Colour ground, top, horizon;
  std::vector<Thing> things;
};

const LagoonLook kLagoons[] = {{"Splash park",
                                "model/slide_climb/swimming-ring",
                                Colour::Hex(0xF3B39F),
                                Colour::Hex(0x1464C8),
                                Colour::Hex(0xA9F2E2),
                                {{"slide_climb/pool", {2, 0, -18}, 90},
                                 {"slide_climb/pool", {2, 0, 18}, 90},
                                 {"palm-tree", {-6, 0, -16}, 40, 3},
                                 {"palm-tree", {-6, 0, 16}, 170, 3.4f},
                                 {"straw-hut", {-16, 0, -17}, 60, 1.6f}}},
                               {"Sunset lagoon",
                                "model/palm-tree",
                                Colour::Hex(0xE8C29A),
                                Colour::Hex(0xD2588E),
                                Colour::Hex(0xFFD9A6),
                                {{"palm-tree", {0, 0, -17}, 40, 4},
                                 {"palm-tree", {-8, 0, -19}, 90, 5},
                                 {"palm-tree", {0, 0, 17}, 170, 4.4f},
                                 {"straw-hut", {-12, 0, 18}, 110, 2},
                                 {"slide_climb/pool", {8, 0, 19}, 90, 0.7f}}},
                               {"Moon pool",
                                "model/slide_climb/pool",
                                Colour::Hex(0xAEB8EE),
                                Colour::Hex(0x1B1C4E),
                                Colour::Hex(0x8A7FE0),
                                {{"slide_climb/pool", {3, 0, -18}, 90, 1.1f},
                                 {"slide_climb/pool", {3, 0, 18}, 90, 1.1f},
                                 {"coral", {-6, 0, -16}, 0, 3},
                                 {"coral-fan", {-6, 0, 16}, 60, 3}}}};

// Solid: who runs into a pool isn't in it.
void AddThing(const Thing& thing) {
  auto& figure = Add<Figure>(
      thing.model, {.model = thing.model, .at = thing.at, .turn = {0, thing.yaw, 0}, .scale = Vec3(thing.size)});
  const bool isPool = std::string_view(thing.model) == "slide_climb/pool";
  auto& body = figure.With<BoxCollider>();
  body.SetSize(isPool ? Vec3(8, 1, 8) : Vec3(0.6f, 4, 0.6f));
  body.SetCentre(kUp * (isPool ? 0.5f : 2.0f));
}

// Nobody gets past the ground, or below the slide.
void AddEdge() {
  const auto add = [](Vec3 at, Vec3 size) {
    Add<BoxCollider>("Fence", {.at = at, .size = size}).object().SetLayer(kFenceLayer);
  };
  constexpr float kBeside = WaterSlide::kWidth / 2, kHigh = 50;
  add({kMiddle.x + kGround.x / 2, 0, 0}, {1, kHigh, kGround.z});
  for (const float side : {-1.0f, 1.0f}) {
    add({kMiddle.x, 0, side * kGround.z / 2}, {kGround.x, kHigh, 1});
    add({-1.5f, 0, side * (kGround.z / 2 + kBeside) / 2}, {1, kHigh, kGround.z / 2 - kBeside});
  }
}

ClimbPlace AddLagoon(const LagoonLook& look) {
  auto& layout = Add<MapLayout>(look.name);
  const Inside inside(layout);
  Add<Platform>("Ground", {.at = kMiddle, .size = kGround, .colour = look.ground});
  for (const Thing& thing : look.things) AddThing(thing);
  constexpr float kFree = 11;  // metres before the slide, beside those that the offers leave
  AddOffers(layout, {.at = {kFree, 0, 0}, .turn = {0, -90, 0}});
  return {layout,
          {.sky = {.top = look.top, .horizon = look.horizon, .bottom = look.horizon, .clouds = 0},
           .bounce = {0.95f, 0.97f, 1},  // clouds are seen from below
           .fog = look.horizon,
           .fogDensity = 0.0006f,
           .farthest = 4000},
          look.picture};
}

}  // namespace

std::vector<ClimbPlace> AddLagoons() {
  Add<Sea>(
      "Sea",
      {.height = kWater, .colour = Colour::Hex(0x2FB6C8), .foam = Colour::Hex(0x62D3DC), .width = 7000, .wave = 50});
  AddEdge();
  std::vector<ClimbPlace> places;
  for (const LagoonLook& look : kLagoons) places.push_back(AddLagoon(look));
  for (std::size_t i = 1; i < places.size(); ++i) places[i].layout->object().SetActive(false);
  return places;
}
