/*
 * Ties a character to its base: Wake makes it the owner, and Begin then sets the base up and shows
 * its name. TeleportToBase sends it home, also when it has fallen to -20 or lower.
 */
#include "games/base_stealing/CharacterStatus.h"

#include "games/base_stealing/Pilferix_EffectManager.h"

void CharacterStatus::Wake() {
  if (m_base) m_base->SetInfoTriggerOwner(Get<CharacterMotor>());
}

void CharacterStatus::Begin() {
  if (!m_base) return;
  m_base->SetupBase(false);
  if (m_text) m_text->SetText(m_base->m_name);
}

// Whoever gets below the ground would fall for ever, with all that he carries.
void CharacterStatus::PhysicsStep() {
  constexpr float kLowest = -20;
  if (!m_base || Position().y > kLowest) return;
  TeleportToBase();
  // Keeps the speed of the fall from following him home.
  Get<CharacterMotor>().SetBaseVelocity(kZero);
}

void CharacterStatus::SetPlayerState(PlayerState state) {
  if (std::exchange(m_state, state) != state) OnPlayerStateChanged.Raise(state);
}

void CharacterStatus::TeleportToBase() {
  if (stealComponent) stealComponent->DropStolen();
  OnTeleport.Raise(*this);
  // Played before the move, so it appears where he left.
  Pilferix_EffectManager::PlayAt(Position() + kUp, &Pilferix_EffectManager::m_teleportParticle);
  Get<HitTarget>().Hit(m_onTeleportHitInfo);
  Get<CharacterMotor>().SetPosition(m_base->Position());
  SetTargetBase(nullptr);
}
