#pragma once

#include "games/tower_climb/TowerWorm.h"

// On a climber: whether he has noticed the worm. Each sees as far, and is as quick, as chance will have it.
class TowerBotPerception : public Component {
 public:
  float BaseDetectRange = 8, RangeVariance = 2;  // metres
  float FleeThreshold = 0.6f;                    // shares of the range: so near alarms him,
  float CalmThreshold = 1.2f;                    // and so far calms him again
  float BaseReactionTime = 0.3f, ReactionTimeVariance = 0.4f;

  void RandomizeTraits();
  float DetectRange() const { return m_detectRange; }
  TowerWorm* Worm() const { return m_worm.Get(); }  // none within his range
  bool IsAlerted() const { return m_alerted; }
  bool IsThreatened() const { return m_worm && m_worm->Threatens(Position()); }

 protected:
  void Wake() override { RandomizeTraits(); }
  void Frame() override;

 private:
  Ref<TowerWorm> m_worm;
  bool m_alerted = false;
  float m_detectRange = 0;
  float m_reactionTimer = 0, m_reactionTime = 0;
};
