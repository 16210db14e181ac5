#pragma once

#include "characters/moving/IStateChangeSource.h"
#include "characters/moving/PlinthMovementState.h"

// Down the slide, faster and faster, and out over the ground at its foot.
class SlideDownState : public PlinthMovementState, public IStateChangeSource {
 public:
  float m_fallSpeed = 50;        // metres a second, for each second
  float m_doneSlideXOffset = 5;  // metres from where he arrives to where it is over
  Vec3 m_slideDir{0}, m_arrivePos{0};
  Event<> OnFallDone;

  bool IsDone() const { return dot(m_motor->Position() - m_arrivePos, Ahead()) >= m_doneSlideXOffset; }

  void OnEnter() override;
  void OnExit() override;
  void UpdateVelocity(Vec3& velocity, float dt) override;
  void AfterMotion(float dt) override;

 private:
  Vec3 Ahead() const { return Normalized(Flat(m_slideDir)); }

  float m_speed = 0;
  bool m_arrived = false;
};
