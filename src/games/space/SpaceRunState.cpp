#include "games/space/SpaceRunState.h"

void SpaceRunState::OnEnter() {
  PlinthMovementState::OnEnter();
  m_inputHolder->JumpPressed = false;  // one from before isn't meant for the edge
  m_motor->SetBaseVelocity(m_runDir * m_runSpeed);
  m_blackboard->Animator.Set("running up", true);
  m_blackboard->Animator.Set("grounded", true);
}

void SpaceRunState::OnExit() {
  PlinthMovementState::OnExit();
  m_blackboard->Animator.Set("running up", false);
}

void SpaceRunState::OnTick(float) {
  if (std::exchange(m_inputHolder->JumpPressed, false)) OnJumpAsked.Raise();
}

void SpaceRunState::UpdateRotation(Quat& rotation, float dt) {
  constexpr float kSharpness = 12;
  TurnTowards(m_runDir, kSharpness, rotation, dt);
}

// Also up the ramp. Who has jumped onto the pad comes down first.
void SpaceRunState::UpdateVelocity(Vec3& velocity, float dt) {
  constexpr float kGravity = 20;
  velocity = m_motor->StableOnGround() ? m_motor->AlongSurface(m_runDir, m_motor->Ground().normal) * m_runSpeed
                                       : m_runDir * m_runSpeed + kUp * (velocity.y - kGravity * dt);
}
