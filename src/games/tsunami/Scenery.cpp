/*
 * Lays plain ground beside the strips and around home and sets figures on it. AddBanks works
 * inside the strips' frame, so its banks rise with their slope; AddBackground uses the frame it is
 * called in. Places, sizes and turns come from Scatter, so each build looks alike.
 */
#include "games/tsunami/Scenery.h"

#include "engine/models/Figure.h"
#include "games/tsunami/WaveRun.h"

namespace {

constexpr float kFar = 130;

// The same everywhere, without asking chance: what the place looks like changes nothing in the game.
float Scatter(int index, float salt) {
  // Taking away the floor leaves a fraction from 0 to 1, also below zero: -3.2 becomes 0.8. Each
  // use has its own salt, so that size, turn and place don't depend on each other.
  const float value = std::sin(static_cast<float>(index) * 12.9898f + salt * 78.233f) * 437.585f;
  return value - std::floor(value);
}

void AddPlain(const char* name, Vec3 at, Vec2 size, Colour colour) {
  Add<MeshRenderer>(name, {.at = at})
      .Show(Shapes::Plane(size).WrapTexture(4), colour)
      .SetMaterial(Material::Tiled(Ground::Sand))
      .SetCastsShadow(false);
}

void AddThing(const Banks::Thing& thing, Vec3 at, int index) {
  const float size = thing.size * (0.7f + 0.6f * Scatter(index, 3));
  Add<Figure>(thing.model,
              {.model = thing.model, .at = at, .turn = {0, 360 * Scatter(index, 4), 0}, .scale = Vec3(size)})
      .SetCastsShadow(false);
}

}  // namespace

void AddBanks(const Strips& strips, const Banks& banks) {
  const Inside inside(strips);
  constexpr float kLength = -Strips::End() + 60, kLeft = -Strips::kWidth / 2;
  constexpr float kRight = GlassTunnel::kFrom + GlassTunnel::kWidth + 0.2f;
  for (const float side : {-1.0f, 1.0f}) {
    // The right bank starts farther out, at 20.4 instead of 16, to leave room for the tunnel.
    const float edge = side < 0 ? -kLeft : kRight;
    AddPlain("Bank", {side * (edge + kFar / 2), banks.height, -kLength / 2 + 4}, {kFar, kLength}, banks.ground);
    // Other numbers than on the left, or both banks would mirror each other.
    int index = side < 0 ? 0 : 1000;
    for (const Banks::Thing& thing : banks.things)
      for (int i = 0; i < thing.count; ++i, ++index) {
        const float along = (static_cast<float>(i) + Scatter(index, 1)) / static_cast<float>(thing.count);
        // The product of two fractions is mostly small, so things crowd near the edge and thin out
        // up to 9 metres farther away.
        const float away = edge + 0.9f * thing.size + 9 * Scatter(index, 2) * Scatter(index, 5);
        AddThing(thing, {side * away, banks.height, -along * (-Strips::End() + 15) - 2}, index);
      }
  }
  AddPlain("Beyond", {0, banks.height, Strips::End() - 31}, {2 * kRight + 2, 60}, banks.ground);
}

void AddBackground(Colour ground, const std::vector<Banks::Thing>& things) {
  constexpr float kSide = WaveRun::kHalfWidth, kBack = WaveRun::kBasesAt + 24;
  for (const float side : {-1.0f, 1.0f})
    AddPlain("Beside home", {side * (kSide + kFar / 2), -0.05f, 44}, {kFar, 80}, ground);
  AddPlain("Behind home", {0, -0.05f, kBack + 35}, {2 * kSide, 70}, ground);
  int index = 5000;
  for (const Banks::Thing& thing : things)
    for (int i = 0; i < thing.count; ++i, ++index) {
      // The middle of each equal share: four things stand at -0.75, -0.25, 0.25 and 0.75 of the
      // half width.
      const float across = (static_cast<float>(i) + 0.5f) / static_cast<float>(thing.count) * 2 - 1;
      AddThing(thing, {across * (kSide + 14), 0, kBack + 3 + 8 * Scatter(index, 2)}, index);
    }
}
