#pragma once

#include "engine/objects/Component.h"

// Gives its object weight: it falls, bounces and rolls, with all colliders on it and below it. A kinematic one is
// moved by its transform alone and pushes the others.
class Body : public Component {
 public:
  float m_mass = 1;
  float m_bounce = 0;    // the share of the speed that comes back
  float m_friction = 0.6f;

  bool Kinematic() const { return m_kinematic; }
  void SetKinematic(bool kinematic = true);  // on: it stops
  void SetGravity(bool falls);

  Vec3 Velocity() const { return m_velocity; }
  Vec3 AngularVelocity() const { return m_angularVelocity; }  // degrees a second about each axis
  void SetVelocity(Vec3 velocity);
  void SetAngularVelocity(Vec3 velocity);

  // These do nothing to a kinematic body.
  void Push(Vec3 impulse);                        // the heavier, the less it gains
  void AddVelocityAt(Vec3 velocity, Vec3 point);  // whatever its mass; off the middle it also turns
  void Explode(float strength, Vec3 centre, float radius);  // away from the centre, less with distance
  void Spin(Vec3 impulse);                        // about its own axes

 private:
  Vec3 m_velocity{0};
  Vec3 m_angularVelocity{0};
  bool m_kinematic = false;
  bool m_falls = true;
};
