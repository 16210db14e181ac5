/*
 * Sets up the zones where skins are offered and has a placer told which island the runner has
 * entered, so that a few zones serve the whole course.
 */
#include "games/obby_course/CourseSkins.h"

#include "collections/shops/UnlockSkinPopup.h"
#include "collections/zones/CheckpointShopZonePlacer.h"
#include "ui/UIController.h"

void AddSkinOffers(UIController& popups, const std::vector<Ref<Checkpoint>>& islands) {
  Object& offers = AddObject("Skin offers");
  auto& zones = offers.With<SkinZoneManager>();
  {
    Object& screen = *popups.object().Parent();  // above its buttons
    const Inside above(screen);
    zones.m_skinPopup = popups.AddPopup<UnlockSkinPopup>();
    screen.With<CollectionShopStateBinder>();
  }
  offers.With<CollectionShopStateBinder>();
  auto& placer = offers.With<CheckpointShopZonePlacer>();
  placer.m_purchasableManager = zones;
  placer.m_offSetRange = {.at = {2.7f, 0, 2.7f}, .turn = {0, 225, 0}};  // in the corner that no way crosses
  const Inside inside(offers);
  // One zone for the present island and one for each island in range on both sides: two up and one
  // down would make four.
  for (int i = 0; i < 1 + placer.m_rangeUp + placer.m_rangeDown; ++i)
    Add<SkinUnlockZone>("Skin", {}).object().SetActive(false);
  for (int i = 0; i < static_cast<int>(islands.size()); ++i) {
    const Ref<Checkpoint>& island = islands[static_cast<std::size_t>(i)];
    // The index handed over on entering is the island's place in this list, so both keep the order
    // of islands.
    placer.m_checkpoints.emplace_back(island->transform());
    island->EnterRelay().TriggerAction.Add(placer, [&placer, i] { placer.OnCheckpointChanged(i); });
  }
}
