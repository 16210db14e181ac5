/*
 * Drops the character at a growing speed and reports the first hit of each fall.
 */
#include "gameplay/climbing/ClimbFallState.h"

void ClimbFallState::OnEnter() {
  PlinthMovementState::OnEnter();
  HitGround = false;
  // Just the vertical part is kept, so he brings no sideways drift along.
  m_motor->SetBaseVelocity(kUp * m_motor->BaseVelocity().y);
  m_blackboard->Animator.Set("grounded", false);
  m_blackboard->Animator.Set("falling", true);
  m_onStateChanged.Raise(true);
}

void ClimbFallState::OnExit() {
  PlinthMovementState::OnExit();
  m_blackboard->Animator.Set("falling", false);
  m_onStateChanged.Raise(false);
}

void ClimbFallState::MovementHit(const MotorHit&) {
  m_blackboard->Animator.Set("grounded", true);
  // Further hits find the flag already set, until OnEnter clears it.
  if (!std::exchange(HitGround, true)) OnGroundHitEvent.Raise();
}
