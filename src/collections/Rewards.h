#pragma once

#include "collections/FreePopup.h"
#include "collections/LuckySpin.h"
#include "collections/Wallet.h"

class UIController;

// All by which a game rewards its player, on the canvas of its screen: a wallet, gifts that get ready one after
// another, a wheel of fortune, and an offer for who is short of money.
//
//   const Rewards rewards = AddRewards(popups, {.gifts = kGifts, .wheel = kWheel});
//   rewards.wallet->coinGain->AddMoney(25);
struct Rewards {
  struct Settings {
    Asset<RewardItemData_SO> gifts;  // twelve
    Asset<RewardItemData_SO> wheel;
    At at = At::TopLeft(28, 156);  // of the buttons
    Wallet::Settings wallet;
  };

  Ref<Wallet> wallet;
  Ref<RewardItemManager> gifts;
  Ref<LuckySpin> wheel;
  Ref<FreePopup> offer;
  Ref<ButtonEffectLogic> giftsButton, wheelButton;
};
Rewards AddRewards(UIController& popups, const Rewards::Settings& settings);
