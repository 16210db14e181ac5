#pragma once

#include "collections/pets/PetPopups.h"
#include "collections/zones/TeleportPopup.h"
#include "props/GameScreen.h"

// What is on the screen of games in which one collects pets, wings and skins on several maps.
struct CollectorScreen : GameScreen {
  Rewards rewards;
  PetPopups pets;
  Ref<UnlockSkinPopup> skinOffer;
  Ref<UnlockWingPopup> wingOffer;
  Ref<TeleportPopup> maps;  // the game's own
};
// After the game's own buttons, before its popups: the buttons of the gifts and of the bag, and what opens.
void AddCollecting(CollectorScreen& screen, const At& gifts, const At& bag);
