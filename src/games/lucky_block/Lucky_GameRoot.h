#pragma once

#include "collections/rebirth/RebirthScript.h"
#include "games/lucky_block/Lucky_BrainrotController.h"
#include "games/lucky_block/Lucky_MapController.h"
#include "games/lucky_block/Lucky_TutorialController.h"

// Starts the quarry, once everything in it is awake: each part relies on those before it.
class Lucky_GameRoot : public Component {
 public:
  static constexpr int kPriority = 100;  // after the screen, the toolbar and the money

  Ref<Lucky_MapController> mapController;
  Ref<Lucky_BrainrotController> brainrotController;
  Ref<RebirthScript> rebirth;
  Ref<Lucky_TutorialController> tutorController;

 protected:
  void Begin() override {
    mapController->StartMap();
    brainrotController->BuildMutationTable();
    brainrotController->SetupBases();
    rebirth->InitRebirthState();
    tutorController->StartLessons();
  }
};
