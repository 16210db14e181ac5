#pragma once

#include "engine/motion/Mover.h"
#include "engine/time/Ease.h"

// Turns step by step, with whoever stands on it. Switched off, it stops for good.
class RotatingPlatform : public Component, public MoverController {
 public:
  Vec3 m_rotateAround = kUp;  // in its own frame
  float m_rotateAngle = 90;   // degrees a step
  float m_rotateTime = 3;     // seconds a step
  float m_startDelay = 0;     // between two steps
  Ease m_rotateEase = Ease::Linear;

  void UpdateMovement(Vec3& position, Quat& rotation, float dt) override;

 protected:
  void Begin() override;
  void TurnedOff() override { m_motion.Stop(); }

 private:
  Vec3 m_position{0};
  Quat m_goal = kNoRotation;
  TweenHandle m_motion;
};
