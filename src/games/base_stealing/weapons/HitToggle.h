#pragma once

#include "games/base_stealing/weapons/HitTarget.h"

// Hears of the hits that its character takes.
class HitToggle : public Component {
 public:
  bool m_staysRegistered = true;  // off: hears of the next one only

  virtual void OnHit(const PlayerHitInfo& info) = 0;
};
