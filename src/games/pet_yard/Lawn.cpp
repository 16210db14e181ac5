/*
 * Builds a round lawn from a name, colours and a tree model: ground, ring path, fence, trees and
 * the empty places for things on offer. Positions come from OnLawn, which turns an angle and a
 * radius into a point, so the parts fit together around the middle. The returned layout owns the
 * objects and carries the lists of places.
 */
#include "games/pet_yard/Lawn.h"

#include "engine/graphics/MeshRenderer.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"

namespace {

constexpr float kZones = 11;  // metres from the player's start
constexpr int kFenceSides = 28;

void AddFence(const LawnLook& look) {
  // The side of a polygon drawn around the circle: for 28 sides and a radius of 25 about 5.63
  // metres, so that neighbours meet at the corners.
  const float length = 2 * kLawnRadius * std::tan(180.0f / kFenceSides * kRadians);
  const MeshRef pale = Mesh::Make(Shapes::Box({0.4f, 1.2f, 0.16f})),
                rail = Mesh::Make(Shapes::Box({length, 0.16f, 0.1f}));
  for (int i = 0; i < kFenceSides; ++i) {
    const float degrees = 360.0f * static_cast<float>(i) / kFenceSides;
    const Inside side(AddObject("Fence", {.at = OnLawn(degrees, kLawnRadius), .turn = {0, degrees, 0}}));
    auto& wall = Add<BoxCollider>("Wall", {.at = {0, 4, 0.5f}});  // nobody gets over it
    // The extra 0.6 makes neighbouring walls overlap, which leaves no gap at the corners.
    wall.SetSize({length + 0.6f, 9, 1});
    for (const float height : {0.45f, 0.85f})
      Add<MeshRenderer>("Rail", {.at = {0, height, 0.1f}}).Show(rail, look.fence);
    // The pales sit half a spacing in from each end, so the spacing stays even from one side to
    // the next.
    for (int k = 0; k < 6; ++k)
      Add<MeshRenderer>("Pale", {.at = {(static_cast<float>(k) - 2.5f) * length / 6, 0.6f, 0}}).Show(pale, look.fence);
  }
}

// The half turn makes each place look back to the middle.
void AddPlaces(std::vector<Ref<Transform>>& places, std::initializer_list<float> degrees) {
  for (const float angle : degrees)
    places.emplace_back(AddObject("Place", {.at = OnLawn(angle, kZones), .turn = {0, angle + 180, 0}}).transform());
}

}  // namespace

Vec3 OnLawn(float degrees, float radius) { return Yaw(degrees) * kForward * radius; }

MapLayout& AddLawn(const LawnLook& look) {
  auto& layout = Add<MapLayout>(look.name);
  const Inside inside(layout);
  // One metre thick and sunk by half of it, so the grass surface lies at 0.
  auto& ground = Add<MeshRenderer>("Grass", {.at = {0, -0.5f, 0}});
  ground.Show(Shapes::Cylinder(kLawnRadius + 1.5f, 1, 0.2f, 48).WrapTexture(4), look.grass)
      .SetMaterial(Material::Tiled(Ground::Grass));
  ground.With<BoxCollider>().SetSize({2 * kLawnRadius + 4, 1, 2 * kLawnRadius + 4});
  Add<MeshRenderer>("Path", {.at = {0, 0.01f, 0}})
      .Show(Shapes::Torus(kZones, 1.6f, 48).Scale({1, 0.01f, 1}), look.path)
      .SetCastsShadow(false);
  AddFence(look);
  for (int i = 0; i < 14; ++i) {
    // Sizes go 1.2, 1.45, 1.7 and over again, and the trees stand 4.5 metres outside the fence.
    const float degrees = 360.0f * static_cast<float>(i) / 14 + 9, size = 1.2f + 0.25f * static_cast<float>(i % 3);
    Add<Figure>("Tree", {.model = look.tree, .at = OnLawn(degrees, kLawnRadius + 4.5f), .scale = Vec3(size)});
  }
  // Straight ahead there is room to walk between them, to the gate.
  AddPlaces(layout.m_eggPos, {-11, 11, 26});
  // AddMap gives three pet ids and two wing ids; the lists here have just as many places.
  AddPlaces(layout.m_petPos, {-72, -54, -36});
  AddPlaces(layout.m_skinPos, {42, 58});
  AddPlaces(layout.m_wingPos, {74, 90});
  return layout;
}
