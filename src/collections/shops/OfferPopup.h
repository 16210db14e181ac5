#pragma once

#include "gameplay/screen/MRecPopup.h"
#include "gameplay/using/AdUnlockTracker.h"
#include "ui/money/PriceButton.h"
#include "ui/popups/RewardStage.h"

struct ShopItem;

// Offers one thing that stands before the player, for money, for advertisements, or for both. The offers of skins,
// wings and pets say what each button does.
class OfferPopup : public MRecPopup {
 public:
  void Init() override;

 protected:
  void AddOffer(const std::string& title, Colour colour);
  void ShowOffer(const ShopItem& item, bool nameMoves);
  void ShowPrice(double price, const Ref<MoneyController>& money);
  void ShowAds(int watched, int required);
  // The reward comes when the advertisement has been seen; by then this may be gone.
  static void WatchAd(where placement, std::function<void()> reward);

  virtual void Buy() {}    // the money button
  virtual void Watch() {}  // the other one

  Ref<PriceButton> m_buyButton, m_watchButton;
  Ref<Text> m_gain;  // what it does for him; hidden, unless it does something

 private:
  Ref<RewardStage> m_stage;
  Ref<Text> m_name;
  Ref<ButtonEffectLogic> m_cancelButton;
};
