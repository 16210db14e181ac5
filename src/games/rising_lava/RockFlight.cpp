#include "games/rising_lava/RockFlight.h"

#include "characters/moving/PlinthNormalMovementState.h"
#include "characters/player/PlinthPlayerBrain.h"
#include "engine/time/Time.h"
#include "games/rising_lava/LavaLand.h"

using namespace lava_land;

namespace {

constexpr float kGravity = 30;
constexpr float kFromBank = 2;  // where he is let down
constexpr float kOnRock = 1;

float BankTowards(float way, int field) { return way < 0 ? Bank(field) - kDepth : Bank(field); }

float SecondsInTheAir(const CharacterMotor& motor) {
  const float rises = motor.Velocity().y;
  return (rises + std::sqrt(rises * rises + 2 * kGravity * std::max(motor.Position().y, 0.0f))) / kGravity;
}

}  // namespace

Vec3 ComesDownAt(const CharacterMotor& motor) {
  return Flat(motor.Position() + motor.Velocity() * SecondsInTheAir(motor));
}

// Also if he lets go on the way, or slides on where he lands.
bool RockFlight::IsTooFar(const CharacterMotor& motor) const {
  constexpr float kSure = 0.8f;  // of the way
  const auto isWet = [](Vec3 place) { return Ashore(place) != place; };
  const Vec3 at = motor.Position(), lands = ComesDownAt(motor);
  const Vec3 slides = lands + Vec3(0, 0, std::copysign(kFromBank, motor.Velocity().z));
  return isWet(lands) || isWet(Lerp(at, lands, kSure)) || (isWet(slides) && FieldAt(lands.z) == FieldAt(at.z));
}

void RockFlight::Wake() { Get<PlinthNormalMovementState>().OnJumpPerformed.Add(*this, &RockFlight::Leap); }

void RockFlight::PhysicsStep() {
  auto& walking = Get<PlinthNormalMovementState>();
  m_waits = walking.StateActive() && WaitsAtRiver();
  if (m_waits) Get<CharacterMotor>().SetBaseVelocity(kRight * (AskedWay().x * walking.MaxStableMoveSpeed));
  // Else the stick would push him on, into the river. What others add to these meanwhile is there afterwards.
  const auto take = [](float& setting, float& taken, bool takes) {
    setting += std::exchange(taken, 0.0f);
    if (takes) taken = std::exchange(setting, 0.0f);
  };
  take(walking.StableMovementSharpness, m_runs, m_waits);
  take(walking.AirAccelerationSpeed, m_steers, Slow());
}

// As far as with a run-up.
void RockFlight::Leap() {
  auto& walking = Get<PlinthNormalMovementState>();
  if (m_waits) walking.AddExtraVelocity(kForward * (AskedWay().z * walking.MaxAirMoveSpeed));
}

Vec3 RockFlight::AskedWay() const {
  const PlinthInputHolder& input = *Get<PlinthPlayerBrain>().m_inputHolder;
  return LookRotation(input.LookForwardPlanar) * input.Move;
}

// On the ground, where another step would end in one that he doesn't look at.
bool RockFlight::WaitsAtRiver() const {
  constexpr float kFromEdge = 0.3f;
  constexpr float kLooksThere = 0.7f;  // else the river is in the picture only when he is in it
  const auto& motor = Get<CharacterMotor>();
  const Vec3 at = motor.Position(), velocity = motor.BaseVelocity();
  const float goes = std::abs(velocity.z) > 0.1f ? velocity.z : AskedWay().z;  // also while he turns back
  const float way = goes < 0 ? -1.0f : 1.0f;
  const int field = FieldAt(at.z), first = way < 0 ? 0 : 1;  // with a river on that side
  if (!motor.Ground().any || velocity.y > 1 || at.y > kOnRock || field < first) return false;
  if (Get<PlinthPlayerBrain>().m_inputHolder->LookForwardPlanar.z * way >= kLooksThere) return false;
  return (BankTowards(way, field) - at.z) * way < kFromEdge + std::abs(velocity.z) * Time::kStep;
}

bool RockFlight::Slow() {
  constexpr float kRunUp = 4;  // before a river
  auto& motor = Get<CharacterMotor>();
  const Vec3 at = motor.Position();
  if (motor.Ground().any) {
    m_left = at;
    m_way = 0;
    return false;
  }
  const int field = FieldAt(at.z);
  if (field < 0 || Ashore(at) != at) return false;
  Vec3 velocity = motor.BaseVelocity();
  if (m_way == 0) {
    const float way = velocity.z < 0 ? -1.0f : 1.0f;
    const bool jumpsRiver = m_left.y < kOnRock && (BankTowards(way, field) - m_left.z) * way < kRunUp;
    if (jumpsRiver || !IsTooFar(motor)) return false;
    m_way = way;
  }
  const float left = std::max((BankTowards(m_way, field) - at.z) * m_way - kFromBank, 0.0f);
  const float most = left / std::max(SecondsInTheAir(motor), 0.02f);
  velocity.z = m_way * std::clamp(velocity.z * m_way, 0.0f, most);
  motor.SetBaseVelocity(velocity);
  return left == 0;
}
