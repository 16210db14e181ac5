#pragma once

#include "characters/bots/BotBrain.h"
#include "characters/bots/BotIdleState.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/moving/RagdollState.h"
#include "games/obby_course/NavMeshWaypointFollower.h"

// A bot that runs the course like a player: it fails, comes back, strolls about and tries again.
class Obby_BotController : public Component {
 public:
  Ref<BotBrain> StateController;
  Ref<BotFollowWaypointsState> m_followWps;
  Ref<NavMeshWaypointFollower> m_tweenOnNavmesh;
  Ref<BotIdleState> m_doNothing;
  Ref<RagdollState> m_ragdoll;
  Ref<CheckpointProgress> m_checkpointData;
  CheckStuckComponent m_stuckComponent;
  Event<CheckpointProgress&> RespawnRequest;

  void Kill();  // it comes back at once
  void SetVisitWaypoints(const std::vector<Ref<WaypointNode>>& waypoints) {
    m_tweenOnNavmesh->m_visitWaypoints = waypoints;
  }

 protected:
  void Wake() override;

 private:
  float m_waits = 0;  // for its way to open
};
