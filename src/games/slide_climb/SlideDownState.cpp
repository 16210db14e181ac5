/*
 * Speeds a slider down the slope, then carries him level past its foot. UpdateVelocity sets the
 * pace of each step and AfterMotion looks whether the landing height is reached. m_arrived parts
 * the two phases and lets OnFallDone fire once in a slide; OnEnter resets it for the next.
 */
#include "games/slide_climb/SlideDownState.h"

void SlideDownState::OnEnter() {
  PlinthMovementState::OnEnter();
  m_speed = 0;
  m_arrived = false;
  m_motor->SetBaseVelocity(kZero);
  m_motor->SetRotation(LookRotation(m_slideDir));
  m_blackboard->Animator.Set("sliding", true);
  m_onStateChanged.Raise(true);
}

void SlideDownState::OnExit() {
  PlinthMovementState::OnExit();
  const Vec3 at = m_motor->Position();
  // The arrival counts from 0.3 metres above the landing height, and a fast step may end below it,
  // so the height is put right here.
  m_motor->SetPosition({at.x, m_arrivePos.y, at.z}, Drawn::Smoothly);
  m_motor->SetBaseVelocity(kZero);
  m_blackboard->Animator.Set("sliding", false);
  m_onStateChanged.Raise(false);
}

void SlideDownState::UpdateVelocity(Vec3& velocity, float dt) {
  constexpr float kSlidesOut = 20;  // metres a second
  m_speed += m_fallSpeed * dt;
  velocity = m_arrived ? Ahead() * kSlidesOut : m_slideDir * m_speed;
}

void SlideDownState::AfterMotion(float) {
  constexpr float kSplash = 0.3f;
  if (m_arrived || m_motor->Position().y > m_arrivePos.y + kSplash) return;
  m_arrived = true;
  m_motor->SetRotation(LookRotation(Ahead()), Drawn::Smoothly);
  OnFallDone.Raise();
}
