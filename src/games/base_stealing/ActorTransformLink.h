#pragma once

#include "engine/motion/CharacterMotor.h"

// Lies on the ground as its character stands on it.
class ActorTransformLink : public Component {
 public:
  Ref<CharacterMotor> m_actor;

 protected:
  void PhysicsStep() override {
    if (m_actor->Ground().any) transform().SetForward(-m_actor->Ground().normal);
  }
};
