#pragma once

#include "characters/moving/PlinthNormalMovementState.h"

class CupPickup;
class PunchWallController;

// Walks along the row of walls by itself, and punches whatever is in the way. At the end it takes the cup and begins
// anew.
class PunchWallState : public WalkingState {
 public:
  Ref<Transform> m_startDir, m_endDir;  // the way
  Ref<PunchWallController> m_punchWallScript;
  Ref<PlinthNormalMovementState> m_normalMovementStats;  // it is as fast as he is
  Ref<CupPickup> m_cup;
  bool AutoPunch = false;
  float m_finishCooldown = 1;  // seconds of rest after the cup

  // Whether the next wall stands right before somebody.
  static bool IsAtWall(Vec3 position);

  void OnEnter() override;
  void OnTick(float dt) override;

 protected:
  float GroundSpeed() const override { return m_normalMovementStats->MaxStableMoveSpeed; }
  float GroundSharpness() const override { return m_normalMovementStats->StableMovementSharpness; }
  float ShownSpeed(Vec3 velocity) const override { return Length(Flat(velocity)); }

 private:
  void Steer(Vec3 way, float dt);
  float m_rests = 0;  // seconds left
};

// The same without movement states, for a body that only slides along. It switches itself off at the end.
class PunchWalkMovement : public Component {
 public:
  Ref<Transform> m_startDir, m_endDir;
  Ref<PlinthNormalMovementState> m_normalMovementStats;
  Ref<CharacterMotor> Motor;
  Ref<PunchWallController> m_punchWallScript;

 protected:
  void TurnedOn() override;
  void PhysicsStep() override;

 private:
  Vec3 m_way{0};
};
