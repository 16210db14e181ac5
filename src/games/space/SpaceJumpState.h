#pragma once

#include "characters/moving/IStateChangeSource.h"
#include "characters/moving/PlinthMovementState.h"

// Off the edge, and then straight up, for as long as his strength carries him.
class SpaceJumpState : public PlinthMovementState, public IStateChangeSource {
 public:
  static constexpr float kFliesAhead = 15;  // metres

  float m_jumpUpSpeed = 3;  // metres a second
  float m_gravity = -10;

  void OnEnter() override;
  void OnExit() override;
  void UpdateVelocity(Vec3& velocity, float dt) override;
  bool HasLanded() const { return m_landed; }  // before he could fall, on something high
  void MovementHit(const MotorHit& hit) override;

 private:
  float m_flownAhead = 0;
  bool m_landed = false;
};
