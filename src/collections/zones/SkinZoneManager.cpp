/*
 * Offers skins on zones, and switches a zone off when its skin is owned or reward buttons are off.
 * Wake hands the manager's shop to the zones, which Refresh dereferences, so it must have run
 * before. The assigner picks as many unowned skins as there are zones.
 */
#include "collections/zones/SkinZoneManager.h"

#include "collections/shops/UnlockSkinPopup.h"
#include "core/Utils_UIController.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/maths/Random.h"
#include "ui/GameUtils.h"

void SkinUnlockZone::Build(const Settings& settings) {
  OfferZone::Build(settings);
  m_figure->Show("hero").With<ClipPlayer>().Use("idle");
}

void SkinUnlockZone::Refresh() {
  SkinWingShopState& shop = *PlinthSkinController;
  const int skin = Index();
  const bool sells = Utils_UIController::on_off_reward_button();  // all skins cost an advertisement
  // Returns before a model is shown or a listener added.
  if (shop.IsSkinOwned(skin) || !sells) return object().SetActive(false);
  const SkinShopData& data = shop.m_skinData->at(static_cast<std::size_t>(skin));
  ShowModel(data, RingOf(skin));
  shop.m_skins->AddListener(*this, data.m_itemPrice > 0);
}

void SkinZoneManager::Wake() {
  ZoneManager::Wake();
  for (SkinUnlockZone* zone : object().FindAllBelow<SkinUnlockZone>(Search::All))
    zone->PlinthSkinController = ShopState;
}

void SkinZoneManager::AssignRandomSkin(int zone) {
  // The draw spans the whole skin list, owned ones included; for an owned one Refresh switches the
  // zone off.
  m_zones.at(static_cast<std::size_t>(zone))
      ->SetItem(Random::Below(0, static_cast<int>(ShopState->m_skinData->size())));
}

void SkinZoneManager::Open(OfferZone& zone) {
  m_skinPopup->SetZone(zone);
  m_skinPopup->Show();
}

void SkinZoneAssigner::Assign() const {
  auto& manager = Get<SkinZoneManager>();
  manager.AssignSkins(
      GameUtils::PickUnownedSkinIndices(static_cast<int>(manager.m_zones.size()), manager.ShopState->UnownedSkins()));
}
