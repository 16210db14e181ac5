#pragma once

#include "characters/moving/G67_CharacterSpeed.h"
#include "collections/rebirth/RebirthRequirement.h"

// A rebirth for speed, which begins anew with it.
class SpeedRebirthRequirement : public RebirthRequirement {
 public:
  Ref<G67_CharacterSpeed> m_speedComponent;  // none: the player's
  int m_requiredSpeedDiff = 40;              // for the first
  Event<> OnSpeedSpent;                      // for the shop that has sold it, and keeps how much

  void ApplyRebirth(int rebirth) override;
  std::string WhatGoes() const override { return "your speed"; }

 protected:
  double Have() const override;
  double Need(int rebirth) const override { return m_requiredSpeedDiff + 10.0 * rebirth; }
  void Write(Text& text) const override;

 private:
  G67_CharacterSpeed* Speed() const;
};
