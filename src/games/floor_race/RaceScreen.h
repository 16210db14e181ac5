/*
 * Groups the handles to the parts of a race screen, on top of those of GameScreen, for whoever
 * calls AddRaceScreen.
 */
#pragma once

#include "collections/pets/PetPopups.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "games/floor_race/Floor_ProgressBar.h"
#include "games/floor_race/Floor_TeleportPopup.h"
#include "props/GameScreen.h"

// Named only, as this header holds no more than a Ref to each.
class Floor_ResourceReceiveEffect;
class GainBoost;

// All that is on the screen of a floor race.
struct RaceScreen : GameScreen {
  Rewards rewards;
  PetPopups pets;
  Ref<UnlockSkinPopup> skinOffer;
  Ref<Kestrin_RevivePopup> revival;
  Ref<Floor_TeleportPopup> rooms;
  Ref<Floor_ResourceReceiveEffect> speed;
  Ref<Floor_ProgressBar> progress;
  Ref<GainBoost> boost;
};
RaceScreen AddRaceScreen();
