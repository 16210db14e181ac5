#pragma once

#include "collections/zones/CheckpointShopZonePlacer.h"

class UIController;

// Skins for advertisements, which go along with the player from place to place of a course. Tell it where he is:
//
//   placer.OnCheckpointChanged(3);
CheckpointShopZonePlacer& AddSkinOffers(UIController& popups, const std::vector<Ref<Transform>>& places,
                                        const Place& aside);

// The same in places where they stay.
void AddSkinPads(UIController& popups, const std::vector<OfferZone::Settings>& places);
