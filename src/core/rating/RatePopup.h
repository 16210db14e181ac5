#pragma once

#include "ui/popups/BasePopup.h"

// Asks whether the player likes the game, and if so, for a rating.
class RatePopup : public BasePopup {
 public:
  Ref<ButtonEffectLogic> buttonNo, buttonYes;

  void Build();

 protected:
  void Begin() override;
  void TurnedOn() override;
  void TurnedOff() override;
};
