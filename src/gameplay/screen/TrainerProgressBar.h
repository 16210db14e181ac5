#pragma once

#include "gameplay/screen/RaceBar.h"

// How far everybody is on a way with gates that leads towards -x. Whoever is before the first one waits at its foot.
class TrainerProgressBar : public RaceBar {
 public:
  Ref<Transform> m_firstGate, m_lastGate;

 protected:
  float ToProgress(Vec3 position) const override {
    const float first = m_firstGate->Position().x;
    return std::max(0.0f, first - position.x) / std::abs(m_lastGate->Position().x - first);
  }
};
