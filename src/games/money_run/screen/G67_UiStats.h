/*
 * Declares the popup for the player's five stats, redrawn on opening and on reward or rebirth
 * events.
 */
#pragma once

#include "games/money_run/screen/BankPopup.h"

// What the player has become.
class G67_UiStats : public BankPopup {
 public:
  Ref<Text> _dollarWinning, _rebirth, _doubleRebirth, _maxHealth, _speed;

  void Build();
  void Init() override;
  void Refresh();

 protected:
  void OnPopupShown() override { Refresh(); }
};
