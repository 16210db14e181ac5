/*
 * Sets up zones that offer skins, either travelling along a course or standing at fixed places.
 * Both ways go through AddZones, which makes the manager and its popup. The zones are then added
 * below the manager's object.
 */
#include "props/SkinOffers.h"

#include "collections/shops/UnlockSkinPopup.h"
#include "ui/UIController.h"

namespace {

SkinZoneManager& AddZones(UIController& popups) {
  Object& offers = AddObject("Skin offers");
  auto& zones = offers.With<SkinZoneManager>();
  {
    // The popups' object must already have a parent, as it is followed without a check.
    Object& screen = *popups.object().Parent();  // above its buttons
    const Inside above(screen);
    zones.m_skinPopup = popups.AddPopup<UnlockSkinPopup>();
    screen.With<CollectionShopStateBinder>();
  }
  offers.With<CollectionShopStateBinder>();
  return zones;
}

}  // namespace

CheckpointShopZonePlacer& AddSkinOffers(UIController& popups, const std::vector<Ref<Transform>>& places,
                                        const Place& aside) {
  SkinZoneManager& zones = AddZones(popups);
  auto& placer = zones.With<CheckpointShopZonePlacer>();
  placer.m_purchasableManager = zones;
  placer.m_checkpoints = places;
  placer.m_offSetRange = aside;
  const Inside inside(zones);
  // One zone for the current place and one for each place in range: with 2 up and 1 down there are
  // 4. They stay hidden until they are placed.
  for (int i = 0; i < 1 + placer.m_rangeUp + placer.m_rangeDown; ++i)
    Add<SkinUnlockZone>("Skin", {}).object().SetActive(false);
  return placer;
}

void AddSkinPads(UIController& popups, const std::vector<OfferZone::Settings>& places) {
  SkinZoneManager& zones = AddZones(popups);
  // Fixed zones have no placer; this component is added in its stead.
  zones.With<SkinZoneAssigner>();
  const Inside inside(zones);
  for (const OfferZone::Settings& place : places) Add<SkinUnlockZone>("Skin", place);
}
