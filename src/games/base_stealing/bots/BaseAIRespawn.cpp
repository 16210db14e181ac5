/*
 * Handles a bot's death and its return, 1 to 2 metres from its respawn point.
 */
#include "games/base_stealing/bots/BaseAIRespawn.h"

#include "characters/bots/WaypointUtil.h"

void BaseAIRespawn::Died() {
  // A GoOn left over from the last return would switch on the brain of a dead bot.
  CancelCalls(&BaseAIRespawn::GoOn);
  DisableCharacter();
  if (m_deathParticle) m_deathParticle->PlayAt(character->Position(), kNoRotation);
}

Routine BaseAIRespawn::AfterRespawn() {
  constexpr float kDrop = 0.2f;
  PutAt(RespawnPosition() + WaypointUtil::RandomPlanarDirection() * Random::Between(1.0f, 2.0f) + kUp * kDrop);
  ShowCharacter();
  Respawned();
  ComeAlive();
  m_playerRespawnEvent.Raise();
  CancelCalls(&BaseAIRespawn::GoOn);
  After(Random::Between(0.5f, 3.0f), &BaseAIRespawn::GoOn);  // also while it is switched off
  co_return;
}
