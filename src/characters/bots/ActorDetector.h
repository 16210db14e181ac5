#pragma once

#include "engine/motion/CharacterMotor.h"

// On a trigger: notices characters, and nothing else.
class ActorDetector : public Component {
 protected:
  virtual void ActorEntered(CharacterMotor& /*actor*/) {}
  virtual void ActorLeft(CharacterMotor& /*actor*/) {}

  void TriggerEntered(Collider& other) override {
    if (auto* actor = other.Find<CharacterMotor>()) ActorEntered(*actor);
  }
  void TriggerLeft(Collider& other) override {
    if (auto* actor = other.Find<CharacterMotor>()) ActorLeft(*actor);
  }
};
