#pragma once

#include "characters/bots/WaypointNode.h"
#include "engine/scenes/Scene.h"

// An open one, at which everybody aims exactly.
inline WaypointNode& AddWaypoint(Vec3 at) {
  auto& node = Add<WaypointNode>("waypoint", {.at = at});
  node.m_overrideRandomOffset = 0;
  node.CanMove = true;
  return node;
}
