/*
 * Adds to the hovering flight a turn back upright, and tells the animator whether the character
 * stands on the ground.
 */
#include "characters/moving/JetpackState.h"

void JetpackState::ReleaseButton() const {
  // Null until Initialize has run.
  if (m_inputHolder) m_inputHolder->JetpackHeld = false;
}

void JetpackState::BeforeMotion(float) { m_blackboard->Animator.Set("grounded", m_motor->StableOnGround()); }

void JetpackState::UpdateRotation(Quat& rotation, float dt) {
  HoveringState::UpdateRotation(rotation, dt);
  ComeUpright(BonusOrientationSharpness, rotation, dt);
}
