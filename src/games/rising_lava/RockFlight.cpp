#include "games/rising_lava/RockFlight.h"

#include "characters/moving/PlinthNormalMovementState.h"
#include "games/rising_lava/LavaLand.h"

using namespace lava_land;

namespace {

constexpr float kGravity = 30;
constexpr float kFromBank = 2;  // where he is let down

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

void RockFlight::Wake() { m_steers = Get<PlinthNormalMovementState>().AirAccelerationSpeed; }

void RockFlight::PhysicsStep() {
  // Else the stick would push him on, into the river.
  Get<PlinthNormalMovementState>().AirAccelerationSpeed = Slow() ? 0 : m_steers;
}

bool RockFlight::Slow() {
  constexpr float kOnRock = 1;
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
  const auto bankTowards = [&](float way) { return way < 0 ? Bank(field) - kDepth : Bank(field); };
  if (m_way == 0) {
    const float way = velocity.z < 0 ? -1.0f : 1.0f;
    const bool jumpsRiver = m_left.y < kOnRock && (bankTowards(way) - m_left.z) * way < kRunUp;
    if (jumpsRiver || !IsTooFar(motor)) return false;
    m_way = way;
  }
  const float left = std::max((bankTowards(m_way) - at.z) * m_way - kFromBank, 0.0f);
  const float most = left / std::max(SecondsInTheAir(motor), 0.02f);
  velocity.z = m_way * std::clamp(velocity.z * m_way, 0.0f, most);
  motor.SetBaseVelocity(velocity);
  return left == 0;
}
