#pragma once

#include "collections/zones/OfferZone.h"

class UnlockWingPopup;

// Offers wings that the player doesn't have yet.
class WingUnlockZone : public OfferZone {
 public:
  bool m_onlyBetter = false;  // he puts them on at once, and would be slower with some

  void Refresh() override;
};

class WingsManager : public ZoneManager {
 public:
  Ref<UnlockWingPopup> m_wingPopup;

  void AssignWings(const std::vector<int>& wings) { Assign(wings); }

 protected:
  void Begin() override;
  void Open(OfferZone& zone) override;
};
