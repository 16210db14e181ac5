#pragma once

#include "engine/interface/ScrollView.h"
#include "gameplay/gear/GearShopItemUI.h"
#include "gameplay/gear/PlinthToolBar.h"
#include "gameplay/screen/MRecPopup.h"
#include "games/kick_a_block/Training_Gear.h"
#include "ui/money/MoneyController.h"

// Which barbell the player uses; -1: none yet.
class UpgradableGear_DataHolder {
 public:
  static int GetEquippedIndex();
  static void SetEquippedIndex(int index);  // is kept at once
};

// Sells barbells, for money and some for an advertisement. What is bought is in use at once.
class UpgradableGear_ShopPopup : public MRecPopup {
 public:
  Ref<Training_Gear> m_gear;
  Ref<PlinthToolBar> m_toolBar;
  Ref<MoneyController> m_moneyController;

  void Build();
  void Init() override;
  void Show() override;

  GearShopItemUI& Row(int level) const { return *_shopItems[static_cast<std::size_t>(level)]; }
  const Plinth_UIToolItem* GearButton() const { return m_toolBar->FindButton(*m_gear); }  // none: he has no barbell

  // --- For whoever tells the player that he could buy one ---
  bool IsOwned(int level) const { return Row(level).GetStatus() != GearShopItemUI::Status::ForSale; }
  bool CanAfford(int level) const;
  bool CanBuyItemAt(int level) const;  // there is one, it isn't his, and he has the money
  int GetNextUpgradeIndex() const;     // after the best that he has; past the end for who has none

 private:
  void OnRowBuy(int level);
  void Unlock(int level);
  void Apply(int level);
  void Use(int level);

  Ref<ScrollView> scrollRect;
  Ref<GearShopItemUI> m_template;
  std::vector<Ref<GearShopItemUI>> _shopItems;
};
