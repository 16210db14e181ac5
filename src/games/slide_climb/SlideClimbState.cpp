/*
 * Moves a climber up or down the slope and sets him down past whichever end he reaches. The lane
 * and the foot's height have to be set for each climb. A leave check that answers yes has already
 * moved him, so a change of state must follow it.
 */
#include "games/slide_climb/SlideClimbState.h"

SlideClimbState::SlideClimbState() { NEED_TO_REST = "Too slippery! Into the ring, and down!"; }

void SlideClimbState::SetLane(float multiplier) {
  // Dividing by the old lane keeps lanes from piling up: from 2 to 3 the stamina grows by 1.5 and
  // ends at three times its base. The multiplier must not be 0, as the next call divides by it.
  m_maxStamina *= multiplier / std::exchange(m_lane, multiplier);
  ClimbingSpeed(object()).Multiply("lane", multiplier);
}

void SlideClimbState::OnEnter() {
  TiringClimbState::OnEnter();
  m_motor->m_holdsGround = false;
  m_motor->ForceUnground();
  m_motor->SetRotation(LookRotation(Flat(m_climbDir)));
  m_blackboard->Animator.Set("grounded", true);
}

void SlideClimbState::OnExit() {
  TiringClimbState::OnExit();
  m_motor->m_holdsGround = true;
}

void SlideClimbState::UpdateRotation(Quat& rotation, float dt) {
  constexpr float kTurns = 20;
  if (std::abs(Asked()) > 0.1f)
    TurnTowards(Normalized(Flat(m_climbDir)) * std::copysign(1.0f, Asked()), kTurns, rotation, dt);
}

bool SlideClimbState::LeavesAtTop() {
  const Vec3 beyond = m_motor->Position() - m_topPos;  // he may be much higher by now
  if (beyond.y < 0) return false;
  // Only his offset across the slope is kept, so an overshoot doesn't carry him farther in.
  const Vec3 inHisLane = m_topPos + ProjectOn(beyond, cross(kUp, m_climbDir));
  m_motor->SetPosition(inHisLane + kUp * 0.5f + Normalized(Flat(m_climbDir)) * 2.0f);
  return true;
}

bool SlideClimbState::LeavesAtFoot() {
  const Vec3 at = m_motor->Position();
  if (at.y > m_bottomPos || Asked() >= -0.1f) return false;
  m_motor->SetPosition(Vec3(at.x, 0.02f, at.z) - Normalized(Flat(m_climbDir)) * 3.0f);
  return true;
}
