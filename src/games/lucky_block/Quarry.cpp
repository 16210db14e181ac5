/*
 * Builds the fixed surroundings of the game: floor, cliffs, cave, rails and crates. AddGround lays
 * strips end to end along z, and AddScenery closes them in with cliffs and adds the rest. The
 * helpers put their objects straight into the scene and return nothing. A cliff's uneven shape is
 * worked out from its place rather than drawn at random, so it comes out the same each time.
 */
#include "games/lucky_block/Quarry.h"

#include "engine/graphics/MeshRenderer.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"

namespace quarry {
namespace {

constexpr float kBack = -32;  // behind the bases
constexpr Colour kSand = Colour::Hex(0xF4DDB4);
// Cliff takes these in turn from the ground up with layer % 4, so a fifth colour needs that 4
// changed too.
constexpr Colour kLayers[] = {Colour::Hex(0xD79A6C), Colour::Hex(0xE8B98A), Colour::Hex(0xC98578),
                              Colour::Hex(0xF0CBA0)};

void AddStrip(const char* name, float from, float to, Colour colour, Ground ground) {
  constexpr float kThick = 2;
  const Vec3 size{2 * kHalfWidth + 8, kThick, to - from};
  // The centre lies half the thickness below 0, which brings the top level with y = 0, where the
  // scenery stands.
  auto& strip = Add<MeshRenderer>(name, {.at = {0, -kThick / 2, (from + to) / 2}});
  strip.Show(Shapes::Box(size, 0).WrapTexture(4), colour).SetMaterial(Material::Tiled(ground));
  strip.With<BoxCollider>().SetSize(size);
}

// Worn sandstone in layers. Its front looks to +z.
MeshData Cliff(float length, float height, float seed) {
  MeshData cliff;
  float y = 0;
  for (int layer = 0; y < height; ++layer) {
    const auto index = static_cast<float>(layer);
    // fmod keeps the sign of its first argument, so a negative seed makes layers thinner, but they
    // stay above 0.5 and the loop ends. The far cliff has seed 47 * 0.13 = 6.11 and a lowest layer
    // of 1.4 + 0.71 = 2.11; the back one has -4.16 and gets 1.4 - 0.56 = 0.84.
    const float thick = 1.4f + std::fmod(index * 0.7f + seed, 0.9f);
    for (float x = -length / 2; x < length / 2;) {
      const float width = 5 + std::fmod(seed * 3.1f + x * x * 0.37f + index * 2.3f, 5.0f);
      const float out = std::fmod(seed + std::abs(x) * 0.61f + index * 1.7f, 1.3f) - index * 0.35f;
      // The extra 0.4 makes neighbours overlap, so no slit opens between blocks that stand out
      // differently. Moving by out - 2 puts the front of the 4 deep block at z = out.
      cliff.Add(Shapes::Box({width + 0.4f, thick, 4}, 0.18f)
                    .Paint(kLayers[layer % 4].Darker(0.12f), kLayers[layer % 4])
                    .Move({x + width / 2, y + thick / 2, out - 2}));
      x += width;
    }
    y += thick;
  }
  return cliff;
}

void AddCliff(Vec3 at, float yaw, float length, float height) {
  auto& cliff = Add<MeshRenderer>("Cliff", {.at = at, .turn = {0, yaw, 0}});
  cliff.Show(Cliff(length, height, std::abs(at.x) + at.z * 0.13f));
  auto& wall = cliff.With<BoxCollider>();
  wall.SetSize({length, 24, 3});  // higher than anybody gets
  wall.SetCentre({0, 12, -1.2f});
}

// The landmark: a dark mouth with teeth of stone.
void AddCave() {
  const Inside inside(AddObject("Cave", {.at = kCave}));
  MeshData arch;
  constexpr int kStones = 9;
  for (int i = 0; i < kStones; ++i) {
    // Steps of 22.5 degrees lead from x = -5.2 over the top to x = 5.2. At i = 4 the angle is 90:
    // the stone sits at x = 0, y = 6.4 + 0.8 = 7.2 and isn't turned.
    const float angle = 180 * static_cast<float>(i) / (kStones - 1);
    const Vec3 way = Euler(0, 0, -angle) * -kRight;
    const Vec3 at{way.x * 5.2f, way.y * 6.4f + 0.8f, 0.4f};
    arch.Add(Shapes::Box({2.7f, 2.5f, 3.4f}, 0.35f)
                 .Paint(Colour::Hex(0x8E5FA8), Colour::Hex(0xC79BE0))
                 .Turn(Vec3{0, 0, 90 - angle})
                 .Move(at));
  }
  Add<MeshRenderer>("Arch").Show(arch);
  constexpr Vec3 kDark{9, 6.6f, 0.5f};  // solid: behind it the camera would see nothing else
  Add<BoxCollider>("Dark", {.at = {0, kDark.y / 2, 0}, .size = kDark})
      .With<MeshRenderer>()
      .Show(Shapes::Box(kDark, 0.1f), Colour::Hex(0x2B1B4A));
  for (const float side : {-1.0f, 1.0f})
    Add<MeshRenderer>("Lantern", {.at = {side * 7.4f, 2.4f, -1}})
        .Show(Shapes::Sphere(0.45f, 12), Colours::Yellow)
        .Values()
        .Set(Property::Glow, 1);
}

void AddRails() {
  // Made once around the origin and shown on both sides. At z = 24 a track reaches from 8 to 40,
  // so both carts, at 14 and 31, stand on it.
  MeshData rails;
  constexpr float kLength = 32;
  for (const float side : {-0.6f, 0.6f})
    rails.Add(Shapes::Box({0.12f, 0.1f, kLength}, 0).Paint(Colours::Slate).Move({side, 0.12f, 0}));
  for (float z = -kLength / 2 + 0.5f; z < kLength / 2; z += 1.6f)
    rails.Add(Shapes::Box({1.9f, 0.08f, 0.35f}, 0).Paint(Colours::Brown).Move({0, 0.05f, z}));
  for (const float side : {-1.0f, 1.0f}) {
    Add<MeshRenderer>("Rails", {.at = {side * (kHalfWidth - 2.2f), 0, 24}}).Show(rails);
    auto& cart =
        Add<Figure>("Cart", {.model = "mine-cart", .at = {side * (kHalfWidth - 2.2f), 0.1f, side > 0 ? 31.0f : 14.0f}});
    auto& body = cart.With<BoxCollider>();
    body.SetSize({1.4f, 1.5f, 1.9f});
    body.SetCentre({0, 0.75f, 0});
  }
}

void AddCrates() {
  // The third crate stands on the first: its y of 1.5 is the first one's size.
  constexpr struct {
    float x, y, z, yaw, size;
  } kCrates[] = {{-29, 0, 1, 12, 1.5f},    {-27.2f, 0, 0.4f, 40, 1.2f}, {-28.8f, 1.5f, 1, 30, 1},
                 {29, 0, 0.5f, -15, 1.5f}, {27.4f, 0, 1.4f, 20, 1.1f},  {16, 0, -6, 25, 1.2f},
                 {-15, 0, -9.4f, 8, 1.3f}};
  for (const auto& crate : kCrates) {
    auto& box = Add<Figure>(
        "Crate",
        {.model = "crate", .at = {crate.x, crate.y, crate.z}, .turn = {0, crate.yaw, 0}, .scale = Vec3(crate.size)});
    auto& body = box.With<BoxCollider>();
    body.SetCentre({0, 0.5f, 0});
  }
}

}  // namespace

void AddGround() {
  // (44 - 5) / 3 = 13, so the strips meet at z = -8, 4, 18 and 31. Each must start where the one
  // before it ends, or the floor has a gap.
  constexpr float kThird = (kFieldTo - kFieldFrom) / 3;
  AddStrip("Yard", kBack - 2, kBasesAt, Colour::Hex(0xE9C9A8), Ground::Slabs);
  AddStrip("Street", kBasesAt, kFieldFrom - 1, Colour::Hex(0xFFF0D2), Ground::Slabs);
  AddStrip("Near field", kFieldFrom - 1, kFieldFrom + kThird, kSand, Ground::Sand);
  AddStrip("Middle field", kFieldFrom + kThird, kFieldFrom + 2 * kThird, Colour::Hex(0xECC9A4), Ground::Sand);
  AddStrip("Far field", kFieldFrom + 2 * kThird, kEnd + 4, Colour::Hex(0xDDB0A4), Ground::Sand);
}

void AddScenery() {
  // The side cliffs are 79 + 6 = 85 long, 3 past either end cliff, which closes the corners.
  const float middle = (kBack + kEnd) / 2, length = kEnd - kBack + 6;
  AddCliff({0, 0, kEnd}, 180, 2 * kHalfWidth + 8, 9);
  AddCliff({0, 0, kBack}, 0, 2 * kHalfWidth + 8, 5);
  AddCliff({-kHalfWidth, 0, middle}, 90, length, 6);
  AddCliff({kHalfWidth, 0, middle}, -90, length, 6);
  AddCave();
  AddRails();
  AddCrates();
}

}  // namespace quarry
