#pragma once

#include "characters/moving/PlinthNormalMovementState.h"
#include "games/base_stealing/MaterialController.h"

inline const Tag kOneWayFloor("one way");  // is jumped through from below; who crouches on it jumps down

// Walking for the characters that fight for bases: they also run, jump again in the air, and can be hindered and
// helped in many ways at once.
class NormalMovement : public PlinthNormalMovementState {
 public:
  // Effects add to these and subtract the same again.
  float m_currentSpeedMultiplier = 1;
  float m_accelerationMultiplier = 1;
  float m_gravityMul = 1;
  float m_gravityAscending = 1;
  float m_jumpMultiplier = 1;
  float m_ungroundedDeaccelerationMultiplier = 1;  // 0: who was thrown flies on until he lands
  float m_invert = 1;                              // -1: goes the other way

  bool RunHeld = false, JumpHeld = false;  // the buttons
  bool m_canRun = false;
  float m_boostSpeedLimit = 9;  // while it runs
  float m_crouchSpeedMultiplier = 0.5f;
  int m_availableNotGroundedJumps = 0;  // in the air, before it has to land
  bool m_cancelJumpOnRelease = false;   // a short press is a low jump
  float m_cancelJumpMultiplier = 0.5f;
  float m_cancelJumpMinTime = 0.1f, m_cancelJumpMaxTime = 0.3f;  // seconds after the start
  bool m_canJumpDown = true;
  float m_jumpDownDistance = 0.05f;
  float m_jumpDownVerticalVelocity = 0.5f;

  void SetUseGravity(bool falls) { m_useGravity = falls; }
  void ReduceAirControl(float seconds = 0.5f);  // it comes back little by little

  void OnEnter() override;
  void OnTick(float dt) override;
  void OnExit() override;
  void AfterGrounding(float dt) override;
  void UpdateVelocity(Vec3& velocity, float dt) override;
  bool CollidesWith(Collider& collider) override;

 protected:
  void Wake() override;
  float GroundSpeed() const override;
  float GroundSharpness() const override;

 private:
  bool Crouches() const { return m_inputHolder->CrouchHeld; }
  float AirSharpness() const;
  float GravityFor(float upwards) const;  // for somebody who rises or falls
  void JumpInAir();
  void JumpDown();
  void CutJumpShort(Vec3& velocity, float dt);

  Ref<MaterialController> m_materials;  // may be missing
  bool m_useGravity = true;
  float m_airSpeed = 6;  // what it took off with, if that was more than it walks
  float m_sinceGround = 0;
  int m_airJumpsLeft = 0;
  bool m_jumpCanBeCut = false;
  float m_sinceJump = 0;
  float m_sinceReduced = 0;  // seconds of reduced air control
  float m_reducedFor = 0;    // 0: it has all
};
