#pragma once

#include "collections/items/SkinWingShopState.h"
#include "collections/zones/OfferZone.h"

class UnlockSkinPopup;

// Offers a skin that the player doesn't have yet.
class SkinUnlockZone : public OfferZone {
 public:
  Ref<SkinWingShopState> PlinthSkinController;

  void Build(const Settings& settings);
  void Refresh() override;
};

class SkinZoneManager : public ZoneManager, public ShopStateHolder {
 public:
  Ref<UnlockSkinPopup> m_skinPopup;

  void AssignSkins(const std::vector<int>& skins) { Assign(skins); }
  void AssignRandomSkin(int zone);

 protected:
  void Wake() override;
  void Open(OfferZone& zone) override;
};

// Beside it, on a map without a list of its own: offers skins that the player doesn't have.
class SkinZoneAssigner : public Component {
 public:
  void Assign() const;  // anew, as a map is entered

 protected:
  void Begin() override { Assign(); }
};
