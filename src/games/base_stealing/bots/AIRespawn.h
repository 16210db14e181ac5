#pragma once

#include "characters/bots/BotBrain.h"
#include "games/base_stealing/bots/AI_CheckpointDetector.h"
#include "games/base_stealing/bots/AI_WaypointBehaviour.h"
#include "games/base_stealing/bots/BaseAIRespawn.h"

// A bot on a course: comes back at the last checkpoint that it has reached, and goes on from there.
class AIRespawn : public BaseAIRespawn {
 public:
  Ref<AI_WaypointBehaviour> m_followAI;
  Event<AIRespawn&> m_deathEvent;

  void OnCheckpoint(AI_CheckpointDetector& checkpoint);

 protected:
  void Died() override;
  void Respawned() override;

 private:
  Ref<AI_CheckpointDetector> m_currentCheckpoint;
};
