/*
 * Enters and leaves death through one method, which stops the character and switches its motor,
 * capsule and animation together.
 */
#include "characters/moving/DeadMovementState.h"

#include "characters/Visitors.h"

void DeadMovementState::OnEnter() {
  PlinthMovementState::OnEnter();
  SetDead(true);
}

void DeadMovementState::OnExit() {
  PlinthMovementState::OnExit();
  SetDead(false);
}

void DeadMovementState::SetDead(bool dead) {
  // False just for a dead one with DisableCapsule on, so leaving the state brings motor and
  // capsule back in either case.
  const bool present = !dead || !DisableCapsule;
  m_motor->SetBaseVelocity(kZero);
  m_motor->Enable(present);
  m_motor->Capsule().Enable(present);
  m_blackboard->Animator.Set("dead", dead);
  Visitors::LifeChanged(m_motor->Capsule());
  // Raised last, so listeners find the motor and capsule switched already.
  OnDeadChanged.Raise(dead);
}
