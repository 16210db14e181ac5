#pragma once

#include "collections/Rewards.h"
#include "collections/eggs/HatchEggPopup.h"
#include "collections/pets/InventoryListDisplayPopup.h"
#include "collections/shops/UnlockPetPopup.h"

// All by which a player gets pets and keeps them: a bag, eggs that hatch into it, and an offer of single ones.
struct PetPopups {
  Ref<InventoryListDisplayPopup> bag;
  Ref<HatchEggPopup> hatching;
  Ref<UnlockPetPopup> offer;
};
PetPopups AddPetPopups(UIController& popups, const Rewards& rewards);  // which may be pets, too
