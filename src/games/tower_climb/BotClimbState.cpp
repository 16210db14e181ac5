/*
 * Climbs from waypoint to waypoint, with a random choice and a wait at each, and takes over where
 * the flight has stopped.
 */
#include "games/tower_climb/BotClimbState.h"

#include "games/tower_climb/BotFleeWaypointState.h"

// It goes on from where it has fled to.
void BotClimbState::OnEnter() {
  Perception->RandomizeTraits();
  if (fleeState->m_currentWaypoint) m_currentWaypoint = fleeState->m_currentWaypoint;
  BotFollowWaypointsState::OnEnter();
}

void BotClimbState::OnWaypointReached() {
  SetMoveDirection(kZero);
  const TowerWaypoint* here = CurrentTowerWaypoint();
  // Only Normal waypoints count, so a climbing bot passes safe zones by. Without a tower waypoint
  // here the list stays empty too, and the climb is finished.
  std::vector<TowerWaypoint*> next;
  if (here)
    for (const Ref<WaypointNode>& node : here->m_nextWaypoints)
      if (auto* waypoint = AsTowerWaypoint(node); waypoint && waypoint->Role == TowerWaypointRole::Normal)
        next.push_back(waypoint);
  Finished = next.empty();
  if (Finished) return;
  const float wait = here->m_overrideWait;
  m_waitComponent.StartCountdown(wait > 0 ? wait : Random::Between(m_minWaitTime, m_maxWaitTime));
  SetWaypoint(**Random::Pick(next));
}
