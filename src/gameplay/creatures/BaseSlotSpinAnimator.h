#pragma once

#include "gameplay/creatures/Brainrot_BaseManager.h"

// Beside a base: whoever stands on its slots turns a little now and then, each in his own time.
class BaseSlotSpinAnimator : public Component {
 public:
  std::vector<float> m_turns{35, -70, 35};  // degrees, one after another
  float m_secondsEach = 0.5f;
  float m_rest = 3;

 protected:
  void Wake() override;
};
