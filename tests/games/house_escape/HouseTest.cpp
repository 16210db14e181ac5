/*
 * Plays through the house_escape course with a simulated player and checks how the aunt, the toys,
 * the caterpillar and the bots respond. A test enters at a saved checkpoint, moves the player or
 * changes his progress through Course(), lets game time pass and then reads the state. The
 * accessors look their object up at every call, because many tests enter the course a second time
 * after the fixture has entered it once.
 */
#include "characters/bots/RouteStates.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/moving/CarMovementState.h"
#include "characters/moving/FirstPersonState.h"
#include "characters/moving/JetpackState.h"
#include "core/PlayTest.h"
#include "gameplay/chases/CameraSystem.h"
#include "gameplay/chases/G3_WormBodyFollower.h"
#include "gameplay/fights/Shootable.h"
#include "gameplay/rides/Lift.h"
#include "games/house_escape/G3_Manager.h"
#include "games/house_escape/G3_ReturnToNavMesh.h"
#include "props/course/Lever.h"

namespace {

class House : public VisitTest {
 protected:
  explicit House(int checkpoint = 0) { Begin(checkpoint); }

  // The checkpoint is saved before Enter, so that the course starts with it in the prefs. Tests
  // may call this again; by then the fixture has already entered at checkpoint 0.
  void Begin(int checkpoint) {
    GamePrefs::SetSavedCheckpoint("house_escape", checkpoint);
    Enter("house_escape");
    scene.Run(1);
  }
  // The cast is unchecked, so it holds only while house_escape is the course that has been
  // entered.
  static G3_Manager& Story() { return static_cast<G3_Manager&>(*CourseHub::Instance); }
  static CheckpointManager& Course() { return *Story().cpManager; }
  static G3_ElevatorChaserBot& Aunt() { return *Story().bot; }
  static Lift& Ferry() {
    const auto lifts = FindAllInScene<Lift>();
    return **std::ranges::find_if(lifts, [](const Lift* lift) { return lift->m_isFerry; });
  }
  static bool IsDead() { return Me().Get<KillableFlag>().IsDead; }
  static void Kill() { Me().Get<Parkour_DeathEvent>().Kill(); }
  void Put(Vec3 at) {
    Me().SetPosition(at);
    scene.Frames(3);
  }
  // Being shootable is what tells toys from other chasers. The list is a snapshot, so tests ask
  // for it anew after toys have come or gone.
  static std::vector<ChaserBot*> Toys() {
    std::vector<ChaserBot*> toys = FindAllInScene<ChaserBot>();
    std::erase_if(toys, [](const ChaserBot* bot) { return !bot->Find<Shootable>(); });
    return toys;
  }
};

}  // namespace

// --- His aunt ---

TEST_F(House, SheTakesHerLiftAfterHimAndIsSentHomeOutOfIt) {
  Course().SetPlayerCheckpoint(1);
  const Vec3 larder = Aunt().Position();
  ASSERT_TRUE(Aunt().Running());
  Put({-7.5f, 4.6f, -7.5f});  // upstairs, without having passed the next flag
  ASSERT_TRUE(Until(15, [] { return Aunt().State() == BotChaseState::Riding; }));
  ASSERT_TRUE(Until(6, [] { return Aunt().Position().y > 2; }));
  Kill();
  scene.Run(2.2f);
  EXPECT_EQ(Aunt().State(), BotChaseState::Chase);
  EXPECT_LT(Distance(Aunt().Position(), larder), 1.5f);
  EXPECT_LT(Aunt().elevator->Position().y, 0.1f);
  scene.Run(0.5f);
  EXPECT_LT(Aunt().elevator->Position().y, 0.1f) << "nothing pulls it up again";

  // The same spot once more: the reset must leave her able to ride up again, and a height above 4
  // shows that she did not catch him from below.
  Put({-7.5f, 4.6f, -7.5f});
  EXPECT_TRUE(Until(30, [] { return IsDead(); })) << "she gets him there";
  EXPECT_GT(Aunt().Position().y, 4);
}

TEST_F(House, WhoIsGoneBeforeTheStoryBeginsIsHuntedAllTheSame) {
  for (const float seconds : {1.0f, 3.2f}) {  // he eats; he stands still before she comes
    Begin(0);
    Story().cake->Interact();
    scene.Run(seconds);
    Course().SetPlayerCheckpoint(1);
    EXPECT_TRUE(Me().Get<PlinthNormalMovementState>().CanMove);
    scene.Run(4);
    EXPECT_FALSE(CameraSystem::Instance->IsCloseUp());
    EXPECT_TRUE(Aunt().Running());
    for (const Ref<Door>& door : Story().doorOpenStart) EXPECT_TRUE(door->isOpened);
    Course().SetPlayerCheckpoint(3);
    EXPECT_FALSE(Aunt().Running());
  }
}

