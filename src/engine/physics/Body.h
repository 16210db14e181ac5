#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/NotCopied.h"
#include "engine/physics/MovesAsOne.h"
#include "engine/physics/SteppedPlace.h"

#include <memory>

struct RigidBody;

// Gives its object weight: it falls, bounces and rolls, with all solid colliders on it and below it. A kinematic one
// is moved by its transform alone, and pushes the others.
class Body : public Component, public MovesAsOne {
 public:
  // They may change at any time.
  float m_mass = 1;
  float m_bounce = 0;  // the share of the speed that comes back
  float m_friction = 0.6f;
  bool m_noticed = true;  // off, set before it wakes: what it touches stops it, but no hook hears of that

  bool Kinematic() const { return m_kinematic; }
  void SetKinematic(bool kinematic = true);  // on: it stops
  bool Falls() const { return m_falls; }
  void SetGravity(bool falls);

  Vec3 Velocity() const;
  Vec3 AngularVelocity() const;     // degrees a second, about the world's axes
  void SetVelocity(Vec3 velocity);  // while it is off: with which it comes back; else it does so at rest
  void SetAngularVelocity(Vec3 velocity);

  // These do nothing to a kinematic body.
  void Push(Vec3 impulse);                               // the heavier, the less speed it gains
  void AddVelocityAt(Vec3 velocity, Vec3 point);         // whatever its mass; off its middle it also turns
  void Explode(float force, Vec3 centre, float radius);  // for one step, less with distance
  void Spin(Vec3 impulse);                               // about its own axes

 protected:
  void TurnedOn() override;
  void TurnedOff() override;

 private:
  friend class Bodies;
  float Weight() const { return std::max(1e-3f, m_mass); }
  bool Takes(Vec3 velocity) const;

  bool m_kinematic = false;
  bool m_falls = true;
  Vec3 m_velocity{0};         // while the simulation doesn't know it
  Vec3 m_angularVelocity{0};  // radians
  SteppedPlace m_place;
  NotCopied<std::shared_ptr<RigidBody>> m_rigid;  // while it is simulated
};
