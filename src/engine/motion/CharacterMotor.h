#pragma once

#include "engine/events/Event.h"
#include "engine/motion/MotionController.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/MovesAsOne.h"
#include "engine/physics/SteppedPlace.h"

class Obstacles;
struct Probe;

// What is under a character's feet.
struct GroundReport {
  bool any = false;
  bool stable = false;   // it can be stood on
  bool onLedge = false;  // where the character goes, there will be none
  Vec3 normal = kUp;
  Ref<Collider> collider;
};

enum class Drawn { AtOnce, Smoothly };

// Moves a character's capsule through the scene in the physics step, as its controller wants: it slides along walls,
// climbs steps and slopes, is carried by what it stands on and pushed by what moves into it. Between steps its
// transform is drawn on the way; this component's own Position and Rotation are those of the last step.
//
// Disabled, it stays where it is and keeps its velocity, and its object is free to be moved. Writing the transform
// of an enabled one moves it there too.
class CharacterMotor : public Component, public MovesAsOne {
 public:
  float MaxStableSlopeAngle = 60;  // the steepest ground that it can stand on
  float MaxStepHeight = 0.4f;
  bool m_holdsGround = true;  // off: it isn't kept on the ground; the report goes on

  void SetController(MotionController* controller) { m_controller = controller; }

  // --- Place; also from the controller's callbacks and while disabled ---
  Vec3 Position() const;  // of the feet
  Quat Rotation() const;
  Vec3 Forward() const { return Rotation() * kForward; }
  Vec3 Right() const { return Rotation() * kRight; }
  Vec3 Up() const { return Rotation() * kUp; }
  void SetPosition(Vec3 position, Drawn drawn = Drawn::AtOnce) { Place(position, Rotation(), drawn); }
  void SetRotation(Quat rotation, Drawn drawn = Drawn::AtOnce) { Place(Position(), rotation, drawn); }
  void Place(Vec3 position, Quat rotation, Drawn drawn = Drawn::AtOnce);
  void Move(Vec3 displacement) { m_extraMove += displacement; }  // in the next step, colliding

  // --- Velocity ---
  // What its controller asked for, also while a wall is in the way.
  Vec3 BaseVelocity() const { return m_velocity; }
  void SetBaseVelocity(Vec3 velocity) { m_velocity = velocity; }
  void AddBaseVelocity(Vec3 velocity) { m_velocity += velocity; }
  Vec3 Velocity() const { return m_velocity + m_groundVelocity; }  // with that of the ground it stands on

  // --- Ground and walls ---
  const GroundReport& Ground() const { return m_ground; }
  bool StableOnGround() const { return m_ground.stable; }
  // True when it lands.
  Event<bool> OnGroundedChanged;
  void ForceUnground(float seconds = 0.1f) { m_ungrounded = std::max(m_ungrounded, seconds); }  // to jump
  // The direction, turned into the surface about the character's up. Zero for one along the normal.
  Vec3 AlongSurface(Vec3 direction, Vec3 normal) const;
  bool Walled() const { return m_walled; }  // the last step met a wall
  void ClearWalled() { m_walled = false; }

  // --- Capsule: a collider of its own on the same object, switched apart from the motor ---
  CapsuleCollider& Capsule();
  void SetCapsule(float radius, float height, float centreHeight);
  bool HasRoomFor(float radius, float height, float centreHeight);  // to stand up
  // From the position to the capsule's top.
  Vec3 ToTop();

 protected:
  void Wake() override;
  void TurnedOn() override;
  void TurnedOff() override;

 private:
  friend class Motion;
  void Step(Obstacles& around, float dt);
  void RideAlong(Obstacles& around, float dt);
  void GetOutOfTheWay(Obstacles& around);
  void FindGround(Obstacles& around, float dt);
  void ProbeGround(Obstacles& around, float depth, float dt);
  void Travel(Obstacles& around, Vec3 motion);
  bool ClimbStep(Obstacles& around, Vec3& motion);
  void Slide(Obstacles& around, Vec3 motion, const Placed* without = nullptr);

  MotionController& Controller() const;
  bool Counts(const Placed& placed) const;
  bool IsStable(Vec3 normal) const;
  Vec3 Deflected(Vec3 motion, const MotorHit& hit) const;
  void LoseSpeed(const MotorHit& hit);
  void Shove(const MotorHit& hit) const;
  Probe Figure() const;  // its capsule, where it stands now

  Ref<MotionController> m_controller;
  Ref<CapsuleCollider> m_capsule;
  SteppedPlace m_place;
  Vec3 m_velocity{0};
  Vec3 m_groundVelocity{0};
  Vec3 m_extraMove{0};
  GroundReport m_ground;
  float m_ungrounded = 0;  // seconds left
  bool m_walled = false;
};
