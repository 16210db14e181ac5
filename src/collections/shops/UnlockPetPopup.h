#pragma once

#include "collections/pets/PetReceiver.h"
#include "collections/shops/OfferPopup.h"
#include "collections/zones/PetZoneManager.h"

// Offers the pet of a zone, for gems or for advertisements.
class UnlockPetPopup : public OfferPopup {
 public:
  Ref<MoneyController> m_gemMoneyController;
  Ref<PetReceiver> m_hatchPopup;
  bool m_adsNeedRoom = true;  // off: a pet for advertisements also joins a full bag

  void Build() { AddOffer("New pet", Colours::Magenta); }
  void SetZone(PetUnlockZone& zone);

 protected:
  void Buy() override;
  void Watch() override;

 private:
  void OnAdWatched(PetUnlockZone& zone);
  void Give(int pet, const std::string& event);

  Ref<PetUnlockZone> m_zone;
  int m_pet = 0;
};
