#pragma once

#include "collections/zones/OfferZone.h"

class UnlockPetPopup;

// Offers a pet, again and again. Its advertisements are counted here, for this visit.
class PetUnlockZone : public OfferZone {
 public:
  int m_currentAdAmount = 0, m_totalAdAmount = 1;
  Ref<Object> m_opText;  // over the best

  void Build(const Settings& settings);
  void Refresh() override;
};

class PetZoneManager : public ZoneManager {
 public:
  Ref<UnlockPetPopup> m_petPopup;

  void AssignPets(const std::vector<int>& pets) { Assign(pets); }

 protected:
  void Open(OfferZone& zone) override;
};
