#pragma once

#include "collections/FreePopup.h"
#include "collections/LuckySpin.h"
#include "collections/Wallet.h"

class UIController;

// What a game gives away, on its screen: gifts that get ready one after another, a wheel of fortune, and an offer for
// who is short of money.
//
//   const Rewards rewards = AddRewards(*screen.popups, *screen.wallet, {.gifts = kGifts, .wheel = kWheel});
struct Rewards {
  struct Settings {
    Asset<RewardItemData_SO> gifts;  // twelve
    Asset<RewardItemData_SO> wheel;
    At at = At::TopLeft(28, 156);  // of the buttons
  };

  Ref<Wallet> wallet;  // into which it pays
  Ref<RewardItemManager> gifts;
  Ref<LuckySpin> wheel;
  Ref<FreePopup> offer;
  Ref<ButtonEffectLogic> giftsButton, wheelButton;
};
Rewards AddRewards(UIController& popups, Wallet& wallet, const Rewards::Settings& settings);
