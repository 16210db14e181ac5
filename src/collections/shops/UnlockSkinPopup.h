#pragma once

#include "collections/items/SkinWingShopState.h"
#include "collections/shops/OfferPopup.h"

// Offers the skin of a zone, which is worn at once. One with a price costs that and an advertisement.
class UnlockSkinPopup : public OfferPopup, public ShopStateHolder {
 public:
  Ref<MoneyController> m_moneyController;  // may be missing where no skin has a price

  void Build() { AddOffer("New skin", Colours::Purple); }
  void SetZone(const AdUnlockListener& zone);

 protected:
  void Watch() override;

 private:
  void OnAdWatched(int skin);
  void RefreshPrice();
  const SkinShopData& Skin(int skin) const { return ShopState->m_skinData->at(static_cast<std::size_t>(skin)); }

  int m_skin = 0;
};
