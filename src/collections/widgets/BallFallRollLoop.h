#pragma once

#include "engine/objects/Object.h"
#include "engine/time/Ease.h"

// A ball that falls, rolls away, and falls again.
class BallFallRollLoop : public Component {
 public:
  Ref<Transform> m_targetTransform;                                 // the ball, below its object
  float m_fallDuration = 0.6f, m_rollDuration = 1.5f, m_delay = 1;  // seconds
  Ease m_fallEase = Ease::InQuad, m_rollEase = Ease::Linear, m_spinEase = Ease::Linear;
  float m_fallDistance = 3, m_ballRadius = 0.5f;
  Vec3 m_rollDiff{0, 0, 6};
  float m_spins = 2;
  bool PlayOnStart = true;

  void Play();

 protected:
  void TurnedOn() override {
    if (PlayOnStart) Play();
  }
  void TurnedOff() override { m_sequence.Stop(); }

 private:
  TweenHandle m_sequence;
};
