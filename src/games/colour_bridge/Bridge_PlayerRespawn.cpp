/*
 * Takes everybody on the course through death and return: OnDeath runs Die, which waits
 * m_respawnDelay and then has Respawn move him and bring him back to life. The player, told by his
 * tag, also gets the sounds and fresh gates; others are only moved.
 */
#include "games/colour_bridge/Bridge_PlayerRespawn.h"

#include "characters/Character.h"
#include "characters/player/PlayerSpawnReset.h"
#include "core/sound/AudioManager.h"
#include "games/colour_bridge/MG_MathGateManager.h"

void Bridge_PlayerRespawn::Wake() {
  Parkour_DeathEvent::Wake();
  OnDeath.Add(*this, [this](CheckpointProgress&) { Die(); });
}

// Only the player can be shielded; for anybody else the answer is no.
bool Bridge_PlayerRespawn::IsShielded() const { return HasTag(kPlayerTag) && Parkour_DeathEvent::IsShielded(); }

void Bridge_PlayerRespawn::TriggerEntered(Collider& other) {
  // Who is dead touches nothing, so a wrong answer isn't counted again before he is back.
  if (IsDead()) return;
  if (other.HasTag(kWrongAnswerTag)) {
    Kill();
    OnWrongAnswer.Raise();
  }
  if (other.HasTag(kFinishTag)) OnReachedFinish.Raise();
  Parkour_DeathEvent::TriggerEntered(other);
}

void Bridge_PlayerRespawn::Die() {
  if (HasTag(kPlayerTag)) AudioManager::PlayDeadSound();
  if (m_controller) m_controller->UnequipAll();
  After(m_respawnDelay, &Bridge_PlayerRespawn::Respawn);
}

void Bridge_PlayerRespawn::GoToSpawnPoint() {
  if (!m_spawnPoint) return;
  if (HasTag(kPlayerTag) && PlayerSpawnReset::Instance)
    PlayerSpawnReset::Instance->TeleportPlayer(*m_spawnPoint, true);
  else
    PlayerSpawnReset::TeleportMotor(Get<CharacterMotor>(), *m_spawnPoint);
}

void Bridge_PlayerRespawn::Respawn() {
  GoToSpawnPoint();
  // Cleared after the move: until he has left the place where he died, TriggerEntered ignores what
  // he touches.
  m_data->m_deathToggler->IsDead = false;
  if (HasTag(kPlayerTag)) {
    AudioManager::Play("respawn");
    if (MG_MathGateManager::Instance) MG_MathGateManager::Instance->ResetGates();
  }
  OnRespawned.Raise();
}
