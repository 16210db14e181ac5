#include "games/rising_lava/RockFlight.h"

#include "characters/bots/PlinthBrain.h"
#include "games/rising_lava/LavaLand.h"

using namespace lava_land;

namespace {

constexpr float kGravity = 30;

float SecondsInTheAir(const CharacterMotor& motor) {
  const float rises = motor.Velocity().y;
  return (rises + std::sqrt(rises * rises + 2 * kGravity * std::max(motor.Position().y, 0.0f))) / kGravity;
}

}  // namespace

Vec3 ComesDownAt(const CharacterMotor& motor) {
  return Flat(motor.Position() + motor.Velocity() * SecondsInTheAir(motor));
}

void RockFlight::PhysicsStep() {
  constexpr float kOnRock = 1, kFromBank = 1.5f;
  constexpr float kSure = 0.8f;  // of the way: he may let go, or brake
  auto& motor = Get<CharacterMotor>();
  const Vec3 at = motor.Position();
  if (motor.Ground().any) {
    m_fromRock = at.y > kOnRock;
    m_slowed = false;
    return;
  }
  const int field = FieldAt(at.z);
  if (!m_fromRock || field < 0 || Ashore(at) != at) return;
  const Vec3 lands = ComesDownAt(motor), shorter = Lerp(at, lands, kSure);
  m_slowed |= Ashore(lands) != lands || Ashore(shorter) != shorter;
  if (!m_slowed) return;
  // Until he is down: else the stick would push him on.
  Vec3 velocity = motor.BaseVelocity();
  const float bank = velocity.z < 0 ? Bank(field) - kDepth + kFromBank : Bank(field) - kFromBank;
  velocity.z = (bank - at.z) / std::max(SecondsInTheAir(motor), 0.02f);
  motor.SetBaseVelocity(velocity);
  Get<PlinthBrain>().m_inputHolder->Move = kZero;
}
