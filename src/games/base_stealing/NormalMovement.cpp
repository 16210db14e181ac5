/*
 * Adds running, crouching, air jumps, drops through floors and effect multipliers to the base
 * walking state. OnTick takes the jump presses it handles before the base sees them,
 * UpdateVelocity lends the base adjusted numbers for one step, and AfterGrounding refills the air
 * jumps and remembers the speed for the air. OnJumpPerformed starts the time in which CutJumpShort
 * may act.
 */
#include "games/base_stealing/NormalMovement.h"

#include "games/base_stealing/houses/HouseGate.h"

namespace {

// Another value for one step. What others add meanwhile stays.
class ForNow {
 public:
  // If 10 is lent as 4, m_more is -6. Should an effect add 2 meanwhile, the end gives 6 + 6 = 12;
  // writing back the old 10 would lose it.
  ForNow(float& value, float now) : m_value(value), m_more(now - value) { m_value += m_more; }
  ~ForNow() { m_value -= m_more; }
  ForNow(const ForNow&) = delete;

 private:
  float& m_value;
  float m_more;
};

}  // namespace

void NormalMovement::Wake() {
  OnJumpPerformed.Add(*this, [this] {
    m_jumpCanBeCut = m_cancelJumpOnRelease;
    m_sinceJump = 0;
  });
}

void NormalMovement::OnEnter() {
  m_materials = Find<MaterialController>();
  m_airSpeed = std::max(Length(Flat(m_motor->BaseVelocity())), GroundSpeed());
  m_jumpCanBeCut = false;
  PlinthNormalMovementState::OnEnter();
}

void NormalMovement::OnTick(float dt) {
  bool& jump = m_inputHolder->JumpPressed;
  // The press is used up even when JumpDown refuses, so the base state doesn't turn it into a jump
  // upwards.
  if (jump && Crouches()) {
    jump = false;
    JumpDown();
  } else if (jump && !m_motor->Ground().any && m_sinceGround > JumpPostGroundingGraceTime && m_airJumpsLeft > 0) {
    jump = false;
    JumpInAir();
  }
  const Vec3 asked = m_inputHolder->Move;
  // The input holder is shared, so the turned input is lent to the base tick only and put back
  // after it.
  m_inputHolder->Move *= m_invert;
  PlinthNormalMovementState::OnTick(dt);
  m_inputHolder->Move = asked;
}

void NormalMovement::OnExit() {
  PlinthNormalMovementState::OnExit();
  m_reducedFor = 0;
}

void NormalMovement::AfterGrounding(float dt) {
  PlinthNormalMovementState::AfterGrounding(dt);
  if (m_reducedFor > 0 && (m_sinceReduced += dt) >= m_reducedFor) m_reducedFor = 0;
  m_sinceGround = m_motor->StableOnGround() ? 0 : m_sinceGround + dt;
  if (!m_motor->StableOnGround()) return;
  m_airJumpsLeft = m_availableNotGroundedJumps;
  m_airSpeed = std::max(Length(Flat(m_motor->BaseVelocity())), GroundSpeed());
}

// --- How fast ---

float NormalMovement::GroundSpeed() const {
  float speed = MaxStableMoveSpeed;
  // Crouching comes before running, and running replaces the walking speed: 9, times 0.65 for a
  // carrier, is 5.85 on plain ground.
  if (Crouches())
    speed *= m_crouchSpeedMultiplier;
  else if (m_canRun && RunHeld)
    speed = m_boostSpeedLimit;
  if (m_materials)
    speed *= m_materials->Ground(&WalkingMaterial::m_speed) * m_materials->Around(&WalkingMaterial::m_speed);
  return speed * m_currentSpeedMultiplier;
}

float NormalMovement::GroundSharpness() const {
  const float sharpness = StableMovementSharpness * m_accelerationMultiplier;
  if (!m_materials) return sharpness;
  return sharpness * m_materials->Ground(&WalkingMaterial::m_acceleration) *
         m_materials->Around(&WalkingMaterial::m_acceleration);
}

