#include "collections/zones/WingsManager.h"

#include "collections/CollectionDataManager.h"
#include "collections/shops/UnlockWingPopup.h"

void WingUnlockZone::Refresh() {
  SkinWingShopState& shop = CollectionDataManager::PlinthSkinController();
  const int wings = Index();
  const WingDisplayData& data = shop.m_wingData->at(static_cast<std::size_t>(wings));
  const WingDisplayData* worn = m_onlyBetter ? shop.SelectedWing() : nullptr;
  if (shop.IsWingOwned(wings) || (worn && data.m_climbSpeed < worn->m_climbSpeed)) return object().SetActive(false);
  ShowModel(data, RingOf(wings));
  shop.m_wings->AddListener(*this, true);
}

void WingsManager::Begin() {
  if (!m_wingPopup || m_wingPopup->m_gives.empty()) return;  // here they only look good
  const auto compare = [this](int worn) {
    for (const Ref<OfferZone>& zone : m_zones) {
      static_cast<WingUnlockZone&>(*zone).m_onlyBetter = true;
      if (zone->Index() != worn) zone->SetItem(zone->Index());
    }
  };
  compare(-1);
  CollectionDataManager::PlinthSkinController().m_wings->m_items.OnSelected.Add(*this, compare);
}

void WingsManager::Open(OfferZone& zone) {
  m_wingPopup->SetZone(zone);
  m_wingPopup->Show();
}
