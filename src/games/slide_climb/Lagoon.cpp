/*
 * Adds the sea, the fences and three maps around the foot of the slide. The sea and the fences are
 * added once and serve the three maps, which share one beach and one place for the offers and
 * differ in name, picture, colours and scenery. Positions count from the slide's end at 0, with x
 * growing away from it and z to the sides.
 */
#include "games/slide_climb/Lagoon.h"

#include "characters/Layers.h"
#include "games/slide_climb/WaterSlide.h"
#include "props/course/Sea.h"

namespace {

// The ground reaches from 12 - 33 = -21 to 45 in x and from -23 to 23 in z, so it goes on past the
// slide's end.
constexpr Vec3 kGround{66, 1, 46}, kMiddle{12, 0, 0};
constexpr float kWater = -3;

// On the three maps the scenery stands 16 to 19 to the sides of the middle line, which leaves the
// way from the start to the slide open.
const ClimbLook kSplashPark{.name = "Splash park",
                            .picture = "model/slide_climb/swimming-ring",
                            .ground = Colour::Hex(0xF3B39F),
                            .sky = Colour::Hex(0x1464C8),
                            .horizon = Colour::Hex(0xA9F2E2),
                            .scenery = {{"slide_climb/pool", {4, 0, -18}, 90, 1, true},
                                        {"slide_climb/pool", {4, 0, 18}, 90, 1, true},
                                        {"palm-tree", {-7, 0, -16}, 40, 3},
                                        {"palm-tree", {-7, 0, 16}, 170, 3.4f},
                                        {"straw-hut", {-16, 0, -17}, 60, 1.6f}}};

const ClimbLook kSunsetLagoon{.name = "Sunset lagoon",
                              .picture = "model/palm-tree",
                              .ground = Colour::Hex(0xE8C29A),
                              .sky = Colour::Hex(0xD2588E),
                              .horizon = Colour::Hex(0xFFD9A6),
                              .scenery = {{"palm-tree", {-7, 0, -16}, 40, 4},
                                          {"palm-tree", {-14, 0, -19}, 90, 5},
                                          {"palm-tree", {-7, 0, 17}, 170, 4.4f},
                                          {"straw-hut", {-15, 0, 18}, 110, 2},
                                          {"slide_climb/pool", {8, 0, 19}, 90, 0.7f, true}}};

const ClimbLook kMoonPool{.name = "Moon pool",
                          .picture = "model/slide_climb/pool",
                          .ground = Colour::Hex(0xAEB8EE),
                          .sky = Colour::Hex(0x1B1C4E),
                          .horizon = Colour::Hex(0x8A7FE0),
                          .scenery = {{"slide_climb/pool", {5, 0, -17.5f}, 90, 1.1f, true},
                                      {"slide_climb/pool", {5, 0, 17.5f}, 90, 1.1f, true},
                                      {"coral", {-7, 0, -16}, 0, 3},
                                      {"coral-fan", {-7, 0, 16}, 60, 3}}};

// Nobody gets past the ground, or below the slide.
void AddEdge() {
  const auto add = [](Vec3 at, Vec3 size) {
    Add<BoxCollider>("Fence", {.at = at, .size = size}).object().SetLayer(kFenceLayer);
  };
  // Half the width of three lanes. The pieces beside the slide reach from there to the side
  // fences: if a lane were 4 wide, they would go from 6 to 23, with their middle at 14.5 and a
  // length of 17.
  constexpr float kBeside = 1.5f * WaterSlide::kLane, kHigh = 50;
  // Closes the end behind the player's start, at x = 12 + 33 = 45.
  add({kMiddle.x + kGround.x / 2, 0, 0}, {1, kHigh, kGround.z});
  for (const float side : {-1.0f, 1.0f}) {
    add({kMiddle.x, 0, side * kGround.z / 2}, {kGround.x, kHigh, 1});
    // As far forward as the closed lane's gate: its end would hold whoever comes along here.
    add({0, 0, side * (kGround.z / 2 + kBeside) / 2}, {2, kHigh, kGround.z / 2 - kBeside});
  }
}

}  // namespace

std::vector<ClimbPlace> AddLagoons() {
  Add<Sea>(
      "Sea",
      {.height = kWater, .colour = Colour::Hex(0x2FB6C8), .foam = Colour::Hex(0x62D3DC), .width = 7000, .wave = 50});
  AddEdge();
  constexpr float kFree = 11;  // metres before the slide, beside those that the offers leave
  const Platform::Settings beach{.at = kMiddle, .size = kGround, .ground = Ground::Slabs};
  const Place offers{.at = {kFree, 0, 0}, .turn = {0, -90, 0}};
  return {AddClimbPlace(kSplashPark, beach, offers), AddClimbPlace(kSunsetLagoon, beach, offers),
          AddClimbPlace(kMoonPool, beach, offers)};
}