TEST_F(House, WhoIsGoneWhileSheShowsHerselfIsNotPulledBack) {
  Story().cake->Interact();
  ASSERT_TRUE(Until(6, [] { return CameraSystem::Instance->IsCloseUp(); }));
  Course().SetPlayerCheckpoint(1);
  EXPECT_FALSE(CameraSystem::Instance->IsCloseUp());
  scene.Run(0.5f);
  // He stays at z = 2 unless something moves him; 1.5 or less would mean that the interrupted
  // scene has gone on and taken him back.
  Put({-7.5f, 0, 2});
  scene.Run(2.5f);
  EXPECT_GT(Me().Position().z, 1.5f);
  EXPECT_TRUE(Aunt().canChase);
}

// --- What he taps ---

TEST_F(House, WhatCanBeUsedCanBeTappedFromAfarButNotByTheDead) {
  Begin(8);
  Lever* lever = nullptr;
  for (Lever* one : FindAllInScene<Lever>())
    if (std::abs(one->Position().z - 310) < 1) lever = one;
  ASSERT_TRUE(lever);
  // The screen point is worked out at each tap, since the camera may have moved by the second one.
  const auto tap = [&] { Tap(Vec2(Camera::Main()->WorldToScreen(lever->Position() + kUp * 0.4f))); };
  Kill();
  tap();
  EXPECT_TRUE(lever->GetSwitch()._triggerBox->object().Active());
  scene.Run(3);
  // About 3 units short of the lever and outside its trigger, so the second tap can only work from
  // afar.
  Put({2.5f, 0.1f, 306.8f});
  scene.Run(1);
  EXPECT_FALSE(lever->GetSwitch().playerInside);
  tap();
  EXPECT_FALSE(lever->GetSwitch()._triggerBox->object().Active());
}

// --- The patch ---

TEST_F(House, TheCaterpillarStaysOnItsPatch) {
  Begin(7);
  auto& worm = *FindInScene<G3_ReturnToNavMesh>();
  const Vec3 home = worm.Position();
  Put({0, 0.2f, 290});
  scene.Run(0.6f);
  EXPECT_GT(Distance(worm.Position(), home), 1);
  Put({0, 0.2f, 302});
  scene.Run(8);
  EXPECT_LT(Distance(worm.Position(), home), 1) << "it goes home";
  EXPECT_FALSE(IsDead());
  const auto& links = worm.Get<G3_WormBodyFollower>().segments;
  // Starts at 1 because each link is measured against the one before it; a gap of 1.2 or more
  // would mean that the body has come apart on the way home.
  for (std::size_t i = 1; i < links.size(); ++i)
    EXPECT_LT(Distance(links[i]->Position(), links[i - 1]->Position()), 1.2f);
  Put({0, 0.2f, 290});
  EXPECT_TRUE(Until(8, [] { return IsDead(); }));
}

TEST_F(House, ADeckchairHasWhoStepsInNotWhoJumpsOver) {
  for (const bool jumps : {false, true}) {
    Begin(7);
    Put({3, 0.1f, 272.6f});
    Hold(Key::W, true);
    scene.Run(0.15f);
    // Space stays up on the first pass and follows a short run-up on the second; the rest of the
    // run is the same.
    Hold(Key::Space, jumps);
    scene.Run(0.9f);
    LetGo();
    scene.Run(0.5f);
    EXPECT_EQ(IsDead(), !jumps) << Me().Position().z;
  }
}

// --- The fight ---

TEST_F(House, ToysComeFiveAtATimeCountOnceAndStayCounted) {
  Begin(9);
  Story().spawner->spawnRate = 0.3f;
  Story().StartCombat();
  scene.Run(2.5f);
  // At one toy every 0.3 seconds, 2.5 seconds would allow about eight, so five is the limit and
  // not a matter of time.
  EXPECT_EQ(Toys().size(), 5u);
  ChaserBot& first = *Toys().front();
  for (int i = 0; i < 2; ++i) first.Get<Shootable>().OnShot.Raise();  // two darts in one frame
  const float one = Story().combatBotRateImage->Value();
  // Twelve hits win, so one is 1/12, about 0.083. Counting both darts would give 0.167, far
  // outside the tolerance.
  EXPECT_NEAR(one, 1.0f / 12, 0.01f);
  Kill();
  scene.Frames(2);
  EXPECT_FALSE(Story().gunObject->object().Active());
  scene.Run(2.2f);
  EXPECT_TRUE(Story().gunObject->object().Active());
  EXPECT_TRUE(CameraSystem::Instance->LooksThroughEyes());
  EXPECT_LE(Toys().size(), 1u) << "fresh ones";
  EXPECT_EQ(Story().combatBotRateImage->Value(), one);
  // Starts at 1 because the hit before his death still counts: eleven more make twelve.
  for (int shot = 1; shot < 12; ++shot) {
    ASSERT_TRUE(Until(4, [] { return !Toys().empty(); }));
    Toys().front()->Get<Shootable>().OnShot.Raise();
  }
  EXPECT_TRUE(Story().HasWonCombat());
  scene.Run(2);
  EXPECT_TRUE(Toys().empty());
  EXPECT_FALSE(Me().Get<FirstPersonState>().IsWanted);
}

