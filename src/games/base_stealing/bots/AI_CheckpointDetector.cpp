/*
 * Tells entrants apart by tag: the player raises the event, and a bot's AIRespawn is told only
 * while m_saveAICP is on.
 */
#include "games/base_stealing/bots/AI_CheckpointDetector.h"

#include "characters/Character.h"
#include "games/base_stealing/bots/AIRespawn.h"

void AI_CheckpointDetector::ActorEntered(CharacterMotor& actor) {
  if (actor.HasTag(kPlayerTag)) m_checkpointReachedEvent.Raise(*this);
  if (!m_saveAICP || !actor.HasTag(kBotTag)) return;
  if (auto* respawn = actor.Find<AIRespawn>()) respawn->OnCheckpoint(*this);
}
