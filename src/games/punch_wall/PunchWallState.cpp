/*
 * Carries a body along the straight way from m_startDir to m_endDir and has it punch at the walls
 * it comes to. PunchWallState does so by writing the input before WalkingState::OnTick runs,
 * PunchWalkMovement by moving the motor itself. Both call Punch in each step near a wall and leave
 * the pace to its cooldown.
 */
#include "games/punch_wall/PunchWallState.h"

#include "engine/time/Time.h"
#include "games/punch_wall/PunchWallController.h"
#include "games/punch_wall/PunchWallManager.h"
#include "ui/GameUtils.h"

namespace {

constexpr float kPunchesFrom = 1;  // metres
constexpr float kArrives = 2;

Vec3 OnWay(Vec3 position, const Transform& start, const Transform& end) {
  float along = 0;
  return GameUtils::ClosestPointOnSegment(position, start.Position(), end.Position(), along);
}

}  // namespace

bool PunchWallState::IsAtWall(Vec3 position) {
  const PunchWallManager& walls = *PunchWallManager::Instance;
  // Compares x alone, along which the walls stand; how far he is to the side doesn't matter.
  return walls.CurrentWall < walls.Count() && std::abs(position.x - walls.m_wall->Position().x) < kPunchesFrom;
}

void PunchWallState::OnEnter() {
  OrientationMethod = Facing::Movement;
  MaxAirMoveSpeed = m_normalMovementStats->MaxAirMoveSpeed;
  AirAccelerationSpeed = m_normalMovementStats->AirAccelerationSpeed;
  OrientationSharpness = m_normalMovementStats->OrientationSharpness;
  WalkingState::OnEnter();
  m_rests = 0;
  m_motor->SetPosition(OnWay(m_motor->Position(), *m_startDir, *m_endDir));
}

void PunchWallState::OnTick(float dt) {
  const Vec3 here = m_motor->Position(), way = Flat(m_endDir->Position() - here);
  // The rest after the cup comes first: until it has run out he stands still and neither punches
  // nor collects.
  if (m_rests > 0) {
    m_rests -= dt;
    return Steer(kZero, dt);
  }
  Steer(Normalized(way), dt);
  if (IsAtWall(here)) m_punchWallScript->Punch();
  if (Length(way) >= kArrives) return;
  m_cup->Collect();
  m_punchWallScript->LeavePunching();
  m_motor->SetBaseVelocity(kZero);
  m_rests = m_finishCooldown;
}

void PunchWallState::Steer(Vec3 way, float dt) {
  m_inputHolder->JumpPressed = false;
  m_inputHolder->Move = way == kZero ? kZero : kForward;
  // Move is plain forward, so this direction does the steering. At rest the old one is kept.
  if (way != kZero) m_inputHolder->LookForwardPlanar = way;
  WalkingState::OnTick(dt);
}

// --- Without states ---

void PunchWalkMovement::TurnedOn() {
  Motor->SetPosition(OnWay(Motor->Position(), *m_startDir, *m_endDir));
  m_way = Normalized(Flat(m_endDir->Position() - m_startDir->Position()));
}

void PunchWalkMovement::PhysicsStep() {
  Motor->Move(m_way * (m_normalMovementStats->MaxStableMoveSpeed * Time::kStep));
  if (FlatDistance(Motor->Position(), m_endDir->Position()) < kArrives) return Enable(false);
  if (PunchWallState::IsAtWall(Motor->Position())) m_punchWallScript->Punch();
}
