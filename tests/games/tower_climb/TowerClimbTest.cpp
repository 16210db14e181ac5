/*
 * Tests the worm alone, then the bots that flee from it, and at last some small parts of the game.
 * The first fixture lays a chain of waypoints and follows the worm's states while prey is moved,
 * hidden or destroyed. The second pins a worm without speed wherever a test wants it and lets
 * wired-up bots react on a flat way with one hollow. Both depend on frames being run between a
 * change and its check, since the states move on only as the scene runs.
 */
#include "TestScene.h"
#include "characters/bots/Bot.h"
#include "characters/player/ReturnToBaseCondition.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "games/tower_climb/PlatformReveal.h"
#include "games/tower_climb/TowerBotBrain.h"
#include "games/tower_climb/WaypointPath.h"

namespace {

// A staircase without stairs: the worm's waypoints lie 4 m apart, each 1.3 m higher.
class WormTest : public testing::Test {
 protected:
  WormTest() {
    const Building building;
    worm = Add<TowerWorm>("worm");
    for (int i = 0; i < 10; ++i) worm->ReturnChain.emplace_back(Add<WormWaypoint>("waypoint", {.at = At(i)}));
    // The same waypoints serve both ways: upwards from At(0) to At(9), and reversed for the
    // descent. The worm's home is the upper end, At(9), which is 11.7 m high and 36 m along.
    worm->DescendChain.assign(worm->ReturnChain.rbegin(), worm->ReturnChain.rend());
    worm->SpawnWaypoint = worm->ReturnChain.back()->transform();
  }
  static Vec3 At(int step) { return {0, 1.3f * static_cast<float>(step), 4.0f * static_cast<float>(step)}; }
  static Object& AddPrey(const char* name, Vec3 at, Tag tag = kBotTag) {
    const Building building;
    auto& prey = Add<BoxCollider>(name, {.at = at});
    prey.object().SetTag(tag);
    prey.object().SetLayer(kRunnerLayer);
    prey.With<KillableFlag>();
    prey.With<SafeZoneOccupant>();
    return prey.object();
  }
  // Runs frame by frame and stops in the first one that shows the state, so the caller can time
  // what follows from there. If the state is already there, no frame is run. The result is false
  // when the time is used up.
  bool Until(float seconds, WormState state) {
    for (; worm->State() != state && seconds > 0; seconds -= Time::kFrame) scene.Frames();
    return worm->State() == state;
  }

