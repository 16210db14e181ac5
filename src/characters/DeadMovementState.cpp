/*
 * Entering makes the character dead and leaving revives it, both through SetDead, which stops the
 * body, switches motor and capsule, sets the animation and then tells the listeners.
 */
#include "characters/DeadMovementState.h"

void DeadMovementState::OnEnter() {
  PlinthMovementState::OnEnter();
  SetDead(true);
}

void DeadMovementState::OnExit() {
  PlinthMovementState::OnExit();
  SetDead(false);
}

void DeadMovementState::SetDead(bool dead) {
  // Only a death with DisableCapsule takes the body away; revival brings it back in either case.
  const bool present = !dead || !DisableCapsule;
  m_motor->SetBaseVelocity(kZero);
  m_motor->Enable(present);
  m_motor->Capsule().Enable(present);
  m_blackboard->Animator.Set("dead", dead);
  OnDeadChanged.Raise(dead);
}
