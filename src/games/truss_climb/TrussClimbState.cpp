#include "games/truss_climb/TrussClimbState.h"

#include "characters/moving/PlinthTrussClimbingState.h"

TrussClimbState::TrussClimbState() {
  m_restTime = 5;
  NEED_TO_REST = "Your arms are tired! Let go, or hang still to rest.";
  RESTED = "Fresh arms! Up you go!";
}

BoxCollider* TrussClimbState::TrussCollider() const { return Get<PlinthTrussClimbingState>().CurrentTruss(); }

// In the middle of its side, with his face to it.
void TrussClimbState::OnEnter() {
  TiringClimbState::OnEnter();
  m_leavesAtTop = m_jumpRequested = false;
  const Vec3 at = m_motor->Position(), inwards = Normalized(Flat(TrussCollider()->Closest(at) - at));
  const Vec3 aside = ProjectOn(Flat(TrussCollider()->Position() - at), cross(kUp, inwards));
  m_motor->Place(at + aside, LookRotation(inwards), Drawn::Smoothly);
}

void TrussClimbState::OnExit() {
  TiringClimbState::OnExit();
  if (std::exchange(m_leavesAtTop, false)) Get<PlinthTrussClimbingState>().StepOntoTop();
}

void TrussClimbState::OnTick(float dt) {
  TiringClimbState::OnTick(dt);
  m_jumpRequested |= std::exchange(m_inputHolder->JumpPressed, false);
}

void TrussClimbState::UpdateVelocity(Vec3& velocity, float dt) {
  velocity = kUp * Climb(dt);
  if (velocity.y > 0 && m_motor->Ground().any) m_motor->ForceUnground();
}

bool TrussClimbState::CanLeaveTruss() {
  const BoxCollider* truss = TrussCollider();
  m_leavesAtTop = truss && m_motor->Position().y > truss->WorldBounds().max.y;
  return m_leavesAtTop || !truss || (m_motor->StableOnGround() && Asked() < -0.1f);
}

bool TrussClimbState::TakeJump() { return std::exchange(m_jumpRequested, false); }
