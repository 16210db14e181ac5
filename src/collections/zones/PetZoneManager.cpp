/*
 * Fills a pet zone with the model and advertisement price of the pet at its index, and hands the
 * zone to the popup once it is opened. Each Refresh starts the count of watched advertisements
 * again from zero.
 */
#include "collections/zones/PetZoneManager.h"

#include "collections/CollectionDataManager.h"
#include "collections/shops/UnlockPetPopup.h"

namespace {
constexpr int kFirstStrong = 26;
}

void PetUnlockZone::Build(const Settings& settings) {
  OfferZone::Build(settings);
  m_figure->transform().SetLocalScale(1.6f);
  Text& strong = AddLabel("Strong", 1.9f, 44);
  strong.SetText("<rainbow><wave>Super strong</wave></rainbow>");
  m_opText = strong.object();
}

void PetUnlockZone::Refresh() {
  const PetItem& pet = CollectionDataManager::Pet(Index());
  ShowModel(pet, pet.m_rarityIndex - 2);
  m_currentAdAmount = 0;
  m_totalAdAmount = pet.m_itemAdAmount;
  // Index 25 hides the label, 26 shows it.
  m_opText->SetActive(Index() >= kFirstStrong);
}

void PetZoneManager::Open(OfferZone& zone) {
  // The cast is unchecked, so the zones of this manager must be PetUnlockZones.
  m_petPopup->SetZone(static_cast<PetUnlockZone&>(zone));
  m_petPopup->Show();
}