  TestScene scene;
  Ref<TowerWorm> worm;
};

TEST_F(WormTest, StaresThenHuntsWhoIsBelowAndTurnsWhenHeGetsAbove) {
  Object& prey = AddPrey("prey", At(7) + kRight * 2.0f);
  // Together with the next wait this brackets the delay: nothing after 0.9 s, but a target by
  // about 1.2 s.
  scene.Run(0.9f);
  EXPECT_EQ(worm->State(), WormState::Idle);
  ASSERT_TRUE(Until(0.3f, WormState::Lock));
  EXPECT_EQ(worm->Target(), &prey);
  scene.Run(1.1f);
  EXPECT_EQ(worm->State(), WormState::Lock);
  // While it stares, the worm stays at the top of its chain. The chase begins between 1.1 s and
  // about 1.3 s after the lock.
  EXPECT_EQ(worm->Position(), At(9));
  ASSERT_TRUE(Until(0.2f, WormState::ChasingDown));
  const Vec3 from = worm->Position();
  scene.Run(1);
  EXPECT_NEAR(Distance(worm->Position(), from), 3, 0.4f);

  // After a second of chasing the worm is some 3 m down its way, so prey set at the very top is
  // now above it.
  prey.transform().SetPosition(At(9));
  scene.Run(2.5f);
  EXPECT_TRUE(worm->State() == WormState::ChasingUp || worm->State() == WormState::Idle) << "he has got past it";
}

TEST_F(WormTest, WaitsAtTheEndOfItsWayAndComesHome) {
  AddPrey("prey", At(8) + kRight);
  ASSERT_TRUE(Until(3, WormState::ChasingDown));
  // The prey goes 3 m below the lowest waypoint and 5 m aside, where the chain doesn't lead. The
  // worm can come no nearer than At(0).
  worm->Target()->transform().SetPosition(At(0) - kUp * 3.0f + kRight * 5.0f);
  // The time for the whole way at 3 m/s, with 3 s to spare: nine steps of about 4.2 m are 37.8 m,
  // so 12.6 + 3 = 15.6 s.
  scene.Run(Length(At(9)) / 3 + 3);
  EXPECT_EQ(worm->Position(), At(0));
  EXPECT_EQ(worm->State(), WormState::ChasingDown) << "it still waits";
  // At 90 m the prey is too far off, and this ends the wait: the target is dropped before the worm
  // climbs home.
  worm->Target()->transform().SetPosition({90, 0, 0});
  ASSERT_TRUE(Until(3, WormState::Returning));
  EXPECT_FALSE(worm->Target());
  ASSERT_TRUE(Until(60, WormState::Idle));
  EXPECT_EQ(worm->Position(), At(9));
}

TEST_F(WormTest, LosesWhoHidesDiesOrIsGone) {
  const struct {
    const char* how;
    void (*disappear)(Object& prey);
  } ways[] = {{"hides", [](Object& prey) { prey.Get<SafeZoneOccupant>().SetInSafeZone(true); }},
              {"dies", [](Object& prey) { prey.Get<KillableFlag>().IsDead = true; }},
              {"is switched off", [](Object& prey) { prey.SetActive(false); }},
              {"is destroyed", [](Object& prey) { prey.Destroy(); }}};
  for (const auto& way : ways) {
    Object& prey = AddPrey(way.how, At(7) + kRight);
    // The plain reference dangles once the prey is destroyed. The Ref turns false instead, so the
    // clean-up below touches only prey that still exists.
    const Ref kept = prey;
    ASSERT_TRUE(Until(90, WormState::ChasingDown)) << way.how;
    ASSERT_EQ(worm->Target(), &prey);
    scene.Run(0.4f);
    way.disappear(prey);
    // Two frames are enough for the worm to notice the loss. It must linger then, not go on
    // hunting or turn home at once.
    scene.Frames(2);
    EXPECT_EQ(worm->State(), WormState::Lingering) << way.how;
    EXPECT_FALSE(worm->Target());
    if (kept) kept->Destroy();
    // Back to idle before the next way is tried, so that each round begins with the same worm and
    // with no old prey about.
    ASSERT_TRUE(Until(90, WormState::Idle)) << way.how;
  }
}

TEST_F(WormTest, PrefersThePlayerIfAsked) {
  // The bot is 5 m from the worm's home and the player 8 m. Without the preference the nearer bot
  // is taken, with it the player in spite of the distance.
  Object& bot = AddPrey("bot", At(9) + kRight * 5.0f);
  Object& player = AddPrey("player", At(9) + kRight * 8.0f, kPlayerTag);
  for (const bool prefers : {false, true}) {
    worm->PreferPlayer = prefers;
    ASSERT_TRUE(Until(90, WormState::Lock));
    EXPECT_EQ(worm->Target(), prefers ? &player : &bot);
    // Hiding both of them makes the worm lose its target and go home. They come out only when it
    // is idle, so the next round chooses afresh between the same two.
    for (Object* prey : {&bot, &player}) prey->Get<SafeZoneOccupant>().SetInSafeZone(true);
    ASSERT_TRUE(Until(90, WormState::Idle));
    for (Object* prey : {&bot, &player}) prey->Get<SafeZoneOccupant>().SetInSafeZone(false);
  }
}

// --- Bots ---

// A way upwards along z with a hollow beside its second waypoint, and a worm that is put wherever it is needed.
class FleeTest : public testing::Test {
 protected:
  FleeTest() {
    // The bots share a layer, and without this they would push one another on the narrow way and
    // at the hollow.
    Physics::NeverTouch(kRunnerLayer, kRunnerLayer);
    const Building building;
    // The box is 1 m thick and centred at -0.5, which puts its upper face at height 0, where the
    // waypoints lie. Along z it reaches from -95 to 95.
    Add<BoxCollider>("ground", {.at = {0, -0.5f, 0}}).SetSize({90, 1, 190});
    for (int i = 0; i < 6; ++i) {
      way.emplace_back(Add<TowerWaypoint>("waypoint", {.at = {0, 0, 10.0f * static_cast<float>(i)}}));
      way.back()->CanMove = true;
      if (i > 0) Join(*way[static_cast<std::size_t>(i) - 1], *way.back());
    }
    zone = Add<TowerSafeZone>("zone");
    const Inside inside(*zone);
    hollow = Add<TowerWaypoint>("hollow", {.at = {4, 0, 10}});
    hollow->CanMove = true;
    hollow->Role = TowerWaypointRole::SafeZone;
    way[1]->AddNextWaypoint(*hollow);
    // The hollow is a dead end: it is entered from the waypoint at z = 10 and leads back only
    // there.
    hollow->AddNextWaypoint(*way[1]);
    worm = Add<TowerWorm>("worm", {.at = {0, 9, 0}});
    // With no speed the worm changes its states but not its place, so the tests alone decide where
    // it is. The huge linger time keeps it from turning home during a test.
    worm->ChaseSpeed = worm->ReturnSpeed = 0;
    worm->LingerDuration = 1e6f;
    worm->SpawnWaypoint = AddObject("home", {.at = {0, 3, 90}}).transform();
    worm->DescendChain = worm->ReturnChain = {Add<WormWaypoint>("waypoint", {.at = {0, 3, 190}})};
  }
  // Puts a climber on the way at the given z and wires its states by hand. Climbing, waiting and
  // idling share one flee state, and that one leads back to climbing. The brain must get the very
  // components that sit on this bot, or it would steer by another one's state.
  Ref<TowerBotBrain> AddClimber(float z) {
    const Building building;
    auto& climb = AddBot<BotClimbState>({.at = {0, 0, z}});
    Object& bot = climb.object();
    bot.SetLayer(kRunnerLayer);
    bot.With<SafeZoneOccupant>();
    auto& perception = bot.With<TowerBotPerception>();
    perception.BaseDetectRange = 40;
    // Without variance the range is exactly 40 for each bot, so none of them is frightened earlier
    // than another by chance.
    perception.RangeVariance = 0;
    auto& flee = bot.With<BotFleeWaypointState>();
    auto& waits = bot.With<BotSafeZoneState>();
    auto& idle = bot.With<BotTowerIdleState>();
    climb.Perception = flee.Perception = waits.Perception = perception;
    climb.fleeState = waits.FleeState = idle.fleeState = flee;
    flee.ClimbState = climb;
    waits.MinTimeout = waits.MaxTimeout = 60;
    waits.SafeZoneTracker = bot.Get<SafeZoneOccupant>();
    auto& brain = bot.With<TowerBotBrain>();
    brain.StateController = bot.Get<BotBrain>();
    brain.Climb = climb;
    brain.Flee = flee;
    brain.WaitSZ = waits;
    brain.DoNothing = idle;
    brain.Perception = perception;
    brain.DeathToggler = bot.Get<KillableFlag>();
    brain.StartWaypoint = way[3];
    return brain;
  }
  // The worm hunts somebody nearby, and so frightens the others.
  void Frighten(Vec3 at) {
    worm->transform().SetPosition(at);
    worm->DetectRange = 200;
    // The place is set again before each frame, and the loop gives up after 400. The range of 200
    // takes in the whole way, so the worm finds prey wherever the climbers stand.
    for (int i = 0; i < 400 && worm->State() != WormState::ChasingDown; ++i) {
      worm->transform().SetPosition(at);
      scene.Frames();
    }
    ASSERT_EQ(worm->State(), WormState::ChasingDown);
  }
  static bool Hides(const Ref<TowerBotBrain>& bot) { return bot->Get<SafeZoneOccupant>().IsProtected(); }

