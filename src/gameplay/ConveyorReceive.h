/*
 * Hands the velocity of the belt underfoot to the walking state in every physics step.
 */
#pragma once

#include "characters/WalkingState.h"
#include "engine/time/Time.h"
#include "gameplay/ConveyorBelt.h"

// Lets belts carry a character.
class ConveyorReceive : public Component {
 protected:
  void PhysicsStep() override {
    const GroundReport& ground = Get<CharacterMotor>().Ground();
    if (!ground.any || !ground.collider) return;
    // Scaled to one step: a belt at speed 2 adds 0.04 in a step of 0.02 seconds.
    if (const auto* belt = ground.collider->Find<ConveyorBelt>())
      Get<WalkingState>().AddExtraVelocity(belt->GetVelocity() * Time::kStep);
  }
};
