#pragma once

#include "characters/moving/PlinthMovementState.h"

// Running, jumping and falling: the core of both normal movement states, which differ in where their speed on the
// ground comes from. Effects add to the settings and subtract the same again, so that several can last at once.
class WalkingState : public PlinthMovementState {
 public:
  enum class Facing { Camera, Movement };

  Facing OrientationMethod = Facing::Camera;
  float OrientationSharpness = 10;
  float BonusOrientationSharpness = 10;  // with which it comes upright
  float MaxAirMoveSpeed = 15;
  float AirAccelerationSpeed = 15;
  float JumpUpSpeed = 10;
  float JumpScalableForwardSpeed = 10;  // what a jump adds ahead
  bool AllowJumpingWhenSliding = false;
  float JumpPreGroundingGraceTime = 0;   // seconds for which a jump waits for the ground
  float JumpPostGroundingGraceTime = 0;  // and for which one still works past an edge
  Vec3 Gravity{0, -30, 0};               // only its y counts
  bool Weightless = false;               // something holds it up: it feels no gravity, whatever that is
  bool CanMove = true;                   // off: whatever is asked for, it neither walks nor jumps
  bool StopsAtEdges = false;             // it leaves the ground only by a jump
  Event<> OnJumpPerformed;

  NameId PlanarSpeedParameter = "speed";
  NameId VerticalSpeedParameter = "vertical speed";
  NameId IsGroundedParameter = "grounded";

  void AddExtraVelocity(Vec3 velocity) { m_extraVelocity += velocity; }  // once, in the next step
  // For what throws it up: a jump would take the place of that speed, so the next one has to wait for the ground.
  void SpendJump() { m_jumpConsumed = true; }

  void OnEnter() override;
  void OnTick(float dt) override;
  void BeforeMotion(float dt) override;
  void UpdateRotation(Quat& rotation, float dt) override;
  void UpdateVelocity(Vec3& velocity, float dt) override;
  void AfterMotion(float dt) override;

 protected:
  virtual float GroundSpeed() const = 0;
  virtual float GroundSharpness() const = 0;
  virtual float ShownSpeed(Vec3 velocity) const = 0;

 private:
  void Steer(Vec3& velocity, float dt) const;
  void Jump(Vec3& velocity);
  bool CanJumpFromGround() const;

  Vec3 m_move{0};  // in the world; no longer than 1
  Vec3 m_look{0};  // where it turns to
  Vec3 m_extraVelocity{0};
  bool m_jumpRequested = false;
  bool m_jumpConsumed = false;  // until it is back on the ground
  bool m_jumpedThisStep = false;
  float m_sinceJumpRequested = kInfinity;
  float m_sinceAbleToJump = kInfinity;
};
