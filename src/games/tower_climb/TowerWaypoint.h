#pragma once

#include "characters/bots/WaypointNode.h"

enum class TowerWaypointRole { Normal, SafeZone };

// A place on the way up, which also knows the way down.
class TowerWaypoint : public WaypointNode {
 public:
  TowerWaypointRole Role = TowerWaypointRole::Normal;
  std::vector<Ref<WaypointNode>> m_prevWaypoints;

  void AddPreviousWaypoint(WaypointNode& previous) {
    if (std::ranges::find(m_prevWaypoints, Ref(previous)) == m_prevWaypoints.end()) m_prevWaypoints.push_back(previous);
  }
  TowerWaypoint* GetRandomPreviousWaypoint() const;  // none where one hides: nobody flees from there
};

// In both directions.
void Join(TowerWaypoint& from, TowerWaypoint& to);

inline TowerWaypoint* AsTowerWaypoint(const Ref<WaypointNode>& node) {
  return dynamic_cast<TowerWaypoint*>(node.Get());
}