float NormalMovement::AirSharpness() const {
  float sharpness = AirAccelerationSpeed * m_accelerationMultiplier * m_ungroundedDeaccelerationMultiplier;
  if (m_materials) sharpness *= m_materials->Around(&WalkingMaterial::m_acceleration);
  // Control grows with time: after 0.1 of 0.5 seconds a fifth of it is back. AfterGrounding sets
  // m_reducedFor to 0 at the end.
  return m_reducedFor > 0 ? sharpness * m_sinceReduced / m_reducedFor : sharpness;
}

float NormalMovement::GravityFor(float upwards) const {
  if (!m_useGravity) return 0;
  const bool rises = upwards >= 0;
  // An effect of -0.5 through AddGravityMultiplier lowers both factors, which leaves half the
  // gravity in a fall and a quarter in a rise.
  float gravity = Gravity.y * m_gravityMul * (rises ? m_gravityAscending : 1);
  if (m_materials)
    gravity *=
        m_materials->Around(rises ? &WalkingMaterial::m_gravityAscending : &WalkingMaterial::m_gravityDescending);
  return gravity;
}

void NormalMovement::ReduceAirControl(float seconds) {
  m_reducedFor = seconds;
  m_sinceReduced = 0;
}

// --- Jumps ---

void NormalMovement::JumpInAir() {
  --m_airJumpsLeft;
  const Vec3 velocity = m_motor->BaseVelocity();
  // The upward speed is replaced, not added to, so a fast fall takes nothing from the jump.
  m_motor->SetBaseVelocity({velocity.x, JumpUpSpeed * m_jumpMultiplier, velocity.z});
  OnJumpPerformed.Raise();
}

void NormalMovement::JumpDown() {
  const Collider* ground = m_motor->Ground().collider.Get();
  if (!m_canJumpDown || !m_motor->StableOnGround() || !ground || !ground->HasTag(kOneWayFloor)) return;
  m_motor->ForceUnground();
  // By default 0.05 + 0.1 puts him 0.15 lower, more than the 0.05 that CollidesWith allows, so the
  // floor lets him through.
  m_motor->SetPosition(m_motor->Position() - kUp * (m_jumpDownDistance + 0.1f), Drawn::Smoothly);
  m_motor->AddBaseVelocity(-kUp * m_jumpDownVerticalVelocity);
}

void NormalMovement::UpdateVelocity(Vec3& velocity, float dt) {
  {
    // Each value is worked out before its own field changes. The braces end the loan before
    // CutJumpShort runs.
    const ForNow speed(MaxAirMoveSpeed, m_airSpeed), sharpness(AirAccelerationSpeed, AirSharpness()),
        jump(JumpUpSpeed, JumpUpSpeed * m_jumpMultiplier), gravity(Gravity.y, GravityFor(velocity.y));
    PlinthNormalMovementState::UpdateVelocity(velocity, dt);
  }
  CutJumpShort(velocity, dt);
}

void NormalMovement::CutJumpShort(Vec3& velocity, float dt) {
  if (!m_jumpCanBeCut) return;
  m_sinceJump += dt;
  // With the default times, a button released at 0.05 seconds still waits for 0.1; then a speed of
  // 8 becomes 4, once. From 0.3 on, or in a fall, nothing is cut.
  if (m_sinceJump >= m_cancelJumpMaxTime || velocity.y < 0) {
    m_jumpCanBeCut = false;
  } else if (!JumpHeld && m_sinceJump >= m_cancelJumpMinTime) {
    velocity.y *= m_cancelJumpMultiplier;
    m_jumpCanBeCut = false;
  }
}

bool NormalMovement::CollidesWith(Collider& collider) {
  constexpr float kSole = 0.05f;
  if (collider.HasTag(kOneWayFloor) && m_motor->Position().y < collider.WorldBounds().max.y - kSole) return false;
  if (const auto* gate = collider.HasTag(kGateTag) ? collider.Find<HouseGate>() : nullptr;
      gate && gate->IsOpenTo(*m_motor))
    return false;
  return PlinthNormalMovementState::CollidesWith(collider);
}
