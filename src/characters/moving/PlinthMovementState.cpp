/*
 * Holds what the ways of moving share: the link to the blackboard, taking over the motor, and
 * turning. Initialize has to run before the state is entered, as OnEnter, MoveInput and
 * TurnTowards use what it stores.
 */
#include "characters/moving/PlinthMovementState.h"

void PlinthMovementState::Initialize(std::shared_ptr<PlinthStateBlackboard> blackboard) {
  m_blackboard = std::move(blackboard);
  // Copied here, so the blackboard must have its input holder by now.
  m_inputHolder = m_blackboard->InputHolder;
  m_motor = m_blackboard->Motor;
}

void PlinthMovementState::OnEnter() {
  m_active = true;
  if (m_stateAnimationController && m_blackboard->Animator) m_blackboard->Animator->Use(m_stateAnimationController);
  m_motor->SetController(this);
}

bool PlinthMovementState::CollidesWith(Collider& collider) {
  return std::ranges::find(IgnoredColliders, &collider) == IgnoredColliders.end();
}

Vec3 PlinthMovementState::MoveInput() const {
  return LookRotation(m_inputHolder->LookForwardPlanar, m_motor->Up()) * m_inputHolder->Move;
}

void PlinthMovementState::TurnTowards(Vec3 direction, float sharpness, Quat& rotation, float dt) const {
  // The limit is for the square: a direction shorter than about 0.32 leaves the heading as it is.
  if (SquaredLength(direction) <= 0.1f || sharpness <= 0) return;
  const Vec3 up = m_motor->Up();  // about which it also turns right round
  // Turns by a share of the angle that is left: 90 degrees off, a share of 0.2 turns it by 18.
  rotation = AngleAxis(SignedAngle(m_motor->Forward(), direction, up) * Smoothing(sharpness, dt), up) * rotation;
}

void PlinthMovementState::ComeUpright(float sharpness, Quat& rotation, float dt) {
  const Vec3 up = rotation * kUp;
  rotation = FromTo(up, Slerp(up, kUp, Smoothing(sharpness, dt))) * rotation;
}
