#pragma once

#include "characters/checkpoints/Parkour_DeathEvent.h"

// Who falls deeper than from one storey to the next is brought back: he would have to climb all of it again.
class TowerFall : public Component {
 protected:
  void PhysicsStep() override {
    constexpr float kDeadly = -18.5f;  // metres a second
    if (Get<CharacterMotor>().Velocity().y < kDeadly) Get<Parkour_DeathEvent>().Kill();
  }
};
