#pragma once

#include "characters/bots/BotFollowWaypointsState.h"
#include "characters/checkpoints/CheckpointInfo.h"

// Lets a bot go on from the checkpoint.
class FaceWaypoint : public Component, public CheckpointAction {
 public:
  void Apply(const CheckpointInfo& info) override {
    if (info.waypoint) Get<BotFollowWaypointsState>().SetWaypoint(*info.waypoint);
  }
};
