/*
 * Climbs trusses, which are box colliders on the truss layer. FindTruss decides at a wall hit
 * whether to take hold and remembers the box; while climbing, OnTick gathers the input and
 * UpdateVelocity makes speed of it. CanLeaveTruss settles how the climb ends, and OnExit acts on
 * that. Both questions change the state's fields, so asking them has effects.
 */
#include "characters/moving/PlinthTrussClimbingState.h"

#include "engine/physics/Physics.h"

namespace {

constexpr float kWallNormal = 0.5f;  // what rises flatter isn't climbed
constexpr float kStraightOn = 30;    // degrees off the straight way that still take hold
constexpr float kAway = 125;         // degrees: somebody who stands at the foot wants to leave
constexpr float kAboveProbe = 0.03f;
constexpr float kStepForward = 0.2f;
constexpr float kPushOff = 2;

}  // namespace

bool PlinthTrussClimbingState::FindTruss(const MotorHit& hit) {
  // A normal.y of 0.5 belongs to a surface 60 degrees steep; flatter ones are refused.
  if (hit.normal.y > kWallNormal || !m_blackboard->m_trussLayer.Has(hit.collider.object().layer())) return false;
  const Vec3 inwards = -Flat(hit.normal), way = Flat(m_motor->BaseVelocity());
  // Without some speed there is no way to compare with.
  if (SquaredLength(way) <= 0.1f) return false;
  // He must both look and move nearly straight at it: who brushes past at 45 degrees doesn't take
  // hold.
  if (Angle(inwards, m_motor->Forward()) >= kStraightOn || Angle(inwards, way) >= kStraightOn) return false;
  auto* truss = dynamic_cast<BoxCollider*>(&hit.collider);
  if (truss) m_currentTruss = *truss;
  return truss;
}

bool PlinthTrussClimbingState::CanLeaveTruss() {
  if (m_jumpRequested) return Leave(LadderState::LEAVING_NORMAL);

  const Vec3 feet = m_motor->Position() + kUp * kAboveProbe, top = m_motor->ToTop(), ahead = m_motor->Forward();
  // Feet, middle and top, so that one part of the body in front of the truss is enough to stay on
  // it.
  const Ray probes[] = {{feet, ahead}, {feet + top * 0.5f, ahead}, {feet + top, ahead}};
  const float reach = m_motor->Capsule().Radius() + 0.1f;
  for (const Ray& probe : probes)
    if (m_currentTruss && m_currentTruss->Raycast(probe, reach)) {
      // At the foot, pulling back by more than 125 degrees lets go; pulling sideways, at 90,
      // doesn't.
      const bool wantsOff = m_motor->StableOnGround() && m_climbAngle > kAway;
      return wantsOff && Leave(LadderState::LEAVING_BOTTOM);
    }
  for (const Ray& probe : probes)
    if (const auto next = Physics::Raycast(probe, reach, m_blackboard->m_trussLayer))
      if (auto* truss = dynamic_cast<BoxCollider*>(next->collider)) {
        // The old truss is out of reach but another isn't: the climb goes on there without leaving
        // the state.
        m_currentTruss = *truss;
        return false;
      }
  // Just above it: it has come to the top, and wasn't put elsewhere, as the dead are.
  const Vec3 edge = m_currentTruss ? m_currentTruss->Closest(feet) : feet;
  // Without a truss the edge is the feet themselves, which counts as the bottom.
  const bool overIt = edge.y < feet.y && Distance(edge, feet) < 1;
  return Leave(overIt ? LadderState::LEAVING_TOP : LadderState::LEAVING_BOTTOM);
}

void PlinthTrussClimbingState::OnEnter() {
  PlinthMovementState::OnEnter();
  // As if he pulled towards the truss, so that an angle from an earlier climb can't make him let
  // go at once.
  m_climbAngle = 1;
  m_leaveState = LadderState::CLIMBING;
  m_motor->ClearWalled();
  m_motor->ForceUnground();
  // Whoever comes fast, and not quite straight, would slide past it.
  m_motor->SetBaseVelocity(ProjectOn(m_motor->BaseVelocity(), m_motor->Up()));
  m_blackboard->Animator.Set("climbing", true);
}

void PlinthTrussClimbingState::OnTick(float) {
  m_move = MoveInput();
  // A press is kept until OnExit, even if later frames bring none, and is taken away from whatever
  // reads the holder next.
  m_jumpRequested |= std::exchange(m_inputHolder->JumpPressed, false);
}

// Towards the truss is up, away from it down.
void PlinthTrussClimbingState::UpdateVelocity(Vec3& velocity, float dt) {
  float factor = 0;
  m_climbAngle = 1;
  if (Length(m_move) > 0.01f) {
    m_climbAngle = Angle(Flat(m_motor->Forward()), m_move);
    // Straight ahead gives 1, 60 degrees off gives half the climbing speed, 90 nothing, and
    // straight back the full speed down. Without input the factor stays 0 and he comes to a halt.
    factor = std::cos(m_climbAngle * kRadians);
    // Only for the way up; on the way down he may come to stand.
    if (factor > 0.01f && m_motor->Ground().any) m_motor->ForceUnground();
  }
  velocity = MoveTowards(velocity, m_motor->Up() * (factor * m_climbSpeed), m_verticalAcceleration * dt);
}

void PlinthTrussClimbingState::AfterMotion(float) {
  m_blackboard->Animator.Set("climb speed", m_motor->BaseVelocity().y);
}

void PlinthTrussClimbingState::OnExit() {
  PlinthMovementState::OnExit();
  const Vec3 forward = m_motor->Forward();
  m_motor->SetBaseVelocity(kZero);
  // A jump goes before the leave state: it pushes him off backwards at 2. Who leaves in another
  // way than over the top just starts from rest.
  if (std::exchange(m_jumpRequested, false))
    m_motor->SetBaseVelocity(forward * -kPushOff);
  else if (m_leaveState == LadderState::LEAVING_TOP && m_currentTruss)
    StepOntoTop();
  m_blackboard->Animator.Set("climbing", false);
  // Raised last, when velocity and position are already set.
  StateExit.Raise();
}

void PlinthTrussClimbingState::StepOntoTop() {
  const Vec3 forward = m_motor->Forward(), at = m_motor->Position();
  // Seen from above the box, the closest point lies on its top face. He is put 0.01 over that and
  // 0.2 forward, so that he stands on the truss and not beside its edge.
  const float top = m_currentTruss->Closest(at).y;
  m_motor->SetPosition(Vec3(at.x, top + 0.01f, at.z) + forward * kStepForward, Drawn::Smoothly);
  m_motor->SetBaseVelocity(forward);
}
