/*
 * Passes a weapon's hit on to whoever enters the area, except the owner and those who can't be
 * hit.
 */
#include "games/base_stealing/weapons/HitReceiver.h"

#include "core/sound/AudioManager.h"

void HitReceiver::OnActorDetected(CharacterMotor& actor) {
  if (m_hitboxStats.m_owningActor == &actor) return;
  auto* target = actor.Find<HitTarget>();
  if (!target) return;
  // Built anew from the direction kept in Wake, so it doesn't grow from hit to hit: facing (0, 0,
  // 1) with (0, 1, 0) gives (0, 1, 1).
  if (m_orientedHit) m_hitboxStats.m_hitDir = Normalized(Flat(transform().Forward())) + m_baseDirection;
  if (!target->CanBeHit()) return;
  AudioManager::PlayRandomPunchSound();
  target->Hit(m_hitboxStats);
}
