/*
 * Climbs straight up and down one truss and decides when that is over. OnEnter needs a truss that
 * is already found; the transitions ask TakeJump and CanLeaveTruss, and OnExit steps onto the top
 * if the last answer said so.
 */
#include "games/truss_climb/TrussClimbState.h"

#include "characters/moving/PlinthTrussClimbingState.h"

TrussClimbState::TrussClimbState() {
  m_restTime = 5;
  NEED_TO_REST = "Tired! Let go, or hang still.";
  RESTED = "Fresh arms! Up you go!";
}

BoxCollider* TrussClimbState::TrussCollider() const { return Get<PlinthTrussClimbingState>().CurrentTruss(); }

// In the middle of its front, wherever he came from: behind it may be a platform.
void TrussClimbState::OnEnter() {
  TiringClimbState::OnEnter();
  m_leavesAtTop = m_jumpRequested = false;
  const BoxCollider& truss = *TrussCollider();
  const Vec3 forward = truss.transform().Forward();
  // Half the depth, his radius and 2 centimetres, so that his capsule stands just clear of the
  // box.
  const Vec3 front = truss.Position() - forward * (truss.Size().z / 2 + m_motor->Capsule().Radius() + 0.02f);
  m_motor->Place({front.x, m_motor->Position().y, front.z}, LookRotation(forward), Drawn::Smoothly);
}

void TrussClimbState::OnExit() {
  TiringClimbState::OnExit();
  if (std::exchange(m_leavesAtTop, false)) Get<PlinthTrussClimbingState>().StepOntoTop();
}

void TrussClimbState::OnTick(float dt) {
  TiringClimbState::OnTick(dt);
  // Kept until TakeJump asks, for the press itself is cleared here.
  m_jumpRequested |= std::exchange(m_inputHolder->JumpPressed, false);
}

void TrussClimbState::UpdateVelocity(Vec3& velocity, float dt) {
  velocity = kUp * Climb(dt);
  // Without this the ground would hold him at the foot.
  if (velocity.y > 0 && m_motor->Ground().any) m_motor->ForceUnground();
}

bool TrussClimbState::CanLeaveTruss() {
  constexpr float kInReach = 1;
  const BoxCollider* truss = TrussCollider();
  const Vec3 at = m_motor->Position();
  m_leavesAtTop = false;
  if (!truss || FlatDistance(truss->Closest(at), at) > kInReach) return true;
  m_leavesAtTop = at.y > truss->WorldBounds().max.y;
  // At the foot a clear wish downwards is needed; a stick at rest doesn't end the climb.
  return m_leavesAtTop || (m_motor->StableOnGround() && Asked() < -0.1f);
}

bool TrussClimbState::TakeJump() { return std::exchange(m_jumpRequested, false); }
