#pragma once

#include "engine/motion/CharacterMotor.h"
#include "engine/scenes/Scene.h"

#include <vector>

// A zone that notices the player's character, once each time he comes. It stands beside a trigger.
class MotorTriggerZone : public Component {
 protected:
  void TriggerEntered(Collider& other) override;
  void TriggerLeft(Collider& other) override;
  void TurnedOff() override { m_insideMotors.clear(); }

  virtual void OnMotorEnter(CharacterMotor& /*motor*/) { OnInteract(); }
  virtual void OnMotorExit(CharacterMotor& /*motor*/) {}
  virtual void OnInteract() {}

  std::vector<Ref<CharacterMotor>> m_insideMotors;
};
