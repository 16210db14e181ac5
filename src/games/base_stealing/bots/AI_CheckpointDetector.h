#pragma once

#include "characters/bots/ActorDetector.h"
#include "characters/bots/WaypointNode.h"

// Where bots come back from then on, and which the player's own course hears of.
class AI_CheckpointDetector : public ActorDetector {
 public:
  Ref<WaypointNode> m_wp;  // where bots go on from
  bool m_saveAICP = true;
  Event<AI_CheckpointDetector&> m_checkpointReachedEvent;  // by the player

 protected:
  void ActorEntered(CharacterMotor& actor) override;
};
