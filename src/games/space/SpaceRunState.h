#pragma once

#include "characters/moving/PlinthMovementState.h"

// The run-up: straight ahead, whatever the stick says.
class SpaceRunState : public PlinthMovementState {
 public:
  float m_runSpeed = 3;  // metres a second
  Event<> OnJumpAsked;   // by the button

  void SetRunDirection(Vec3 direction) { m_runDir = Normalized(Flat(direction)); }

  void OnEnter() override;
  void OnExit() override;
  void OnTick(float dt) override;
  void UpdateRotation(Quat& rotation, float dt) override;
  void UpdateVelocity(Vec3& velocity, float dt) override;

 private:
  Vec3 m_runDir{0};
};
