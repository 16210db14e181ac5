/*
 * Lets the computer-driven racers play both scenes alone for ten simulated minutes each, and
 * checks that five of them finish and that objects don't pile up. The fixture's Enter loads a
 * scene and fetches the singletons that belong to it, so it has to run before anything else
 * touches them. Put and Until let game time pass for a test.
 */
#include "collections/Wallet.h"
#include "core/AppTest.h"
#include "core/WatchedAds.h"
#include "engine/maths/Random.h"
#include "games/floor_race/BaseFloor_StateMachineInitializer.h"
#include "games/floor_race/FloorLava_GameManager.h"
#include "games/floor_race/FloorTsunami_CharacterTraining.h"
#include "games/floor_race/Floor_AICharacter.h"
#include "games/floor_race/Floor_SpeedTrainingController.h"
#include "games/floor_race/Floor_UIController.h"
#include "games/floor_race/Track.h"

#include <map>

namespace {

constexpr const char* kScenes[] = {"floor_lava", "floor_tsunami"};

class FloorRace : public AppTest {
 protected:
  FloorRace() { Random::Seed(3); }

  void Enter(const char* name) {
    const auto load = Scenes::Load(name);
    while (!load->Done()) Loop::Frame(0);
    scene.Frames(3);
    floor = BaseFloorGameManager::Instance;
    player = BaseFloor_StateMachineInitializer::Instance;
    motor = player->Get<CharacterMotor>();
    training = BaseFloor_CharacterTraining::Instance;
    progress = Floor_SpeedTrainingController::Instance;
    ads = WatchedAds::Offer();
  }
  void Put(Vec3 at, float seconds = 0.3f) {
    motor->SetBaseVelocity(kZero);
    motor->SetPosition(at);
    scene.Run(seconds);
  }
  bool Until(float seconds, const std::function<bool()>& holds) {
    // The condition is asked before each frame and once more at the end, so one that already holds
    // costs no time and one met in the last frame still counts.
    for (float time = 0; time < seconds && !holds(); time += Time::kFrame) scene.Frames();
    return holds();
  }

  Ref<BaseFloorGameManager> floor;
  Ref<BaseFloor_StateMachineInitializer> player;
  Ref<CharacterMotor> motor;
  Ref<BaseFloor_CharacterTraining> training;
  Ref<Floor_SpeedTrainingController> progress;
  Ref<WatchedAds> ads;
};

// Ten minutes of racers alone, in both rooms of both scenes.
TEST_F(FloorRace, EveryRacerFinishesInTenMinutes) {
  for (const char* name : kScenes) {
    SCOPED_TRACE(name);
    Enter(name);
    std::map<std::string, int> finished;
    const auto racers = FindAllInScene<Floor_AICharacter>();
    for (Floor_AICharacter* racer : racers)
      racer->OnFinished.Add([&finished, racer] { ++finished[racer->object().Name()]; });
    // The first minute lets the scene settle before its objects are counted. With the 540 seconds
    // that follow it makes the ten minutes.
    scene.Run(60);
    const int objects = Lifecycle::LiveObjects();
    scene.Run(540);
    // The map is keyed by name, so five entries need five racers with different names.
    EXPECT_EQ(finished.size(), 5u);
    for (const auto& [racer, times] : finished) std::printf("%s %s %d\n", name, racer.c_str(), times);
    EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 20);
  }
}

}  // namespace
