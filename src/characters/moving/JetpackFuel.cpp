/*
 * Drains the fuel while the jetpack flies, refills it after landing, and sets canJetpack from what
 * is left. The jetpack's own start and end events switch the draining on and off.
 */
#include "characters/moving/JetpackFuel.h"

#include "engine/time/Time.h"

namespace {
constexpr float kReserve = 0.5f;  // with which it doesn't take off
}

void JetpackFuel::Wake() {
  if (!jetpackState) jetpackState = Find<JetpackState>();
  currentFuel = maxFuel;
  if (!jetpackState) return;
  jetpackState->onStarted.Add(*this, [this] { fuelState = FuelState::DRAINING; });
  jetpackState->onEnded.Add(*this, [this] { fuelState = Grounded() ? FuelState::CHARGING : FuelState::NONE; });
}

bool JetpackFuel::Grounded() const { return Get<CharacterMotor>().StableOnGround(); }

void JetpackFuel::Frame() {
  // A flight that ended in the air charges only from the landing on.
  if (fuelState == FuelState::NONE && Grounded()) fuelState = FuelState::CHARGING;
  if (fuelState == FuelState::DRAINING) currentFuel -= consumeRate * Time::Delta();
  if (fuelState == FuelState::CHARGING) currentFuel += rechargeRate * Time::Delta();
  currentFuel = std::clamp(currentFuel, 0.0f, maxFuel);
  // A full tank of 8 at 1 a second thus lasts 7.5 seconds.
  if (jetpackState) jetpackState->canJetpack = currentFuel > kReserve;
}
