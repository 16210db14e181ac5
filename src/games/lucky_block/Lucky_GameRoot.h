/*
 * Begins a visit in a fixed order: the map with its clocks and blocks, then the rebirth state,
 * then the lessons. The three references are used unchecked, so they must be set before BeginGame.
 */
#pragma once

#include "collections/rebirth/RebirthScript.h"
#include "gameplay/creatures/CreatureGame.h"
#include "games/lucky_block/Lucky_MapController.h"
#include "games/lucky_block/Lucky_TutorialController.h"

// Starts the quarry.
class Lucky_GameRoot : public CreatureGame {
 public:
  Ref<Lucky_MapController> mapController;
  Ref<RebirthScript> rebirth;
  Ref<Lucky_TutorialController> tutorController;

 protected:
  void BeginGame() override {
    mapController->StartMap();
    rebirth->InitRebirthState();
    tutorController->StartLessons();
  }
};
