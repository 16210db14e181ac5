/*
 * Works out where the tower's corners and sides lie, and puts objects there. It all follows from
 * side, width and storey, so sides, turns and fence stay in line when one of these changes.
 */
#include "games/keyboard_tower/TowerWay.h"

#include "characters/Layers.h"
#include "characters/ShowsTheWay.h"
#include "engine/physics/BoxCollider.h"

namespace {

BoxCollider& AddWall(const Bounds& bounds) {
  auto& wall = Add<BoxCollider>("Fence", {.at = bounds.Centre(), .size = bounds.Size()});
  wall.object().SetLayer(kFenceLayer);
  return wall;
}

}  // namespace

Vec3 TowerWay::Corner(int number) const {
  constexpr Vec3 kCorners[] = {{-0.5f, 0, -0.5f}, {-0.5f, 0, 0.5f}, {0.5f, 0, 0.5f}, {0.5f, 0, -0.5f}};
  // The place repeats after four corners while the height goes on: corner 5 is one storey above
  // corner 1. The number mustn't be negative.
  return kCorners[number % 4] * side + kUp * (Rise() * static_cast<float>(number));
}

int TowerWay::CornerAbove(float height) const {
  constexpr float kStep = 0.1f;
  // The 0.1 forgives standing slightly too low: with a rise of 1.125, both 1.05 and 1.125 give
  // corner 2.
  return height < kStep ? 0 : static_cast<int>((height + kStep) / Rise()) + 1;
}

Object& TowerWay::AddSide(int corner) const {
  return AddObject("Side", {.at = Corner(corner), .turn = {0, YawFrom(corner), 0}});
}

Vec3 TowerWay::Along(float share, float x) const {
  return {x, Rise() * share, Lerp(width / 2, side - width / 2, share)};
}

void TowerWay::AddTurn(int corner) const {
  Add<BoxCollider>(
      "Turn", {.at = Corner(corner) + kUp, .turn = {0, YawFrom(corner), 0}, .size = {width, 2, width}, .trigger = true})
      .With<ShowsTheWay>();
}

std::vector<Ref<Collider>> TowerWay::AddFence(float from, float to, float door) const {
  constexpr float kThick = 0.6f;
  const float far = Outside(), out = far + kThick, in = Well();
  std::vector<Ref<Collider>> walls;
  // The last box closes the gap at the first corner from the door's height upwards; with a door of
  // 0 it closes it wholly.
  for (const Bounds& wall : {Bounds{{-out, from, -out}, {-far, to, out}}, Bounds{{far, from, -out}, {out, to, out}},
                             Bounds{{-far, from, far}, {far, to, out}}, Bounds{{-in, from, -out}, {far, to, -far}},
                             Bounds{{-far, from + door, -out}, {-in, to, -far}}})
    walls.emplace_back(AddWall(wall));
  return walls;
}
