#pragma once

#include "gameplay/climbing/TiringClimbState.h"

// Climbs a slide, the wrong way: whoever is tired stays tired until he slides.
class SlideClimbState : public TiringClimbState {
 public:
  SlideClimbState();

  Vec3 m_climbDir{0}, m_topPos{0};
  float m_bottomPos = 0;  // the height

  void SetLane(float multiplier);  // times his speed, and what his arms can do
  // Whether he has come to the end; then he is beyond it at once.
  bool LeavesAtTop();
  bool LeavesAtFoot();

  void OnEnter() override;
  void OnExit() override;
  void UpdateVelocity(Vec3& velocity, float dt) override { velocity = m_climbDir * Climb(dt); }
  void UpdateRotation(Quat& rotation, float dt) override;

 private:
  float m_lane = 1;
};
