/*
 * Declares the climbing half of a pair: the flight starts from this state's CurrentTowerWaypoint,
 * and the climb picks up the flight's waypoint through fleeState when it is entered again.
 */
#pragma once

#include "characters/bots/BotFollowWaypointsState.h"
#include "games/tower_climb/TowerBotPerception.h"
#include "games/tower_climb/TowerWaypoint.h"

class BotFleeWaypointState;

// Climbs the tower until there is nothing above.
class BotClimbState : public BotFollowWaypointsState {
 public:
  Ref<TowerBotPerception> Perception;
  Ref<BotFleeWaypointState> fleeState;

  TowerWaypoint* CurrentTowerWaypoint() const { return AsTowerWaypoint(m_currentWaypoint); }

  void OnEnter() override;
  void OnWaypointReached() override;
};
