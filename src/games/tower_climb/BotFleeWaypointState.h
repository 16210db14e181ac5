#pragma once

#include "games/tower_climb/BotClimbState.h"
#include "games/tower_climb/TowerSafeZone.h"

// Runs back down to the first hollow that has room. Its place there is its own from the moment it turns to it.
class BotFleeWaypointState : public BotFollowWaypointsState {
 public:
  Ref<BotClimbState> ClimbState;
  Ref<TowerBotPerception> Perception;

  bool HasReachedSafeZone() const { return m_reached; }
  void SetReachedSafeZone(bool reached) { m_reached = reached; }
  void LeaveSafeZone();  // others may have its place

  void OnEnter() override;
  void OnWaypointReached() override;
  void OnExit() override;

 private:
  bool TurnToSafeZone();  // false: there is none here, or it is full

  bool m_reached = false;
  Ref<TowerSafeZone> m_claimed;
};
