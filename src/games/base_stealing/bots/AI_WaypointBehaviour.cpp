/*
 * Runs the inherited waypoint following with the waits and margins of m_aiData, and restarts it
 * from a remembered waypoint.
 */
#include "games/base_stealing/bots/AI_WaypointBehaviour.h"

void AI_WaypointBehaviour::OnEnter() {
  m_minWaitTime = m_aiData.m_minWaitTimeOverride;
  m_maxWaitTime = m_aiData.m_maxWaitTimeOverride;
  m_margin = m_aiData.m_toleranceOverride;
  m_currentYMargin = m_aiData.m_yTolerance;
  // Fills the restart point only if there is none, so a later entry keeps the one from a
  // checkpoint.
  if (!m_spawnWaypoint) RememberSpawnWaypoint();
  BotFollowWaypointsState::OnEnter();
}

void AI_WaypointBehaviour::ResetBehaviour() {
  m_currentWaypoint = m_spawnWaypoint;
  m_waitComponent = {};
  OnEnter();
}

void AI_WaypointBehaviour::OnWaypointReached() {
  BotFollowWaypointsState::OnWaypointReached();
  if (Finished) m_onGoalReachedEvent.Raise(*this);
}

// Who stands above it has arrived, too: there may be no way down.
bool AI_WaypointBehaviour::IsNear(Vec3 target, float maxHorizontal, float maxVertical) {
  const CharacterMotor& motor = *m_blackboard->Motor;
  // In the air the vertical limit still holds.
  const bool above = motor.Ground().any && target.y < motor.Position().y;
  return BotFollowWaypointsState::IsNear(target, maxHorizontal, above ? kInfinity : maxVertical);
}
