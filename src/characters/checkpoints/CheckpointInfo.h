#pragma once

#include "characters/bots/WaypointNode.h"

// Where a character comes back.
struct CheckpointInfo {
  int id = -1;
  Ref<WaypointNode> waypoint;  // where bots go on from; may be missing
  Ref<Transform> transform;
  float rotation = 0;  // degrees by which characters look away from its forward direction
};

// On a character: does its part in bringing it there. They work in the order in which they are on the object.
class CheckpointAction {
 public:
  virtual ~CheckpointAction() = default;
  virtual void Apply(const CheckpointInfo& info) = 0;
};
