/*
 * Adds the push of the running fans around a character in each physics step. Its footing decides
 * which of a fan's two flags counts.
 */
#include "gameplay/machines/FanReceive.h"

#include "characters/moving/WalkingState.h"
#include "engine/time/Time.h"

void FanReceive::PhysicsStep() {
  ForEachZone([this](const FanZone& fan) {
    auto& movement = Get<WalkingState>();
    const bool blows = Get<CharacterMotor>().StableOnGround() ? fan.affectGround : fan.affectAir;
    if (blows && movement.StateActive()) movement.AddExtraVelocity(fan.GetVelocity() * Time::kStep);
  });
}
