#pragma once

#include "collections/boosts/BoostItemTab.h"
#include "collections/pets/InventoryListDisplayPopup.h"
#include "collections/trails/ShopCanvasPanel.h"
#include "core/CountdownText.h"
#include "ui/money/MoneyController.h"

#include <array>

// Sells pets that give a boost, for cups or for advertisements: four kinds, of each a few. Now and then others come,
// also while nobody looks.
class StockItemShopPopup : public ShopCanvasPanel {
 public:
  std::array<int, 4> m_rarityIndexes{1, 2, 3, 4};  // of the pet in each row
  int m_countTimer = 300;                          // seconds until others come
  Ref<MoneyController> m_money;
  Ref<InventoryListDisplayPopup> m_inventory;

  void Build();
  void Init() override;
  void Restock();

  BoostItemTab& Tab(int index) const { return *_tabs.at(static_cast<std::size_t>(index)); }
  bool CanAffordNext() const;  // the first that isn't sold out, with room for it in the bag

 private:
  void FillTabs();
  void OnTabBuy(BoostItemTab& tab);
  void Give(BoostItemTab& tab);
  void OnRestockClicked();

  std::vector<Ref<BoostItemTab>> _tabs;
  Ref<CountdownText> m_countdown;
  Ref<ButtonEffectLogic> m_restockButton;
};
