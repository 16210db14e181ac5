/*
 * Launches him forward and up, stops the forward part after kFliesAhead metres, and tells
 * listeners when the jump starts and ends.
 */
#include "games/space/SpaceJumpState.h"

void SpaceJumpState::OnEnter() {
  PlinthMovementState::OnEnter();
  constexpr float kAhead = 60;  // metres a second
  const Vec3 ahead = Normalized(m_motor->BaseVelocity()) * kAhead;
  m_motor->ForceUnground();
  m_motor->SetBaseVelocity({ahead.x, m_jumpUpSpeed, ahead.z});
  m_flownAhead = 0;
  m_landed = false;
  m_blackboard->Animator.Set("grounded", false);
  m_blackboard->Animator.FadeTo("leap");
  // Raised after the velocity is set, since SpaceCup places itself along it.
  m_onStateChanged.Raise(true);
}

void SpaceJumpState::OnExit() {
  PlinthMovementState::OnExit();
  m_onStateChanged.Raise(false);
}

void SpaceJumpState::UpdateVelocity(Vec3& velocity, float dt) {
  velocity.y += m_gravity * dt;
  if (m_flownAhead >= kFliesAhead) return;
  m_flownAhead += Length(Flat(velocity)) * dt;
  if (m_flownAhead >= kFliesAhead) velocity = kUp * velocity.y;
}

// A stable hit counts only once he has stopped rising.
void SpaceJumpState::MovementHit(const MotorHit& hit) { m_landed |= hit.stable && m_motor->BaseVelocity().y <= 0; }
