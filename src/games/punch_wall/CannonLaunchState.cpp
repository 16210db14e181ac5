/*
 * Keeps him at the cannon until Shoot, then carries him along an arc by elapsed time instead of
 * speed. UpdateRotation works out the point and turns the figure, and UpdateVelocity puts the
 * motor there.
 */
#include "games/punch_wall/CannonLaunchState.h"

#include "ui/GameUtils.h"

namespace {

constexpr float kLandsWithin = 5;  // metres

}  // namespace

void CannonLaunchState::OnEnter() {
  PlinthMovementState::OnEnter();
  const Vec3 aim = m_cannonPos->Forward();
  m_motor->m_holdsGround = false;
  m_motor->SetBaseVelocity(kZero);
  m_point = m_cannonPos->Position();
  m_motor->Place(m_point, LookRotation(Flat(aim)));
  m_graphics->SetRotation(m_cannonPos->Rotation());
  m_blackboard->Animator.FadeTo("cannon");
  // Entering clears an earlier shot, so Shoot has to come after it.
  IsShot = false;
  m_elapsed = 0;
  m_onStateChanged.Raise(true);
}

void CannonLaunchState::OnExit() {
  PlinthMovementState::OnExit();
  m_motor->m_holdsGround = true;
  m_blackboard->Animator.Set("grounded", 0);
  m_blackboard->Animator.FadeTo("fall");
  m_graphics->SetLocalRotation(kNoRotation);
  m_onStateChanged.Raise(false);
}

void CannonLaunchState::UpdateRotation(Quat& /*rotation*/, float dt) {
  if (!IsShot) return m_graphics->SetRotation(m_cannonPos->Rotation());
  m_elapsed += dt;
  const Vec3 before = m_point;
  m_point =
      GameUtils::ArcPoint(m_cannonPos->Position(), m_destination, m_height, std::min(m_elapsed / m_moveTime, 1.0f));
  // The figure faces along its last step; without a step there is no direction to look in.
  if (m_point != before) m_graphics->SetRotation(LookRotation(m_point - before));
  // Measured flat, so height doesn't count. Only the flag falls here, and the flight goes on until
  // the state is left.
  if (FlatDistance(m_point, m_destination) <= kLandsWithin) CannonIn = false;
}

void CannonLaunchState::UpdateVelocity(Vec3& velocity, float /*dt*/) {
  velocity = kZero;
  m_motor->SetPosition(m_point, Drawn::Smoothly);
}
