/*
 * Turns input into velocity and rotation for the motor. OnTick gathers the wish to move, look and
 * jump; in each motion step UpdateVelocity steers, jumps if allowed and adds outside pushes, and
 * AfterMotion then updates the jump timers from the ground found and feeds the animator. The
 * request, the consumed flag and the two timers together decide when a jump may happen.
 */
#include "characters/moving/WalkingState.h"

#include "engine/physics/Physics.h"

namespace {

// Where this leads. Whoever stands half over an edge gets back.
bool HasGround(const CharacterMotor& motor, Vec3 velocity, float dt) {
  // Looks at least 0.7 metres ahead, further if this step goes further. With a step height of 0.3
  // the ray runs from 0.3 above the feet to 0.3 below, so a stair down still counts as ground.
  constexpr float kStride = 0.7f;
  const Vec3 step = Normalized(velocity) * std::max(kStride, Length(velocity) * dt), up = kUp * motor.MaxStepHeight;
  return Physics::Raycast(motor.Position() + step + up, -up, 2 * motor.MaxStepHeight).has_value();
}

}  // namespace

void WalkingState::OnEnter() {
  PlinthMovementState::OnEnter();
  m_jumpRequested = false;
  m_sinceAbleToJump = kInfinity;
  m_extraVelocity = kZero;
  // Fills in move and look at once, so that the first step doesn't use those from the last time.
  OnTick(0);
}

void WalkingState::OnTick(float) {
  // The press is used up even if it can't move, so it doesn't jump later when it can again.
  const bool jump = std::exchange(m_inputHolder->JumpPressed, false);
  m_move = CanMove ? ClampLength(MoveInput(), 1) : kZero;
  m_look = ProjectOnPlane(OrientationMethod == Facing::Movement ? Normalized(m_move) : m_inputHolder->LookForwardPlanar,
                          kUp);
  if (!jump || !CanMove) return;
  m_jumpRequested = true;
  m_sinceJumpRequested = 0;
}

void WalkingState::BeforeMotion(float) { m_blackboard->Animator.Set(IsGroundedParameter, m_motor->StableOnGround()); }

void WalkingState::UpdateRotation(Quat& rotation, float dt) {
  TurnTowards(m_look, OrientationSharpness, rotation, dt);
  ComeUpright(BonusOrientationSharpness, rotation, dt);
}

void WalkingState::UpdateVelocity(Vec3& velocity, float dt) {
  Steer(velocity, dt);

  m_jumpedThisStep = false;
  m_sinceJumpRequested += dt;
  if (m_jumpRequested && !m_jumpConsumed && (CanJumpFromGround() || m_sinceAbleToJump <= JumpPostGroundingGraceTime))
    Jump(velocity);

  // After the jump, which would otherwise cancel the upward part of the push.
  velocity += std::exchange(m_extraVelocity, kZero);
}

void WalkingState::Steer(Vec3& velocity, float dt) const {
  if (!m_motor->StableOnGround()) {
    const float gain = Smoothing(AirAccelerationSpeed, dt), fall = Weightless ? 0 : Gravity.y * dt;
    velocity += Vec3((m_move.x * MaxAirMoveSpeed - velocity.x) * gain, fall,
                     (m_move.z * MaxAirMoveSpeed - velocity.z) * gain);
    return;
  }
  const Vec3 normal = m_motor->Ground().normal;
  // Bends the velocity along the slope but keeps its length, so a change of slope costs no speed.
  velocity = m_motor->AlongSurface(velocity, normal) * Length(velocity);
  const Vec3 goal = m_motor->AlongSurface(m_move, normal) * (Length(m_move) * GroundSpeed());
  velocity += (goal - velocity) * Smoothing(GroundSharpness(), dt);
  if (StopsAtEdges && m_motor->Ground().onLedge && !HasGround(*m_motor, velocity, dt)) velocity = kZero;
}

void WalkingState::Jump(Vec3& velocity) {
  const GroundReport& ground = m_motor->Ground();
  const Vec3 up = m_motor->Up();
  m_motor->ForceUnground();
  OnJumpPerformed.Raise();
  // Replaces the upward speed and doesn't add to it: falling at 5 with a jump speed of 10, it
  // leaves at 10. On ground too steep to stand on it jumps off along the normal.
  velocity += (ground.any && !ground.stable ? ground.normal : up) * JumpUpSpeed - ProjectOn(velocity, up);
  velocity += m_move * JumpScalableForwardSpeed;
  m_jumpRequested = false;
  m_jumpConsumed = m_jumpedThisStep = true;
}

bool WalkingState::CanJumpFromGround() const {
  return AllowJumpingWhenSliding ? m_motor->Ground().any : m_motor->StableOnGround();
}

void WalkingState::AfterMotion(float dt) {
  // UpdateVelocity has already added dt, so with a grace time of 0 a request lasts for a single
  // step.
  if (m_sinceJumpRequested > JumpPreGroundingGraceTime) m_jumpRequested = false;
  if (CanJumpFromGround()) {
    // The ground may still be reported in the step of the jump itself, which must not allow
    // another one.
    if (!m_jumpedThisStep) m_jumpConsumed = false;
    m_sinceAbleToJump = 0;
  } else {
    m_sinceAbleToJump += dt;
  }
  const Vec3 velocity = m_motor->BaseVelocity();
  m_blackboard->Animator.Set(VerticalSpeedParameter, velocity.y);
  m_blackboard->Animator.Set(PlanarSpeedParameter, ShownSpeed(velocity));
}
