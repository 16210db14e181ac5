#pragma once

#include "characters/Visitors.h"
#include "engine/motion/CharacterMotor.h"

// A zone that does something when the player comes, once each time. It stands beside a trigger.
class MotorTriggerZone : public Visitors {
 protected:
  void Came(Collider& who) override {
    if (auto* motor = who.Find<CharacterMotor>()) OnMotorEnter(*motor);
  }
  void Went(Collider& who) override {
    if (auto* motor = who.Find<CharacterMotor>()) OnMotorExit(*motor);
  }

  virtual void OnMotorEnter(CharacterMotor& /*motor*/) { OnInteract(); }
  virtual void OnMotorExit(CharacterMotor& /*motor*/) {}
  virtual void OnInteract() {}
};
