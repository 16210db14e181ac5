#pragma once

#include "collections/shops/ListDisplayPopup.h"
#include "collections/shops/ShopItemButton.h"
#include "core/ads/AdsManager.h"
#include "ui/money/PriceButton.h"

// Sells things of which the player has one on: for advertisements, or for money and one advertisement. A shop says what
// it has, and what is his. It stands below the player, who is seen changing.
class ShopListDisplayPopup : public ListDisplayPopup {
 public:
  Ref<MoneyController> m_money;  // none: what has a price can't be had here

  void Show() override;
  void Hide() override;

 protected:
  // --- What a shop says ---
  virtual int ItemCount() const = 0;
  virtual const ShopItem& ItemAt(int item) const = 0;
  virtual AdUnlockTracker& Tracker() const = 0;  // has a counter for each
  virtual bool IsOwned(int item) const = 0;
  virtual int Selected() const = 0;  // -1: none
  virtual void SelectOwned(int item) = 0;
  virtual where Placement() const = 0;            // of its advertisements
  virtual std::string PurchaseEvent() const = 0;  // is told when an item has become his

  void AddShop(const std::string& title, Colour colour);
  void Setup() override;
  void BindButtons() override;
  void ShowItem(const DisplayItem* item) override;
  void Refresh();  // something else is his, or on

 private:
  void OnMainButton();
  void Purchase();
  void OnAdRewarded(int item);

  Ref<Text> m_name;
  Ref<PriceButton> m_selectButton;
  std::vector<Ref<ShopItemButton>> m_buttons;
  int m_current = 0;
};
