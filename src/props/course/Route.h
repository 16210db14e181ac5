#pragma once

#include "gameplay/machines/MovingPlatform.h"
#include "props/course/Platform.h"

#include <functional>

class WaypointNode;

// Lays out the way that bots take along a course, and with it what they run over.
struct Route {
  Ref<WaypointNode> last{};  // where the next one goes on from

  // A place that bots go to from the one before; with a condition, only while it holds.
  WaypointNode& Via(Vec3 at, std::function<bool()> isOpen = nullptr);
  Platform& Stone(Vec3 at, Vec2 size, Colour colour);
  // Goes from `at` to `at + way` and back.
  MovingPlatform& Ferry(Vec3 at, Vec2 size, Vec3 way, float speed, float wait);
};
