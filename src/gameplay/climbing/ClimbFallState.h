#pragma once

#include "characters/moving/IStateChangeSource.h"
#include "characters/moving/PlinthMovementState.h"

// Falls straight down, faster and faster, until he hits something.
class ClimbFallState : public PlinthMovementState, public IStateChangeSource {
 public:
  float m_fallSpeed = 50;  // metres a second, for each second
  bool HitGround = false;
  Event<> OnGroundHitEvent;

  void OnEnter() override;
  void OnExit() override;
  void UpdateVelocity(Vec3& velocity, float dt) override { velocity -= kUp * (m_fallSpeed * dt); }
  void MovementHit(const MotorHit& hit) override;
};
