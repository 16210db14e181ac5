/*
 * Lifts a walking character inside a fan's zone and lets it bob near the hover height. Each frame
 * finds the zone anew, fixes the height on entry, switches gravity, and then steers only the
 * vertical velocity.
 */
#include "gameplay/BigFanReceive.h"

#include "characters/WalkingState.h"
#include "engine/time/Time.h"

namespace {
constexpr float kNearTarget = 0.25f;
}

void BigFanReceive::Frame() {
  const bool wasInside = static_cast<bool>(currentFan);
  currentFan = nullptr;
  ForEachZone([this](const BigFanLiftZone& fan) { currentFan = fan; });
  // Measured from where the character came in: entering at 2 with a hoverHeight of 3 aims at 5.
  if (currentFan && !wasInside) hoverTargetY = Get<CharacterMotor>().Position().y + currentFan->hoverHeight;
  SetFloating(currentFan && Get<WalkingState>().StateActive());
  if (m_floating) Float(*currentFan);
}

void BigFanReceive::Float(const BigFanLiftZone& fan) const {
  auto& motor = Get<CharacterMotor>();
  Vec3 velocity = motor.BaseVelocity();
  if (hoverTargetY - motor.Position().y > kNearTarget) {
    velocity.y = fan.liftSpeed;
  } else {
    const float bob = fan.oscillation * std::sin(fan.oscillationSpeed * static_cast<float>(Time::Now()));
    // Closes a share of the gap: damping 5 over 0.02 seconds takes a tenth. The clamp keeps a long
    // frame from overshooting.
    velocity.y += (bob - velocity.y) * Clamp01(fan.hoverDamping * Time::Delta());
  }
  motor.SetBaseVelocity(velocity);
  motor.ForceUnground();
}

// Takes away the gravity that it finds, and gives back as much: others may change it meanwhile.
void BigFanReceive::SetFloating(bool floating) {
  // Acts on a change only; a second pass while floating would overwrite m_lostGravity with what is
  // left.
  if (std::exchange(m_floating, floating) == floating) return;
  float& gravity = Get<WalkingState>().Gravity.y;
  if (floating) m_lostGravity = gravity;
  gravity += floating ? -m_lostGravity : m_lostGravity;
}
