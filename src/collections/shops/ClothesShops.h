/*
 * Fits the general shop list to skins and wings. The base class asks what is owned, worn and
 * counted, and ClothesShopPopup passes those questions on to one ItemShelf. Each concrete shop
 * picks its shelf, its item data, its advertisement placement and its event name. ShopState must
 * be there before Setup runs, as Setup already counts the items through it.
 */
#pragma once

#include "collections/items/SkinWingShopState.h"
#include "collections/shops/ShopListDisplayPopup.h"

// Sells what a SkinWingShopState has one kind of.
class ClothesShopPopup : public ShopListDisplayPopup, public ShopStateHolder {
 protected:
  virtual ItemShelf& Shelf() const = 0;

  // The shelf is its own tracker, so one index stands for an item in the data, on the shelf and
  // among the counters.
  AdUnlockTracker& Tracker() const override { return Shelf(); }
  bool IsOwned(int item) const override { return Shelf().m_items.Has(item); }
  int Selected() const override { return Shelf().m_items.Selected(); }
  void SelectOwned(int item) override { Shelf().m_items.Select(item); }
  void Setup() override;
};

class SkinShopListDisplayPopup : public ClothesShopPopup {
 public:
  void Build() { AddShop("Skins", Colours::Purple); }

 protected:
  int ItemCount() const override { return static_cast<int>(ShopState->m_skinData->size()); }
  const ShopItem& ItemAt(int skin) const override { return ShopState->m_skinData->at(static_cast<std::size_t>(skin)); }
  ItemShelf& Shelf() const override { return *ShopState->m_skins; }
  where Placement() const override { return where::rw_buy_skin; }
  std::string PurchaseEvent() const override;
};

class WingShopListDisplayPopup : public ClothesShopPopup {
 public:
  void Build() { AddShop("Wings", Colours::Teal); }

 protected:
  int ItemCount() const override { return static_cast<int>(ShopState->m_wingData->size()); }
  const ShopItem& ItemAt(int wings) const override {
    return ShopState->m_wingData->at(static_cast<std::size_t>(wings));
  }
  ItemShelf& Shelf() const override { return *ShopState->m_wings; }
  where Placement() const override { return where::rw_buy_wing; }
  std::string PurchaseEvent() const override;
};
