/*
 * Links waypoints in both directions, and picks one of those before it at random for the way back.
 */
#include "games/tower_climb/TowerWaypoint.h"

#include "engine/maths/Random.h"

TowerWaypoint* TowerWaypoint::GetRandomPreviousWaypoint() const {
  std::vector<TowerWaypoint*> previous;
  for (const Ref<WaypointNode>& node : m_prevWaypoints)
    if (TowerWaypoint* waypoint = AsTowerWaypoint(node)) previous.push_back(waypoint);
  // Pick needs something to choose from, so an empty list has to end here.
  if (Role == TowerWaypointRole::SafeZone || previous.empty()) return nullptr;
  return *Random::Pick(previous);
}

void Join(TowerWaypoint& from, TowerWaypoint& to) {
  from.AddNextWaypoint(to);
  to.AddPreviousWaypoint(from);
}
