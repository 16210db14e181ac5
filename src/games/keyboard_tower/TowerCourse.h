#pragma once

#include "characters/bots/WaypointNode.h"
#include "games/keyboard_tower/TowerWay.h"

// Keyboards around a square well, 24 storeys of them.
namespace keyboard_tower {

constexpr TowerWay kWay{.side = 12.2f, .width = 4.88f, .storey = 4.5f};
constexpr int kStoreys = 24, kCorners = 4 * kStoreys;
constexpr float kTop = kStoreys * 4.5f;
constexpr Vec3 kStart{-6.1f, 0, -21};  // outside, before the way in

struct Course {
  std::vector<Ref<Object>> checkpoints;      // the first is the start
  std::vector<Ref<WaypointNode>> waypoints;  // where bots go on from each
  std::vector<Ref<WaypointNode>> corners;
  std::vector<Ref<Collider>> fences;  // nothing for who flies
  Ref<Transform> top;
};
Course AddCourse(Transform& player);

void AddScenery();

}  // namespace keyboard_tower