  TestScene scene;
  std::vector<Ref<TowerWaypoint>> way;
  Ref<TowerSafeZone> zone;
  Ref<TowerWaypoint> hollow;
  Ref<TowerWorm> worm;
};

TEST_F(FleeTest, TwoHideAndTheThirdRunsOn) {
  std::vector<Ref<TowerBotBrain>> bots;
  // All three stand just above the waypoint at z = 20, with the worm before them. Their way of
  // escape leads down to z = 10, where the hollow branches off.
  for (const float z : {21.3f, 22.1f, 22.7f}) bots.push_back(AddClimber(z));
  Frighten({0, 2.2f, 23});
  for (int i = 0; i < 480; ++i) {
    scene.Frames();
    worm->transform().SetPosition({0, 2.2f, 25});  // it stays near, and above
  }
  EXPECT_EQ(std::ranges::count_if(bots, Hides), 2);
  // Both places are taken, so a further visitor is refused. The third bot must have run past the
  // branch at z = 10, hence the bound of 8.
  EXPECT_FALSE(zone->TryEnter());
  const auto third = std::ranges::find_if_not(bots, Hides);
  EXPECT_LT((*third)->Position().z, 8);

  // One is brought elsewhere: his place is free at once, and only his.
  (*std::ranges::find_if(bots, Hides))->GoTo(*way[5]);
  // No frame is run after the move, so the place has to be given back within GoTo itself.
  EXPECT_EQ(std::ranges::count_if(bots, Hides), 1);
  // The first try takes the freed place and the second finds the hollow full, as the other bot
  // still sits there. The exit returns what the test took, or the last check would fail.
  EXPECT_TRUE(zone->TryEnter());
  EXPECT_FALSE(zone->TryEnter());
  zone->Exit();

  // 90 m up, the worm is far outside the bots' range of 40. Those in hiding come out and the climb
  // goes on to its end.
  worm->transform().SetPosition({0, 90, 0});
  scene.Run(12);
  EXPECT_EQ(std::ranges::count_if(bots, Hides), 0);
  for (const auto& bot : bots) EXPECT_TRUE(bot->Climb->Finished) << bot->Position().z;
  EXPECT_TRUE(zone->TryEnter() && zone->TryEnter()) << "no place stays taken";
}

TEST_F(FleeTest, WhoDiesInAHollowLeavesIt) {
  const Ref<TowerBotBrain> bot = AddClimber(21);
  Frighten({0, 2.2f, 23});
  for (int i = 0; i < 300 && !Hides(bot); ++i) {
    worm->transform().SetPosition({0, 2.2f, 25});
    scene.Frames();
  }
  ASSERT_TRUE(Hides(bot));
  // Only the flag is set, as a death would set it. The bot must then lose its protection and free
  // its place, or the hollow would stay half full for good.
  bot->DeathToggler->IsDead = true;
  scene.Frames(3);
  EXPECT_FALSE(Hides(bot));
  EXPECT_TRUE(zone->TryEnter() && zone->TryEnter());
}

TEST_F(FleeTest, KnowsWhenTheWormHasPassed) {
  const Ref<TowerBotBrain> bot = AddClimber(200);
  scene.Frames(2);
  // High above the ground, so that the worm can be put below the bot as well as above it. He may
  // fall while the worm is made to hunt, so the loop reads his place anew.
  bot->Get<CharacterMotor>().SetPosition({0, 20, 0});
  const struct {
    float below;
    bool past;
  } places[] = {{-1, false}, {1, false}, {2, true}};
  Frighten({0, 30, 0});
  // No frames run in this loop, so only the difference in height changes. A worm 1 m below hasn't
  // passed yet, but one 2 m below has.
  for (const auto& place : places) {
    worm->transform().SetPosition(bot->Get<CharacterMotor>().Position() - kUp * place.below);
    EXPECT_EQ(bot->WaitSZ->IsWormPast(*worm), place.past) << place.below;
  }
}

// --- The rest ---

TEST(TowerClimb, APlatformAppearsAndBecomesAWay) {
  TestScene scene;
  Ref<PlatformReveal> reveal;
  {
    const Building building;
    reveal = Add<PlatformReveal>("reveal");
    reveal->PlatformRenderer = Add<MeshRenderer>("platform");
    reveal->PlatformRenderer->object().SetActive(false);
    // The empty entry between the doors must be skipped: the third door has to vanish just like
    // the first.
    reveal->DoorRenderers = {Add<MeshRenderer>("door"), nullptr, Add<MeshRenderer>("door")};
    reveal->wpStart = Add<TowerWaypoint>("start");
    reveal->wpRoad = Add<TowerWaypoint>("road");
  }
  scene.Run(0.2f);
  // The road is linked by Show, not at the start. Until then bots have no way from here onto the
  // platform.
  EXPECT_TRUE(reveal->wpStart->m_nextWaypoints.empty());
  reveal->Show();
  EXPECT_TRUE(reveal->PlatformRenderer->object().Active());
  EXPECT_EQ(reveal->wpStart->m_nextWaypoints.front(), reveal->wpRoad);
  // The doors outlast the platform's appearance: still there 1.2 s after Show, gone by 1.4 s.
  scene.Run(1.2f);
  EXPECT_TRUE(reveal->DoorRenderers[0]->object().Active());
  scene.Run(0.2f);
  EXPECT_FALSE(reveal->DoorRenderers[0]->object().Active());
  EXPECT_FALSE(reveal->DoorRenderers[2]->object().Active());
}

TEST(TowerClimb, APathKeepsToItsEnds) {
  TestScene scene;
  auto& path = Add<WaypointPath>("path", {.at = {7, 0, 0}});
  EXPECT_EQ(path.PointAt(3), Vec3(7, 0, 0));
  path.Points = {AddObject("a", {.at = {1, 0, 0}}).transform(), nullptr, AddObject("c", {.at = {3, 0, 0}}).transform()};
  // The expected x for the indices -1 to 3. Indices beyond the ends give the first or last point,
  // and the empty middle entry gives the path's own place, x = 7, as does a path without points.
  const float x[] = {1, 1, 7, 3, 3};
  for (int i = -1; i < 4; ++i) EXPECT_EQ(path.PointAt(i).x, x[i + 1]) << i;
}

TEST(TutorialConditions, HearThatHeIsSentBackToHisBase) {
  struct Base : Component, BaseReturnNotifier {};
  TestScene scene;
  auto& base = Add<Base>("base");
  auto& condition = Add<ReturnToBaseCondition>("condition");
  condition.m_respawn = base;
  int heard = 0;
  condition.Init();
  condition.ConditionTriggered.Add([&heard] { ++heard; });
  base.OnPlayerReturnToBase.Raise();
  EXPECT_EQ(heard, 1);
  // Reset has to end the listening: the second return is raised, but the count stays at 1.
  condition.Reset();
  base.OnPlayerReturnToBase.Raise();
  EXPECT_EQ(heard, 1);
}

}  // namespace
