#pragma once

#include "engine/motion/Mover.h"
#include "engine/time/Ease.h"

// Carries whoever stands on it from one end of its way to the other and back. Switched off, it stops for good.
class MovingPlatform : public Component, public MoverController {
 public:
  Ref<Transform> m_start, m_end;
  bool m_useSelfAsStart = false;  // starts from where it stands
  bool m_useOffset = false;       // the end is this far from the start
  Vec3 m_offset{0};
  float m_moveSpeed = 3;
  float m_waitTime = 0.01f;  // at each end
  float m_startDelay = 0;
  Ease m_moveEase = Ease::OutQuad;

  void UpdateMovement(Vec3& position, Quat& rotation, float dt) override;

 protected:
  void Begin() override;
  void TurnedOff() override { m_motion.Stop(); }

 private:
  Vec3 m_goal{0};
  Quat m_rotation = kNoRotation;
  TweenHandle m_motion;
};
