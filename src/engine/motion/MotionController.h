#pragma once

#include "engine/maths/Maths.h"

class Collider;

// Something that a character's capsule met.
struct MotorHit {
  Collider& collider;
  Vec3 normal;  // out of the collider
  Vec3 point;
  bool stable;  // flat enough to stand on
};

// Decides how a character moves: a component that the CharacterMotor asks in every physics step, in this order.
// Override what you need; left as it is, the character stays put.
class MotionController {
 public:
  virtual ~MotionController() = default;

  virtual void BeforeMotion(float /*dt*/) {}
  virtual void GroundHit(const MotorHit& /*hit*/) {}  // the ground under the feet, if any
  virtual void AfterGrounding(float /*dt*/) {}        // the motor's Ground() is this step's from here on
  virtual void UpdateRotation(Quat& /*rotation*/, float /*dt*/) {}
  virtual void UpdateVelocity(Vec3& velocity, float /*dt*/) { velocity = kZero; }  // without that of the ground
  virtual void MovementHit(const MotorHit& /*hit*/) {}                             // floors too
  virtual void AfterMotion(float /*dt*/) {}

  // Asked on the way.
  virtual bool CollidesWith(Collider& /*collider*/) { return true; }
  virtual void JudgeHit(MotorHit& /*hit*/) {}         // may change whether it is stable
  virtual void Overlapped(Collider& /*collider*/) {}  // a solid one reached into the capsule
};
