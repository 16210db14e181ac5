/*
 * Dresses the surroundings of the keyboard tower: light, sky and fog, the ground with its four
 * unseen walls, and sweets, clouds and balloons for show. The sweets get colliders; clouds and
 * balloons get none here and cast no shadow. No reference to what is added is kept, so a second
 * call would add everything twice.
 */
#include "characters/Layers.h"
#include "engine/graphics/Surroundings.h"
#include "engine/models/Figure.h"
#include "games/keyboard_tower/TowerCourse.h"
#include "props/course/Platform.h"

namespace keyboard_tower {
namespace {

constexpr float kGround = 70;  // metres across
constexpr Vec3 kMiddle{0, -0.03f, -6};

void AddGround() {
  Add<Platform>(
      "Ground",
      {.at = kMiddle, .size = {kGround, 2, kGround}, .colour = Colour::Hex(0xBDEBD6), .ground = Ground::Slabs});
  // With kTop at 24 * 4.5 = 108, the walls are 148 metres high.
  constexpr float kHigh = kTop + 40;
  for (int side = 0; side < 4; ++side) {
    const Quat turn = Yaw(90.0f * static_cast<float>(side));
    // Each wall is moved out by half the ground's width, 35 metres, and turned with its side, so
    // the four close a square around kMiddle and not around the tower's own middle.
    auto& fence = Add<BoxCollider>("Fence", {.at = kMiddle + turn * Vec3(0, kHigh / 2, kGround / 2),
                                             .turn = {0, 90.0f * static_cast<float>(side), 0}});
    fence.SetSize({kGround, kHigh, 0.6f});
    fence.object().SetLayer(kFenceLayer);
  }
}

// As big as houses, far from the way.
void AddSweets() {
  const struct {
    const char* model;
    Vec3 at;
    float size, tilt;
  } sweets[] = {{"sweet-mint", {-22, 2.6f, 6}, 5, 62},
                {"sweet-macaroon", {20, 0, 2}, 5.5f, 0},
                {"sweet-macaroon", {20.6f, 3.3f, 2.4f}, 4.4f, 8},
                {"sweet-toffee", {17, 0, -22}, 4, 0},
                {"sweet-mint", {-23, 0, -16}, 4, 0},
                {"sweet-toffee", {-22.5f, 2, -15.5f}, 3, 6}};
  for (const auto& sweet : sweets) {
    auto& solid = Add<Figure>("Giant sweet", {.model = std::string("keyboard_tower/") + sweet.model,
                                              .at = sweet.at,
                                              .turn = {-sweet.tilt, 0, 0},
                                              .scale = Vec3(sweet.size)})
                      .With<BoxCollider>();
    solid.SetSize({1.7f, 0.5f, 1.7f});
    // Raised by half the box's height, so that its bottom is at the figure's origin.
    solid.SetCentre(kUp * 0.25f);
  }
}

}  // namespace

void AddScenery() {
  Add<Atmosphere>(
      "Evening",
      {.sky = {.top = Colour::Hex(0x6E7FE8), .horizon = Colour::Hex(0xFFC9AE), .bottom = Colour::Hex(0xFFDCCB)},
       .sunDirection = {-0.5f, -0.5f, 0.7f},  // low: it shines in between the storeys
       .sun = {0.4f, 0.3f, 0.18f},
       .shade = {0.76f, 0.76f, 0.86f},
       .bounce = {1.1f, 1, 1.08f},  // one sees much of it from below
       .fog = Colour::Hex(0xFFC9AE),
       .fogDensity = 0.003f});
  AddGround();
  AddSweets();
  for (int i = 0; i < 22; ++i) {
    const auto index = static_cast<float>(i);
    // Steps of 137.5 degrees, the golden angle, keep the clouds from lining up. Cloud 4 is at
    // height 16.4 and 62 + 12 = 74 metres out; even 62 is beyond the corners of the ground.
    const Vec3 away = Yaw(index * 137.5f) * Vec3(0, index * 5.6f - 6, 62 + std::fmod(index * 13, 40.0f));
    Add<Figure>(
        "Cloud",
        {.model = "cloud", .at = away, .turn = {0, index * 137.5f, 0}, .scale = Vec3(4 + std::fmod(index, 3.0f))})
        .SetCastsShadow(false);
  }
  for (const Vec3 at : {Vec3(30, 14, 46), Vec3(-48, 40, 20), Vec3(44, 72, -20), Vec3(-30, 96, 40)})
    Add<Figure>("Balloon",
                {.model = "shared/hot-air-balloon", .at = at, .turn = {0, 180 + at.x * 0.8f, 0}, .scale = Vec3(1.4f)})
        .SetCastsShadow(false);
}

}  // namespace keyboard_tower
