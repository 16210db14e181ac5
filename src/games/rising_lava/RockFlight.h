#pragma once

#include "engine/motion/CharacterMotor.h"

// Where somebody who is in the air comes down on the fields, if he flies on like this.
Vec3 ComesDownAt(const CharacterMotor& motor);

// The player's. Whoever runs or jumps over a field with all his speed would end in the next river: he is slowed in
// time, and never pushed. Who jumps at a river from its bank is let go, until he is over the next field. Who runs to
// one while he looks elsewhere would see it too late: he waits at its bank until he jumps.
class RockFlight : public Component {
 protected:
  void Wake() override;
  void PhysicsStep() override;

 private:
  void Leap();
  bool Slow();  // true where he is to go no further
  bool IsTooFar(const CharacterMotor& motor) const;
  bool WaitsAtRiver() const;
  Vec3 AskedWay() const;  // by his stick

  Vec3 m_left{0};   // the last ground
  float m_way = 0;  // along z, of who is slowed; 0: nobody is
  bool m_waits = false;
  float m_runs = 0, m_steers = 0;  // what is taken from how fast he gains speed: on the ground, and in the air
};
