/*
 * Throws players and bots that touch the trigger along m_upDirection.
 */
#include "gameplay/machines/BouncePad.h"

#include "characters/Character.h"
#include "characters/moving/WalkingState.h"
#include "core/sound/AudioManager.h"

void BouncePad::TriggerEntered(Collider& other) {
  auto* motor = other.Find<CharacterMotor>();
  if (!motor || !(other.HasTag(kPlayerTag) || other.HasTag(kBotTag))) return;
  for (auto* walking : other.object().FindAll<WalkingState>()) walking->SpendJump();
  motor->ForceUnground();
  // The vertical speed is dropped first, so a fast fall doesn't weaken the throw.
  motor->SetBaseVelocity(Flat(motor->BaseVelocity()) + Normalized(m_upDirection) * m_launchForce);
  AudioManager::Play(m_bounceSound);
  OnBounced.Raise();
}