TEST_F(House, NoToysGatherWhileHeReads) {
  Begin(9);
  Story().StartCombat();
  scene.Run(0.5f);
  // Half a second has to leave this below the limit of five; at the limit no toy could be added
  // after the menu closes, and the last check would fail.
  const std::size_t before = Toys().size();
  Do("tap Menu");
  scene.Run(10);
  EXPECT_EQ(Toys().size(), before);
  Do("tap Settings popup/Close");
  EXPECT_TRUE(Until(3, [before] { return Toys().size() > before; }));
}

TEST_F(House, WhoSkipsTheFightHasWonItAndWhoGoesBackHasNot) {
  // The first entry names std::pair because the list takes its type from it. Skipping ahead to 10
  // counts as a win; going back to 4 puts the gun out to be picked up again.
  for (const auto& [to, won] : {std::pair(10, true), {4, false}}) {
    Begin(9);
    Story().StartCombat();
    scene.Run(2);
    Course().SetPlayerCheckpoint(to);
    scene.Run(1);
    EXPECT_EQ(Story().HasWonCombat(), won);
    EXPECT_EQ(Story().gunPickup->Active(), !won);
    EXPECT_FALSE(CameraSystem::Instance->LooksThroughEyes());
    EXPECT_TRUE(Toys().empty());
  }
}

// --- Who flies ---

TEST_F(House, WithAJetpackHeStaysInHisLeg) {
  // The two corners span the box that he must stay in; touching a side already counts as outside.
  // Checkpoints 2 and 3, for instance, share a box.
  const struct {
    int checkpoint;
    Vec3 from, to;
  } legs[] = {{0, {-10, -1, -10}, {10, 9, 10}},       {2, {-10, -1, -10}, {10, 14, 22}},
              {3, {-10, -1, -10}, {10, 14, 22}},      {4, {-9, -1, 21}, {9, 31, 77}},
              {5, {-9, -1, 21}, {9, 31, 77}},         {6, {-9.2f, -4, 129}, {9.2f, 13, 262.5f}},
              {7, {-9.2f, -4, 261}, {9.2f, 13, 313}}, {8, {-9.2f, -4, 261}, {9.2f, 13, 313}},
              {9, {51, 7, 282}, {69, 14, 318}},       {10, {51, 7, 282}, {69, 27, 337}}};
  for (const auto& leg : legs) {
    Begin(leg.checkpoint);
    Me().Get<JetpackState>().canJetpack = true;
    for (int turn = 0; turn < 16; ++turn) {
      // Steps of 135 degrees: 0, 135, 270, 405 (that is 45) and so on, so eight turns face eight
      // different directions and sixteen do so twice.
      PlayerView::Instance->m_yaw = 45.0f * static_cast<float>(turn * 3);
      Hold(Key::Space, turn % 4 != 3);
      Hold(Key::C, turn % 4 == 3);
      Hold(Key::W, true);
      scene.Run(2.5f);
      const Vec3 at = Me().Position();
      const bool inside = glm::all(glm::greaterThan(at, leg.from)) && glm::all(glm::lessThan(at, leg.to));
      EXPECT_TRUE(inside || IsDead()) << leg.checkpoint << ": " << at.x << " " << at.y << " " << at.z;
      if (!inside) break;
    }
    LetGo();
    Hold(Key::C, false);
  }
}

TEST_F(House, WithAJetpackHeReachesWhatHeCanUse) {
  Begin(4);
  Me().Get<JetpackState>().canJetpack = true;
  Put({2.6f, 9.1f, 30.4f});  // at the lift's lever
  for (float yaw = 0; yaw < 360; yaw += 15) {
    PlayerView::Instance->m_yaw = yaw;
    scene.Run(0.5f);
    const auto& button = *IndicatorController::Instance->buttonClickIndicator;
    std::vector<Object*> hits;
    Touches::HitsAt(Vec2(button.object().rect()->Middle()), hits);
    // At each of 24 view angles the first thing hit in the middle of the button must belong to the
    // button; anything laid over it would take the tap.
    EXPECT_TRUE(!hits.empty() && hits.front()->IsUnder(button.object())) << yaw;
  }
}

// --- Three who run along ---

