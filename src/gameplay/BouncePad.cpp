/*
 * Throws players and bots that enter the trigger into the air, then plays a sound and raises
 * OnBounced.
 */
#include "gameplay/BouncePad.h"

#include "characters/Character.h"
#include "core/AudioManager.h"
#include "engine/motion/CharacterMotor.h"

void BouncePad::TriggerEntered(Collider& other) {
  auto* motor = other.Find<CharacterMotor>();
  if (!motor || !(other.HasTag(kPlayerTag) || other.HasTag(kBotTag))) return;
  motor->ForceUnground();
  // Normalized, m_upDirection gives only the direction; m_launchForce alone sets the speed.
  motor->SetBaseVelocity(Flat(motor->BaseVelocity()) + Normalized(m_upDirection) * m_launchForce);
  if (AudioManager::Instance) AudioManager::Instance->PlaySound(m_bounceSound);
  OnBounced.Raise();
}
