#pragma once

#include "games/tower_climb/BotFleeWaypointState.h"
#include "games/tower_climb/SafeZoneOccupant.h"

// Sits in a hollow until the worm is gone, or until it has had enough of that.
class BotSafeZoneState : public BotState {
 public:
  Ref<TowerBotPerception> Perception;
  Ref<SafeZoneOccupant> SafeZoneTracker;  // may be missing
  Ref<BotFleeWaypointState> FleeState;    // may be missing
  float ExitBufferTime = 1;               // seconds after the worm has passed
  float MinTimeout = 5, MaxTimeout = 12;

  bool CanLeave() const { return m_canLeave; }
  void SetCanLeave(bool canLeave) { m_canLeave = canLeave; }
  bool IsWormPast(const TowerWorm& worm) const;

  void OnEnter() override;
  void OnTick(float dt) override;
  void OnExit() override;

 private:
  bool m_canLeave = false, m_wormPassed = false;
  float m_buffer = 0, m_elapsed = 0, m_timeout = 0;
};
