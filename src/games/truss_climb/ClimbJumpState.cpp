/*
 * Starts the letting go with a hop upwards and remembers his back's direction, along which
 * UpdateVelocity speeds him.
 */
#include "games/truss_climb/ClimbJumpState.h"

#include "core/sound/AudioManager.h"

void ClimbJumpState::OnEnter() {
  PlinthMovementState::OnEnter();
  AudioManager::PlayJumpSound();
  m_direction = -m_motor->Forward();
  m_motor->ForceUnground();
  m_motor->SetBaseVelocity(kUp * m_jumpUpSpeed);
  m_blackboard->Animator.Set("grounded", false);
}
