#pragma once

#include "characters/moving/IStateChangeSource.h"
#include "characters/moving/PlinthMovementState.h"

// Sits in a cannon until it fires, and flies home in a high arc.
class CannonLaunchState : public PlinthMovementState, public IStateChangeSource {
 public:
  Vec3 m_destination{-12.86f, 5, 2.53f};
  Ref<Transform> m_cannonPos;  // where he sits; its forward is the aim
  float m_moveTime = 50;       // seconds for the whole arc
  float m_height = 30;         // of the arc, above the straight line
  Ref<Transform> m_graphics;   // his figure, which turns along the way
  bool CannonIn = false;       // he is to be in it; over shortly before he lands
  bool IsShot = false;

  void Shoot() { IsShot = true; }

  void OnEnter() override;
  void OnTick(float /*dt*/) override {}
  void OnExit() override;
  void UpdateRotation(Quat& rotation, float dt) override;
  void UpdateVelocity(Vec3& velocity, float dt) override;

 private:
  Vec3 m_point{0};
  float m_elapsed = 0;
};
