/*
 * Collects references to the parts of the school's screen, so that the scene can hand them to the
 * player, the maps, the bots and the lessons without looking them up.
 */
#pragma once

#include "collections/eggs/HatchEggPopup.h"
#include "collections/pets/InventoryListDisplayPopup.h"
#include "collections/shops/UnlockPetPopup.h"
#include "collections/shops/UnlockSkinPopup.h"
#include "gameplay/screen/GainBoost.h"
#include "gameplay/screen/RaceBar.h"
#include "games/school_training/School_ResourceReceiveEffect.h"
#include "games/school_training/School_TeleportPopup.h"
#include "props/GameScreen.h"

namespace school_training {

// All that is on the screen.
struct SchoolScreen : GameScreen {
  Ref<School_ResourceReceiveEffect> speed, stamina;
  Ref<GainBoost> boostSpeed, boostEnergy;
  Ref<Object> buttons;  // at the right edge
  Ref<RaceBar> progress;
  Ref<Text> lesson;
  Ref<Component> quest;  // where it is shown
  // Kept by its base type; AddPopups puts a School_InventoryPopup here.
  Ref<InventoryListDisplayPopup> bag;
  Ref<HatchEggPopup> hatching;
  Ref<UnlockPetPopup> petOffer;
  Ref<UnlockSkinPopup> skinOffer;
  Ref<School_TeleportPopup> schools;
};
SchoolScreen AddScreen();

}  // namespace school_training
