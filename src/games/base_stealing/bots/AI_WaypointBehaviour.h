/*
 * Adds a restart point and a goal event to the waypoint state; ResetBehaviour goes back to that
 * point and enters again.
 */
#pragma once

#include "characters/bots/BotFollowWaypointsState.h"
#include "games/base_stealing/bots/AIData.h"

// Follows its waypoints, and begins again where it last should.
class AI_WaypointBehaviour : public BotFollowWaypointsState {
 public:
  AIData m_aiData;
  // Empty until OnEnter or RememberSpawnWaypoint sets it.
  Ref<WaypointNode> m_spawnWaypoint;
  Event<AI_WaypointBehaviour&> m_onGoalReachedEvent;

  void RememberSpawnWaypoint() { m_spawnWaypoint = m_currentWaypoint; }
  void ResetBehaviour();

  void OnEnter() override;
  void OnWaypointReached() override;
  bool IsNear(Vec3 target, float maxHorizontal, float maxVertical) override;
};
