/*
 * In a physics step, looks for a belt on the collider underfoot and, if it runs and the character
 * is in its walking state, adds the belt's velocity times the step.
 */
#pragma once

#include "characters/moving/WalkingState.h"
#include "engine/time/Time.h"
#include "gameplay/machines/ConveyorBelt.h"

// Lets belts carry a character while it walks.
class ConveyorReceive : public Component {
 protected:
  void PhysicsStep() override {
    const GroundReport& ground = Get<CharacterMotor>().Ground();
    auto& walking = Get<WalkingState>();
    if (!ground.any || !ground.collider || !walking.StateActive()) return;
    if (const auto* belt = ground.collider->Find<ConveyorBelt>(); belt && belt->Running())
      walking.AddExtraVelocity(belt->GetVelocity() * Time::kStep);
  }
};
