/*
 * Offers wings on zones and empties those whose wings climb slower than the worn pair. That check
 * runs after each assignment and again when wings are selected, since the worn pair may then be
 * faster.
 */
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

void WingsManager::Begin() {
  OwnedItems& wings = CollectionDataManager::PlinthSkinController().m_wings->m_items;
  wings.OnSelected.Add(*this, [this](int) { WithdrawWeaker(); });
}

void WingsManager::AssignWings(const std::vector<int>& wings) {
  Assign(wings);
  // Comes after Assign, because it looks at the items that the zones have just been given.
  WithdrawWeaker();
}

// He would put them on at once, and be slower than before.
void WingsManager::WithdrawWeaker() {
  const SkinWingShopState& shop = CollectionDataManager::PlinthSkinController();
  const WingDisplayData* worn = shop.SelectedWing();
  if (!worn || !m_wingPopup || m_wingPopup->m_gives.empty()) return;  // without a gain they only look good
  for (const Ref<OfferZone>& zone : m_zones) {
    const int wings = zone->Index();
    // Index -1 means an empty zone; without the first test, at() would throw for it. Equal speed
    // stays: with 5 worn, 4 is withdrawn and 5 is kept.
    if (wings >= 0 && shop.m_wingData->at(static_cast<std::size_t>(wings)).m_climbSpeed < worn->m_climbSpeed)
      zone->SetItem(-1);
  }
}

void WingsManager::Open(OfferZone& zone) {
  m_wingPopup->SetZone(zone);
  m_wingPopup->Show();
}
