/*
 * Builds the gym from simple shapes: floors, padded borders, a gate, numbers on the ground and
 * scattered weights. AddMap makes the layout first and keeps it open as the parent while the
 * helpers add their parts, then records the places for things that are put in later. The alley
 * runs from the gate towards smaller x, which is why its distances are negative. A Look changes
 * name, colours and air, while the measurements are the same for each map.
 */
#include "games/punch_wall/Gym.h"

#include "engine/graphics/MeshRenderer.h"
#include "engine/interface/Text.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/physics/BoxCollider.h"
#include "props/escape/RoomWall.h"

namespace gym {
namespace {

constexpr int kWalls = 40, kTen = 10;
constexpr float kPadHeight = 1.5f, kThick = 2;

// The corners may come in either order, and their height is that of the surface: the box is sunk
// by half its thickness, so a floor at 0 has its centre at -1.
MeshRenderer& AddFloor(const char* name, Vec3 from, Vec3 to, Colour colour, Ground ground) {
  const Vec3 size(std::abs(to.x - from.x), kThick, std::abs(to.z - from.z));
  auto& floor = Add<MeshRenderer>(name, {.at = (from + to) * 0.5f - kUp * (kThick / 2)});
  floor.Show(Shapes::Box(size, 0).WrapTexture(4), colour).SetMaterial(Material::Tiled(ground));
  floor.With<BoxCollider>().SetSize(size);
  return floor;
}

// Soft mats on edge, one after another. Nobody gets over them.
void AddPads(Vec3 from, Vec3 to, const std::function<Colour(int)>& colour) {
  static const MeshRef pad =
      Mesh::Make(Shapes::Box({0.7f, kPadHeight, 6.9f}, 0.25f).Paint(Colours::Silver, Colours::White));
  const float length = Length(to - from);
  // The mats are stretched or squeezed to fill the line without gaps. Beside the door 11.3 metres
  // make two of 5.65, each scaled to about 0.81. A very short line still gets one.
  const int count = std::max(ToInt(length / 7 + 0.5f), 1);
  const float each = length / static_cast<float>(count);
  for (int i = 0; i < count; ++i) {
    auto& mat = Add<MeshRenderer>(
        "Pad",
        {.at = Lerp(from, to, (static_cast<float>(i) + 0.5f) / static_cast<float>(count)) + kUp * (kPadHeight / 2)});
    // A mat's long side is its z, so it is turned along the line before that axis is scaled.
    mat.transform().LookAlong(to - from);
    mat.transform().SetLocalScale({1, 1, each / 7});
    mat.Show(pad, colour(i));
  }
  constexpr Vec3 kAround{0.3f, 0, 0.3f};
  // One fence serves the whole line. Its corners are sorted because many lines run towards smaller
  // values, and it is far higher than the mats.
  AddFence(glm::min(from, to) - kAround, glm::max(from, to) + kAround + kUp * 14.0f);
}

const MeshRef& Dumbbell() {
  static const MeshRef mesh = [] {
    MeshData bar = Shapes::Cylinder(0.16f, 2.2f, 0.02f, 8).Turn({0, 0, 90}).Paint(Colours::Silver);
    for (const float side : {-1.0f, 1.0f}) {
      bar.Add(Shapes::Cylinder(0.95f, 0.45f, 0.12f, 10)
                  .Turn({0, 0, 90})
                  .Move({0.75f * side, 0, 0})
                  .Paint(Colours::Silver, Colours::White));
      bar.Add(Shapes::Cylinder(0.68f, 0.4f, 0.1f, 10)
                  .Turn({0, 0, 90})
                  .Move({1.15f * side, 0, 0})
                  .Paint(Colours::Silver, Colours::White));
    }
    // Lifted by the radius of the larger plates, so that it rests on the ground at any scale.
    return Mesh::Make(bar.Move(kUp * 0.95f));
  }();
  return mesh;
}

const MeshRef& Kettlebell() {
  static const MeshRef mesh = Mesh::Make(
      MeshData(Shapes::Sphere(1, 12).Scale({1, 0.9f, 1}).Move(kUp * 0.85f).Paint(Colours::Silver, Colours::White))
          .Add(Shapes::Torus(0.52f, 0.24f, 14).Turn({90, 0, 0}).Move(kUp * 1.9f).Paint(Colours::White)));
  return mesh;
}

// Giants train here, too: what they have left lies about.
void AddWeights(const Look& look) {
  // All variety comes from the running number i, so the weights lie the same way each time. Every
  // third is a kettlebell and the colours go round in fours, so the pairing repeats after twelve.
  const std::array colours{look.pads, look.alley, look.ground.Lighter(0.3f), Colours::White};
  int i = 0;
  const auto add = [&](Vec3 at, float size) {
    const bool bar = i % 3 != 2;
    Add<MeshRenderer>("Weight", {.at = at, .turn = {0, 67.0f * static_cast<float>(i), 0}, .scale = Vec3(size)})
        .Show(bar ? Dumbbell() : Kettlebell(), colours[static_cast<std::size_t>(i) % colours.size()]);
    ++i;
  };
  for (const float side : {-1.0f, 1.0f}) {
    // Gives x = 20, 9 and -2 on each side, 21 or 23 from the middle and so outside the square. The
    // next loop follows the alley in the same way, beyond its pads.
    for (float x = 20; x > kGate; x -= 11)
      add({x, 0, side * (kHalfWidth + 7 + 2 * static_cast<float>(i % 2))}, 3 + static_cast<float>(i % 3));
    for (float x = kGate - 9; x > kEnd - 20; x -= 19)
      add({x, 0, side * (10 + 5 * static_cast<float>(i % 3))}, 2.5f + 1.4f * static_cast<float>(i % 3));
  }
  for (const float z : {-9.0f, 0.0f, 9.0f}) add({kEnd - 12, 0, z}, 5);
}

MeshData Glove() {
  MeshData glove = Shapes::Sphere(1, 14).Scale({0.95f, 1.05f, 0.8f}).Paint(Colours::Silver, Colours::White);
  glove.Add(Shapes::Sphere(0.42f, 10)
                .Scale({1, 1.5f, 1})
                .Turn({0, 0, 24})
                .Move({-0.86f, -0.2f, 0.12f})
                .Paint(Colours::White));
  glove.Add(Shapes::Cylinder(0.66f, 0.7f, 0.12f, 12).Move(kUp * -1.15f).Paint(Colours::Cloud));
  return glove;
}

// Without a shadow, which would fall on the first wall's face.
void AddGate(const Look& look) {
  static const MeshRef glove = Mesh::Make(Glove());
  // The quarter turn lays the gate's own x across the alley, so the posts at 4.2 to either side
  // flank it.
  const Inside gate(AddObject("Gate", {.at = {kGate, 0, 0}, .turn = {0, -90, 0}}));
  for (const float side : {-1.0f, 1.0f}) {
    Add<MeshRenderer>("Post", {.at = {side * 4.2f, 2.9f, 0}})
        .Show(Shapes::Box({0.9f, 5.8f, 0.9f}, 0.2f), look.pads)
        .SetCastsShadow(false);
    // The scale in x changes its sign with the side, which mirrors one glove and makes them a
    // pair.
    Add<MeshRenderer>("Glove", {.at = {side * 4.2f, 7.4f, 0}, .scale = {side * -1.35f, 1.35f, 1.35f}})
        .Show(glove, Colours::Pink)
        .SetCastsShadow(false);
  }
  Add<MeshRenderer>("Beam", {.at = {0, 6.1f, 0}})
      .Show(Shapes::Box({9.2f, 0.7f, 0.6f}, 0.2f), look.pads)
      .SetCastsShadow(false);
}

void AddNumbers(const Look& look) {
  for (int ten = 0; ten < kWalls / kTen; ++ten) {
    // Marks walls 1, 11, 21 and 31, each 3.2 before its wall as he comes from the gate: for 11
    // that is -19 - 70 + 3.2 = -85.8. The canvas lies just above the boards, so the two don't
    // flicker.
    const float x = kFirstWall + kWallDistance * static_cast<float>(kTen * ten) + 3.2f;
    Add<WorldCanvas>("Number", {.at = {x, 0.04f, 0}, .turn = {90, -90, 0}, .size = {600, 300}}, [&] {
      Add<Text>({.text = fmt::format("{}", kTen * ten + 1),
                 .textSize = 240,
                 .outline = 12,
                 .outlineColour = look.alley.Darker(0.35f)});
    });
  }
}

void AddPlaces(std::vector<Ref<Transform>>& places, std::initializer_list<Vec3> at, float yaw) {
  for (const Vec3& place : at) places.emplace_back(AddObject("Place", {.at = place, .turn = {0, yaw, 0}}).transform());
}

}  // namespace

MapLayout& AddMap(const Look& look) {
  auto& layout = Add<MapLayout>(look.name);
  const Inside inside(layout);
  // Slightly lower than the other floors, which lie on top of it and would flicker at the same
  // height.
  AddFloor("Land", {kEnd - 200, -0.05f, -220}, {kBack + 200, -0.05f, 220}, look.land, Ground::Sand);
  AddFloor("Square", {kGate, 0, -kHalfWidth}, {kBack, 0, kHalfWidth}, look.ground, Ground::Tiles);
  for (int ten = 0; ten < kWalls / kTen; ++ten) {
    // Each stretch ends 3.5 before the next ten's first wall, halfway between two walls: the first
    // runs from -13 to -85.5. The last goes on to kEnd, so that the cup and the cannon have boards
    // too.
    const float from = ten == 0 ? kGate : kFirstWall + 3.5f + kWallDistance * static_cast<float>(kTen * ten);
    const float to = ten == 3 ? kEnd : kFirstWall + 3.5f + kWallDistance * static_cast<float>(kTen * (ten + 1));
    AddFloor("Alley", {from, 0, -kAlley}, {to, 0, kAlley}, ten % 2 == 0 ? look.alley : look.alley.Lighter(0.35f),
             Ground::Boards);
  }
  const auto pads = [&look](int i) { return i % 2 == 0 ? look.pads : Colours::White; };
  // Half a mat's thickness is added, so its inner face is flush with the edge of the alley.
  constexpr float kAside = kAlley + 0.35f;
  for (const float side : {-1.0f, 1.0f}) {
    AddPads({kGate, 0, side * kAside}, {kEnd, 0, side * kAside}, pads);
    AddPads({kGate, 0, side * kAside}, {kGate, 0, side * kHalfWidth}, pads);
    AddPads({kGate, 0, side * kHalfWidth}, {kBack, 0, side * kHalfWidth}, pads);
    AddPads({kBack, 0, side * (kDoor - 0.3f)}, {kBack, 0, side * kHalfWidth}, pads);  // into its frame
  }
  // The mats at the back leave the doorway free, so this fence closes the gap between them.
  AddFence({kBack - 0.3f, 0, -kDoor}, {kBack + 0.3f, 14, kDoor});  // no door is as high
  AddPads({kEnd, 0, -kAside}, {kEnd, 0, kAside}, pads);
  AddGate(look);
  AddNumbers(look);
  AddWeights(look);

  // The cheapest comes first, and stands in front: who is led to it passes no other.
  AddPlaces(layout.m_eggPos, {{7, 0, 5}, {3, 0, 7}, {11, 0, 7}}, 180);
  AddPlaces(layout.m_wingPos, {{12.5f, 0, -6.5f}, {16, 0, -6.5f}}, 0);
  // The order within each list is the index by which a place is found. Those at positive z are
  // turned by 180 degrees and those at negative z aren't, so the two sides face opposite ways.
  AddPlaces(layout.m_petPos, {{5, 0, 12}, {9, 0, 12}, {13, 0, 12}}, 180);
  AddPlaces(layout.m_skinPos, {{13, 0, -11.5f}, {17, 0, -11.5f}}, 0);
  return layout;
}

const std::array<Look, 3>& Looks() {
  // The horizon's colour serves for the fog and the lower sky as well, so that distant ground
  // fades into the sky without an edge.
  const auto air = [](uint32_t top, uint32_t horizon) {
    return Surroundings{
        .sky = {.top = Colour::Hex(top), .horizon = Colour::Hex(horizon), .bottom = Colour::Hex(horizon)},
        .sunDirection = {-0.72f, -0.62f, 0.3f},  // into the faces of the walls
        .fog = Colour::Hex(horizon),
        .fogDensity = 0.0035f,
        .farthest = 400};
  };
  static const std::array looks{Look{"Morning gym", Colour::Hex(0x7288BC), Colour::Hex(0xF3A877), Colour::Hex(0x5B6FB5),
                                     Colour::Hex(0xF6DE9E), air(0xF5B92E, 0xFFF6D2)},
                                Look{"Jungle gym", Colour::Hex(0x5FA88C), Colour::Hex(0xD9C26A), Colour::Hex(0x3E8E7E),
                                     Colour::Hex(0x9FD077), air(0x2FA7A0, 0xE9FFD9)},
                                Look{"Night gym", Colour::Hex(0x6A62B0), Colour::Hex(0xC77BC4), Colour::Hex(0x4A3F98),
                                     Colour::Hex(0x7F78C4), air(0x2A1D66, 0xF29BC0)}};
  return looks;
}

}  // namespace gym
