/*
 * Tests a door that opens by plates, on the loaded course with its bots, and then a prize on offer
 * now and then and two tutorial steps, in small scenes built by hand. The plate tests share a
 * fixture that sets the player down somewhere and runs frames until the door opens or the time is
 * up. The small scenes are put together inside a block first, and frames run after it.
 */
#include "core/AppTest.h"
#include "engine/interface/Canvas.h"
#include "engine/maths/Random.h"
#include "engine/physics/BoxCollider.h"
#include "gameplay/using/ProximityAnchor.h"
#include "games/obby_course/Obby_BlinkingInteract.h"
#include "games/obby_course/Obby_PlatePuzzle.h"
#include "games/obby_course/Obby_TutorialSteps.h"

namespace {

// --- Plates: on the course, with its bots ---

class Plates : public AppTest {
 protected:
  Plates() {
    // A fixed seed makes the random draws repeat from run to run.
    Random::Seed(3);
    const auto load = Scenes::Load("obby_course");
    while (!load->Done()) Loop::Frame(0);
    scene.Run(1);
    puzzle = FindInScene<Obby_PlatePuzzle>();
    player = FindTagged(kPlayerTag)->Get<CharacterMotor>();
  }
  // A negative plate means a place beside the middle, off the plates. The seconds are an upper
  // limit: the loop ends as soon as the door is open, and runs no frame if it was open before.
  void Stand(int plate, float seconds) {
    const Vec3 at = plate < 0 ? puzzle->m_centerWaypoint->Position() - kRight * 3.0f
                              : puzzle->m_plates[static_cast<std::size_t>(plate)]->Position();
    player->SetPosition(at + kUp * 0.1f);
    for (int i = 0; i < ToInt(seconds / Time::kFrame) && !IsOpen(); ++i) scene.Frames();
  }
  // The door opens by its object being switched off.
  bool IsOpen() const { return !puzzle->m_door->ActiveSelf(); }

  Ref<Obby_PlatePuzzle> puzzle;
  Ref<CharacterMotor> player;
};

TEST_F(Plates, OpenWithTheHelpOfABot) {
  Stand(1, 0.2f);
  EXPECT_TRUE(puzzle->m_bot);
  Stand(1, 12);
  EXPECT_TRUE(IsOpen());
  EXPECT_FALSE(puzzle->m_bot) << "it goes its own way again";
  scene.Run(2);
  Stand(-1, 1);
  EXPECT_TRUE(IsOpen()) << "for good";
}

TEST_F(Plates, OpenHoweverHeDithers) {
  Stand(0, 1);
  const Ref<Obby_BotController> first = puzzle->m_bot;
  Stand(-1, 1);
  EXPECT_EQ(puzzle->m_activatedPlates, 0);
  Stand(1, 1);  // where the helper is going
  EXPECT_EQ(puzzle->m_bot, first) << "no second one";
  // No frame runs between the death and the check, so the replacement has to be chosen at once.
  first->Get<Parkour_DeathEvent>().Kill();
  EXPECT_TRUE(puzzle->m_bot) << "another one comes for it";
  Stand(1, 6);
  Stand(0, 25);
  EXPECT_TRUE(IsOpen());
}

// --- What can be used only now and then ---

TEST(BlinkingInteract, IsOfferedForFourSecondsOfFourteen) {
  TestScene scene;
  Ref<EventInteract> prize;
  {
    const Building building;
    Add<IndicatorController>("indicators");
    Add<CollectibleManager>("album");
    AddObject("player", {.at = {1, 0, 0}}).With<ProximityAnchor>();
    prize = Add<EventInteract>("prize");
    prize->With<Obby_CollectibleUnlockInteract>().m_id = 5;
    auto& blinks = prize->With<Obby_BlinkingInteract>();
    blinks.m_interact = prize;
    blinks.m_renderer = Add<SpriteRenderer>("star", {.sprite = "star"});
  }
  int offered = 0;
  for (int i = 0; i < 280; ++i) {
    scene.Run(0.1f);
    offered += prize->IsInRange();
  }
  // 280 steps of 0.1 s are 28 s, two rounds of fourteen. Four seconds of each make 2 * 40 = 80
  // steps, and 12 are left for where the rounds begin and end.
  EXPECT_NEAR(offered, 80, 12);
  EXPECT_FALSE(CollectibleManager::Instance->IsUnlocked(5));
  prize->Interact();
  EXPECT_TRUE(CollectibleManager::Instance->IsUnlocked(5));
}

TEST(ObbyTutorialSteps, EndWithWhatTheyAskFor) {
  TestScene scene;
  Ref<Obby_CollectibleTutorialStep> finds;
  Ref<Obby_InteractTutorialStep> uses;
  std::string done;
  {
    const Building building;
    Add<IndicatorController>("indicators");
    Add<CollectibleManager>("album");
    auto& player = Add<CharacterMotor>("player");
    finds = Add<Obby_CollectibleTutorialStep>("finds");
    finds->m_data = Add<CollectiblePickup>("pickup", {.at = {9, 0, 3}, .id = 4});
    uses = Add<Obby_InteractTutorialStep>("uses");
    uses->m_interactable = Add<EventInteract>("lever");
    finds->m_player = uses->m_player = player;
    finds->OnTutorialDone.Add([&](int) { done += "found;"; });
    uses->OnTutorialDone.Add([&](int) { done += "used;"; });
  }
  scene.Frames();
  for (TutorialStep* step : {static_cast<TutorialStep*>(finds.Get()), static_cast<TutorialStep*>(uses.Get())})
    step->Enter();
  // Another collectible than the one asked for, whose id is 4, must not end the step.
  CollectibleManager::Instance->Unlock(3);
  EXPECT_EQ(done, "");
  CollectibleManager::Instance->Unlock(4);
  uses->m_interactable->Interact();
  // Using the lever again must not report the step a second time, or "used;" would be there twice.
  uses->m_interactable->Interact();
  EXPECT_EQ(done, "found;used;");
}

}  // namespace