TEST_F(House, BotsTakeTheCarAndTheFerry) {
  const auto someBot = [](const auto& holds) {
    return std::ranges::any_of(Course().m_bots, [&](const Ref<CheckpointProgress>& bot) { return holds(*bot); });
  };
  const auto drives = [](const CheckpointProgress& bot) { return bot.Get<CarMovementState>().IsOnCar; };
  const auto isOver = [&](const CheckpointProgress& bot) { return bot.Position().z > 252 && !drives(bot); };
  Begin(6);
  for (const auto& bot : Course().m_bots) Course().SetCheckpoint(*bot, 6);  // before it some wait for him
  scene.Run(15);
  EXPECT_FALSE(someBot(drives)) << "it is his";
  Put({0, 0.1f, 240});
  EXPECT_TRUE(Until(40, [&] { return someBot(drives); }));
  EXPECT_TRUE(Until(40, [&] { return someBot(isOver); })) << "over the jam, and out before the gate";

  Begin(8);
  // With the gates open, the unused ferry is what should keep the bots back in the next check.
  for (Door* gate : FindAllInScene<Door>()) gate->OpenDoor();
  Lift& ferry = Ferry();
  scene.Run(15);
  EXPECT_FALSE(someBot([](const CheckpointProgress& bot) { return bot.Position().z > 330; }))
      << "not before he has used it";
  ferry.Activate();
  EXPECT_TRUE(Until(60, [&] { return someBot([](const CheckpointProgress& bot) { return bot.Position().z > 335; }); }));
  ASSERT_TRUE(Until(30, [&] { return ferry.Position().z > 332.9f; }));
  // The ferry has been across and is on its way back, so the bot set on it now has missed the
  // landing.
  ASSERT_TRUE(Until(10, [&] { return ferry.Position().z < 327; }));
  const CheckpointProgress& late = *Course().m_bots.front();
  late.Get<CharacterMotor>().SetPosition(ferry.Position());
  // Position and waypoint are set together, so that his route goes on from the ferry and not from
  // where he was heading before.
  late.Get<RouteFollowState>().SetWaypoint(*ferry.waypointWaitOn);
  EXPECT_TRUE(Until(30, [&] { return late.Position().z > 335; })) << "nobody who is brought back is left on it";
}

TEST_F(House, BotsStayOnTheFerryUntilItIsThere) {
  Begin(8);
  Lift& ferry = Ferry();
  for (const auto& bot : Course().m_bots) {
    bot->Get<CharacterMotor>().SetPosition(ferry.Position());
    bot->Get<RouteFollowState>().SetWaypoint(*ferry.waypointWaitOn);
  }
  ferry.Activate();
  for (const auto& bot : Course().m_bots) EXPECT_TRUE(Until(20, [&bot] { return bot->Position().z > 335; }));
}

TEST_F(House, BotsGetOverTheRoofs) {
  Begin(4);
  const Vec3 edge{0, 15, 33.2f};
  const auto nodes = FindAllInScene<WaypointNode>();
  const auto first =
      std::ranges::find_if(nodes, [edge](const auto* node) { return Distance(node->Position(), edge) < 0.1f; });
  ASSERT_NE(first, nodes.end());
  for (const auto& bot : Course().m_bots) {
    bot->Get<CharacterMotor>().SetPosition(edge);
    bot->Get<RouteFollowState>().SetWaypoint(**first);
  }
  // Passing z = 66 in a fall would not do; he must also stand on firm ground.
  for (const auto& bot : Course().m_bots)
    EXPECT_TRUE(Until(20, [&bot] { return bot->Position().z > 66 && bot->Get<CharacterMotor>().StableOnGround(); }));
}

TEST_F(House, BotsComeAlongForTenMinutes) {
  int died = 0;
  for (const auto& bot : Course().m_bots)
    bot->Get<Parkour_DeathEvent>().OnDeath.Add([&died](CheckpointProgress&) { ++died; });
  float walked = 0;
  for (int half = 0; half < 20; ++half) {
    for (int i = 0; i < 30; ++i) {
      const Vec3 before = Course().m_bots.front()->Position();
      scene.Run(1);
      // Capped at 8 a second, so that a return to a checkpoint does not pass for walking: a jump
      // of 60 adds 8.
      walked += std::min(Distance(before, Course().m_bots.front()->Position()), 8.0f);
    }
    // Once a minute: halves 1, 3 and 15 give checkpoints 1, 2 and 8, and from there on min keeps
    // it at 8.
    if (half % 2) Course().SetPlayerCheckpoint(std::min(half / 2 + 1, 8));
    for (const auto& bot : Course().m_bots) {
      EXPECT_GT(bot->Position().y, -5);
      EXPECT_LE(std::abs(bot->CurrentCheckpointId - Course().GetPlayerCheckpoint()), 9);
    }
  }
  EXPECT_GT(walked, 120);
  EXPECT_LT(died, 200);
}
