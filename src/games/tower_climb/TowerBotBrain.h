#pragma once

#include "characters/KillableFlag.h"
#include "characters/bots/BotBrain.h"
#include "characters/checkpoints/CheckpointInfo.h"
#include "games/tower_climb/BotSafeZoneState.h"
#include "games/tower_climb/BotTowerIdleState.h"

// What a bot on the tower is busy with: it climbs, flees from the worm, hides, and climbs on.
class TowerBotBrain : public Component, public CheckpointAction {
 public:
  Ref<BotBrain> StateController;
  Ref<BotClimbState> Climb;
  Ref<BotFleeWaypointState> Flee;
  Ref<BotSafeZoneState> WaitSZ;
  Ref<BotTowerIdleState> DoNothing;  // while it is dead
  Ref<TowerBotPerception> Perception;
  Ref<KillableFlag> DeathToggler;
  Ref<TowerWaypoint> StartWaypoint;
  Vec3 m_aside{0};  // from the waypoint, where it comes back: each has a place of its own

  // Puts it beside this waypoint, from where it climbs on. It forgets what it was about.
  void GoTo(WaypointNode& waypoint);
  // Who is alive and near the player is no matter of checkpoints, and isn't seen to vanish.
  void Apply(const CheckpointInfo& info) override;

 protected:
  void Wake() override;
  void Begin() override;

 private:
  void LookWhetherItFell();
};
