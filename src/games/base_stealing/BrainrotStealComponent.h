#pragma once

#include "games/base_stealing/HitToggle.h"

// Carries what its character has stolen. Enabled while it does.
class BrainrotStealComponent : public HitToggle {
 public:
  void BeginCarry();
  void DropStolen();
  void OnHit(const PlayerHitInfo&) override { DropStolen(); }
};
