#pragma once

#include "gameplay/screen/MRecPopup.h"
#include "ui/money/PriceButton.h"

// Sells the next slot of the player's base: each is dearer than the one before, or costs an advertisement.
class UpgradeSlotUI : public MRecPopup {
 public:
  Ref<MoneyController> m_moneyController;

  void Build();
  void Init() override;
  void Show() override;

  static double PriceAt(int slots);  // of the next one, when so many are open
  static bool IsFull();
  Event<> OnUpgraded;

 private:
  void Refresh();
  void BuyWithMoney();
  void BuyWithAd();
  void BuyRewarded();
  void Upgrade(bool isAds);

  Ref<Text> m_beforeSlot, m_afterSlot;
  Ref<Object> m_slotFull, m_info;  // one of the two is shown
  Ref<PriceButton> m_purchaseSlot;
  Ref<ButtonEffectLogic> m_adPurchaseSlot;
};
