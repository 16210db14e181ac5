/*
 * Shows the ring particle of the current level and hides the one before it.
 */
#include "gameplay/using/AdUnlockZone.h"

void AdUnlockZone::SetRingLevel(int level) {
  const auto show = [this](int ring, bool shown) {
    if (ring >= 0 && ring < static_cast<int>(m_ringParticles.size())) m_ringParticles[ring]->SetActive(shown);
  };
  // Hiding comes first, so that setting the same level again leaves its ring shown.
  show(std::exchange(m_ringLevel, level), false);
  show(level, true);
}
