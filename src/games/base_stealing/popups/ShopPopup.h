#pragma once

#include "collections/shops/ClothesShops.h"
#include "engine/interface/ScrollView.h"

#include <array>

// The skin shop on two pages: what the player has, and what he can get.
class ShopPopup : public SkinShopListDisplayPopup {
 public:
  void Build();

  static inline Ref<ShopPopup> Instance;  // the first one; others go

  void SelectTab(int tab);

 protected:
  void Wake() override;
  void Setup() override;

 private:
  void SortCards();

  struct Tab {
    Ref<ButtonEffectLogic> button;
    Ref<ScrollView> page;
  };
  std::array<Tab, 2> m_tabs;
  std::vector<Ref<Object>> m_cards;  // by item
};
