#pragma once

#include "characters/moving/PlinthMovementState.h"

// Lets go: away from what he has climbed, and down.
class ClimbJumpState : public PlinthMovementState {
 public:
  float m_jumpUpSpeed = 3;                      // metres a second
  float m_jumpOutSpeed = 10, m_fallSpeed = 30;  // more in each second
  float m_turnSpeed = 15;

  void OnEnter() override;
  void UpdateVelocity(Vec3& velocity, float dt) override {
    velocity += (m_direction * m_jumpOutSpeed - kUp * m_fallSpeed) * dt;
  }
  void UpdateRotation(Quat& rotation, float dt) override { TurnTowards(m_direction, m_turnSpeed, rotation, dt); }

 private:
  Vec3 m_direction{0};
};
