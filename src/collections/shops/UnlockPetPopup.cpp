#include "collections/shops/UnlockPetPopup.h"

#include "collections/CollectionDataManager.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"

void UnlockPetPopup::SetZone(PetUnlockZone& zone) {
  m_zone = zone;
  m_pet = zone.Index();
  const PetItem& pet = CollectionDataManager::Pet(m_pet);
  ShowOffer(pet, pet.m_rarityIndex == 4);
  ShowPrice(pet.m_gemPrice, m_gemMoneyController);
  ShowAds(zone.m_currentAdAmount, zone.m_totalAdAmount);
}

void UnlockPetPopup::Buy() {
  if (!m_hatchPopup->HasRoom() || !m_gemMoneyController->TrySpend(CollectionDataManager::Pet(m_pet).m_gemPrice)) return;
  Give(m_pet, GameConstants::BuyPetWithGemEventName());
}

void UnlockPetPopup::Watch() {
  if (m_zone->Index() != m_pet) return Hide();  // the player is on another map by now, and the zone counts for another
  if (m_adsNeedRoom && !m_hatchPopup->HasRoom()) return;
  if (m_zone->m_currentAdAmount >= m_zone->m_totalAdAmount) return OnAdWatched(*m_zone);  // it waited for room
  WatchAd(where::rw_buy_pet, [self = Ref(*this), zone = m_zone] {
    if (!self || !zone) return;
    ++zone->m_currentAdAmount;
    self->OnAdWatched(*zone);
  });
}

// The bag may have been filled meanwhile: then the pet waits, paid for.
void UnlockPetPopup::OnAdWatched(PetUnlockZone& zone) {
  if (zone.m_currentAdAmount >= zone.m_totalAdAmount && (!m_adsNeedRoom || m_hatchPopup->HasRoom())) {
    zone.m_currentAdAmount = 0;
    Give(zone.Index(), GameConstants::RewardedBuyPetEventName());
  }
  ShowAds(m_zone->m_currentAdAmount, m_zone->m_totalAdAmount);
}

void UnlockPetPopup::Give(int pet, const std::string& event) {
  AnalyticsLogger::LogEvent(event, {{GameConstants::ParamValueIndex, pet}});
  m_hatchPopup->ShowGivenPet(pet, *this);
  Hide();
}
