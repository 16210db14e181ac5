/*
 * Shows the carpet's trail and animation along with the flight, and leaves the flying itself to
 * HoveringState.
 */
#include "characters/moving/FlyingCarpetMovement.h"

void FlyingCarpetMovement::OnEnter() {
  HoveringState::OnEnter();
  if (trailRenderer) trailRenderer->Enable();
}

void FlyingCarpetMovement::OnExit() {
  // A button still held would otherwise let IsFlyAllowed hold again right after leaving.
  m_inputHolder->FlyHeld = false;
  m_blackboard->Animator.Set("carpet", false);
  if (trailRenderer) trailRenderer->Enable(false);
  HoveringState::OnExit();
}

void FlyingCarpetMovement::BeforeMotion(float) { m_blackboard->Animator.Set("carpet", IsFlyAllowed()); }
