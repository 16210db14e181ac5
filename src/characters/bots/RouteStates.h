#pragma once

#include "characters/bots/BotFollowWaypointsState.h"
#include "characters/bots/BotWaitState.h"

// Follows the waypoints of a course until one is closed, as what stands there hasn't been solved yet.
class RouteFollowState : public BotFollowWaypointsState {
 public:
  Ref<WaypointNode> escalatorWaypoint;  // here it waits without leaving; may be missing

  void OnTick(float dt) override;
};

// Loiters near a closed waypoint, away from walls and edges, and goes on as soon as it opens.
class RouteWaitState : public BotWaitState {
 public:
  Ref<BotFollowWaypointsState> m_follow;
  float wallCheckDistance = 1.2f;
  float groundCheckDistance = 2;
  float forwardCheck = 0.8f;

  void OnTick(float dt) override;

 private:
  bool IsPathClear(Vec3 direction) const;
  Vec3 FindClearDirection() const;
};
