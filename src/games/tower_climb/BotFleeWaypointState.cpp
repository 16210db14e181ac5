/*
 * Flees down the tower by previous waypoints, and while alerted turns into a safe zone beside the
 * way. TryEnter claims a place that LeaveSafeZone gives back, so m_claimed has to last as long as
 * the claim.
 */
#include "games/tower_climb/BotFleeWaypointState.h"

void BotFleeWaypointState::LeaveSafeZone() {
  if (m_claimed) m_claimed->Exit();
  m_claimed = nullptr;
  m_reached = false;
}

void BotFleeWaypointState::OnEnter() {
  // Gives back a place kept since the last flight.
  LeaveSafeZone();
  m_waitComponent.StartCountdown(0);
  m_minWaitTime = m_maxWaitTime = 0;
  TowerWaypoint* start = ClimbState->CurrentTowerWaypoint();
  // From a normal waypoint it makes for the one before, and so turns back at once.
  if (start && start->Role == TowerWaypointRole::Normal && !start->m_prevWaypoints.empty())
    if (TowerWaypoint* previous = AsTowerWaypoint(start->m_prevWaypoints.front())) start = previous;
  m_currentWaypoint = start;
  BotFollowWaypointsState::OnEnter();
}

void BotFleeWaypointState::OnWaypointReached() {
  if (m_reached) return;
  const TowerWaypoint* here = AsTowerWaypoint(m_currentWaypoint);
  if (here && here->Role == TowerWaypointRole::SafeZone) {
    m_reached = true;
    return SetMoveDirection(kZero);
  }
  if (TurnToSafeZone()) return;
  TowerWaypoint* previous = here ? here->GetRandomPreviousWaypoint() : nullptr;
  Finished = !previous;
  previous ? SetWaypoint(*previous) : SetMoveDirection(kZero);
}

bool BotFleeWaypointState::TurnToSafeZone() {
  if (!m_currentWaypoint || !Perception->IsAlerted()) return false;
  for (const Ref<WaypointNode>& node : m_currentWaypoint->m_nextWaypoints) {
    auto* hollow = AsTowerWaypoint(node);
    if (!hollow || hollow->Role != TowerWaypointRole::SafeZone) continue;
    auto* zone = hollow->object().FindInParents<TowerSafeZone>();
    // When the zone refuses, the bot flees on downwards. A hollow without a zone needs no claim.
    if (zone && !zone->TryEnter()) return false;
    m_claimed = zone;
    SetWaypoint(*hollow);
    return true;
  }
  return false;
}

void BotFleeWaypointState::OnExit() {
  BotFollowWaypointsState::OnExit();
  // Interrupted on its way there, it must free the place for others.
  if (!m_reached) LeaveSafeZone();  // else it waits there
}
