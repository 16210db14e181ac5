/*
 * Lifts a character to a height above where it entered a fan, then lets it bob there. Frame looks
 * up the fan anew each time, and Float steers the motor while walking is the active state.
 */
#include "gameplay/machines/BigFanReceive.h"

#include "characters/moving/WalkingState.h"
#include "engine/time/Time.h"

namespace {
constexpr float kNearTarget = 0.25f;
}

void BigFanReceive::Frame() {
  const bool wasInside = static_cast<bool>(currentFan);
  currentFan = nullptr;
  ForEachZone([this](const BigFanLiftZone& fan) { currentFan = fan; });
  // Only on entering, or the target would rise with him: from 2, a hoverHeight of 8 keeps it at
  // 10.
  if (currentFan && !wasInside) hoverTargetY = Get<CharacterMotor>().Position().y + currentFan->hoverHeight;
  auto& walking = Get<WalkingState>();
  walking.Weightless = currentFan && walking.StateActive();
  if (walking.Weightless) Float(*currentFan);
}

void BigFanReceive::TurnedOff() {
  ZoneReceiver::TurnedOff();
  Get<WalkingState>().Weightless = false;
}

void BigFanReceive::Float(const BigFanLiftZone& fan) const {
  auto& motor = Get<CharacterMotor>();
  Vec3 velocity = motor.BaseVelocity();
  if (hoverTargetY - motor.Position().y > kNearTarget) {
    velocity.y = fan.liftSpeed;
  } else {
    const float bob = fan.oscillation * std::sin(fan.oscillationSpeed * static_cast<float>(Time::Now()));
    // Closes part of the gap: damping 10 over 0.02 s gives a fifth. The clamp prevents
    // overshooting in long frames.
    velocity.y += (bob - velocity.y) * Clamp01(fan.hoverDamping * Time::Delta());
  }
  motor.SetBaseVelocity(velocity);
  motor.ForceUnground();
}
