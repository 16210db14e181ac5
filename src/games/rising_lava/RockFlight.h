#pragma once

#include "engine/motion/CharacterMotor.h"

// Where somebody who is in the air comes down on the fields, if he flies on like this.
Vec3 ComesDownAt(const CharacterMotor& motor);

// The player's. Whoever runs or jumps off a rock with all his speed would end in the next river: he is slowed in time.
// Who jumps at a bank flies as far as he can.
class RockFlight : public Component {
 protected:
  void PhysicsStep() override;

 private:
  bool m_fromRock = false, m_slowed = false;
};
