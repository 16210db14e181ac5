#pragma once

#include "games/base_stealing/HitToggle.h"

// Carries what its character has stolen, slowly and with both hands, until it is hit.
class BrainrotStealComponent : public HitToggle {
 public:
  bool Carries() const { return m_carries; }
  void BeginCarry();
  void DropStolen();

  void OnHit(const PlayerHitInfo&) override { DropStolen(); }

 private:
  void SetBurdened(bool burdened);

  bool m_carries = false;
};
