#pragma once

#include "characters/moving/G67_CharacterSpeed.h"
#include "gameplay/screen/AdSpeedBoostButton.h"

// Doubles what the player has of bought speed, for a minute.
class G67_TimedAdButton : public AdSpeedBoostButton {
 public:
  G67_TimedAdButton() { _timeDoubleSpeed = 60; }

 protected:
  void ApplyBonus() override {
    if (G67_CharacterSpeed::Instance) G67_CharacterSpeed::Instance->ActivateSpeedBoost(2);
  }
  void RemoveBonus() override {
    if (G67_CharacterSpeed::Instance) G67_CharacterSpeed::Instance->EndSpeedBoost();
  }
};
