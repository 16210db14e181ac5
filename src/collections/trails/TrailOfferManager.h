#pragma once

#include "collections/trails/WorldShopItem.h"

// Above the trails that a map offers: keeps them to what the player doesn't have, and changes them now and then. When
// he has all, they are gone.
class TrailOfferManager : public Component {
 public:
  std::vector<Ref<TrailItemShopPopup>> m_shopPopups;  // whose trails are offered

  void RefreshOffer(WorldShopItem& offer);

 protected:
  void Begin() override;

 private:
  Routine Change();
  void RefreshAll(const TrailController& trails, int trail);

  std::vector<Ref<WorldShopItem>> m_lists;
};
