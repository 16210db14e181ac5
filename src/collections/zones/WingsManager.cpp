#include "collections/zones/WingsManager.h"

#include "collections/CollectionDataManager.h"
#include "collections/shops/UnlockWingPopup.h"

void WingUnlockZone::Refresh() {
  SkinWingShopState& shop = CollectionDataManager::PlinthSkinController();
  const int wings = Index();
  if (shop.IsWingOwned(wings)) return object().SetActive(false);
  const WingDisplayData& data = shop.m_wingData->at(static_cast<std::size_t>(wings));
  ShowModel(data, RingOf(wings));
  shop.m_wings->AddListener(*this, true);
}

void WingsManager::Open(OfferZone& zone) {
  m_wingPopup->SetZone(zone);
  m_wingPopup->Show();
}
