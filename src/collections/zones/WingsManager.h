#pragma once

#include "collections/zones/OfferZone.h"

class UnlockWingPopup;

// Offers wings that the player doesn't have yet.
class WingUnlockZone : public OfferZone {
 public:
  void Refresh() override;
};

// Where wings help, none are offered that are weaker than those he wears.
class WingsManager : public ZoneManager {
 public:
  Ref<UnlockWingPopup> m_wingPopup;

  void AssignWings(const std::vector<int>& wings);

 protected:
  void Begin() override;
  void Open(OfferZone& zone) override;

 private:
  void WithdrawWeaker();
};
