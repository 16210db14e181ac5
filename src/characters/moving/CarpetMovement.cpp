/*
 * Flies at a constant speed along the move input, turned by the camera's view. OnTick works out
 * the direction that UpdateVelocity uses, while UpdateRotation keeps the body level and tilts just
 * the carpet.
 */
#include "characters/moving/CarpetMovement.h"

void CarpetMovement::OnEnter() {
  PlinthMovementState::OnEnter();
  m_motor->ForceUnground();
  // OnExit must set this back, or the next state would start with it off.
  m_motor->m_holdsGround = false;
  m_blackboard->Animator.Set("carpet", true);
}

void CarpetMovement::OnTick(float) {
  m_inputHolder->JumpPressed = false;  // else it would jump as soon as it lands
  m_direction = Look() * m_inputHolder->Move;
}

void CarpetMovement::OnExit() {
  PlinthMovementState::OnExit();
  m_motor->m_holdsGround = true;
  m_blackboard->Animator.Set("carpet", false);
  // UpdateRotation has tilted the carpet in world space; this lines it up with its parent again.
  if (m_graphicComponent) m_graphicComponent->SetLocalRotation(kNoRotation);
}

void CarpetMovement::UpdateRotation(Quat& rotation, float dt) {
  // With a sharpness of 5, a step of 0.02 seconds covers a tenth of the turn. The clamp keeps a
  // long step from overshooting.
  const float share = Clamp01(RotationSharpness * dt);
  rotation = Lerp(rotation, LookRotation(Flat(m_inputHolder->LookForward)), share);
  if (m_graphicComponent) m_graphicComponent->SetRotation(Lerp(m_graphicComponent->Rotation(), Look(), share));
}

// The old velocity is replaced, so without input he stops at once.
void CarpetMovement::UpdateVelocity(Vec3& velocity, float) { velocity = m_direction * TargetSpeed; }
