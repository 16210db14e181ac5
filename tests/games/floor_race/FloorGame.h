/*
 * Common ground for tests of the floor races: enters a scene and gathers the objects that tests
 * look at, so they can place the player and read his progress directly. The members aren't set
 * until Enter or LookAround has run.
 */
#pragma once

#include "collections/Wallet.h"
#include "core/PlayTest.h"
#include "core/ads/WatchedAds.h"
#include "games/floor_race/BaseFloorGameManager.h"
#include "games/floor_race/BaseFloor_CharacterTraining.h"
#include "games/floor_race/BaseFloor_StateMachineInitializer.h"
#include "games/floor_race/Floor_SpeedTrainingController.h"
#include "games/floor_race/Track.h"

inline constexpr const char* kFloorScenes[] = {"floor_lava", "floor_tsunami"};

// A floor race whose player is put where a test wants him.
class FloorGame : public VisitTest {
 protected:
  FloorGame() { Random::Seed(3); }

  void Enter(const char* name) {
    VisitTest::Enter(name);
    LookAround();
    ads = WatchedAds::Offer();
  }
  // Needed after each load, since the members would otherwise still refer to the scene before.
  void LookAround() {
    floor = BaseFloorGameManager::Instance;
    player = BaseFloor_StateMachineInitializer::Instance;
    motor = player->Get<CharacterMotor>();
    training = BaseFloor_CharacterTraining::Instance;
    progress = Floor_SpeedTrainingController::Instance;
    wallet = FindInScene<Wallet>();
  }
  void Put(Vec3 at, float seconds = 0.3f) {
    // Stopped first, so that he doesn't drift on from the new place.
    motor->SetBaseVelocity(kZero);
    motor->SetPosition(at);
    scene.Run(seconds);
  }
  // Stops all routines of the manager, not just a flood.
  void KeepDry() { floor->StopRoutines(); }
  bool IsAtStart() const { return Distance(motor->Position(), track::kStart) < 1; }

  Ref<BaseFloorGameManager> floor;
  Ref<BaseFloor_StateMachineInitializer> player;
  Ref<CharacterMotor> motor;
  Ref<BaseFloor_CharacterTraining> training;
  Ref<Floor_SpeedTrainingController> progress;
  Ref<Wallet> wallet;
  Ref<WatchedAds> ads;
};
