/*
 * Plays the wave-running game through its real scenes and checks waves, creatures, shops,
 * movement, the tunnel and bots against exact numbers. Most tests enter the scene with bots and
 * launching switched off, put the player somewhere, run scene time and then read the game's own
 * objects. Those objects are reached through singletons or looked up in the scene, so a reference
 * to one belongs to the visit in which it was taken. Saved preferences carry over between visits
 * and are how a bag is filled. The last tests leave waves and bots running and check what must
 * hold in any state.
 */
#include "characters/KillableFlag.h"
#include "characters/Slappable.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/moving/FaceMotorVelocity.h"
#include "characters/moving/G67_CharacterSpeed.h"
#include "collections/rebirth/RebirthScript.h"
#include "collections/shops/TB_UIShopSpeed.h"
#include "collections/widgets/Tsunami_LeaderBoard.h"
#include "core/PlayTest.h"
#include "core/ads/WatchedAds.h"
#include "core/lessons/TutorialProgress.h"
#include "engine/maths/Random.h"
#include "engine/motion/CharacterMotor.h"
#include "engine/time/Date.h"
#include "engine/time/Tween.h"
#include "gameplay/bots/BotZoneFetchState.h"
#include "gameplay/bots/CheckpointBotBrain.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/creatures/Brainrot_PlayerPlate.h"
#include "gameplay/creatures/Brainrot_Pool.h"
#include "gameplay/creatures/UpgradeSlotUI.h"
#include "gameplay/gear/GearShopPopup.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "games/tsunami/GTS_TsunamiManager.h"
#include "games/tsunami/ReceiveBrainrotPopup.h"
#include "games/tsunami/Strips.h"
#include "games/tsunami/TB_GameController.h"
#include "games/tsunami/UnlockVIPPopup.h"
#include "props/GearStand.h"
#include "props/course/RunGame.h"
#include "props/course/Waves.h"
#include "ui/UIController.h"
#include "ui/lessons/HintGesture.h"
#include "ui/lessons/TutorialHandPointer.h"

#include <set>

namespace {

// The accessors look their singleton up on each call, so they stay right after a test enters the
// scene a second time. A reference kept from before that would point into the old visit.
class WaveRunTest : public VisitTest {
 protected:
  // Nobody else plays, nothing rolls, and no lessons are taught.
  void EnterAlone() {
    GamePrefs::CurrentMinigame = 2;
    GamePrefs::SetTutorialStep(TutorialProgress::kFinished);
    Enter("tsunami");
    for (const CheckpointBotBrain* bot : FindAllInScene<CheckpointBotBrain>()) bot->object().SetActive(false);
    // From here on a wave comes only when a test calls Spawn or Send, which is what makes exact
    // counts of waves possible.
    Launcher().StopRoutines();
    // A copy, because Despawn takes the wave out of m_activeTsunamis and would change the list
    // under the loop.
    const auto waves = Pool().m_activeTsunamis;
    for (const auto& wave : waves) wave->Despawn();
  }
  // Of creatures, beside these tools.
  void EnterWithAFullBag(const std::vector<const char*>& tools) {
    constexpr int kAll = 5;
    // The scene is entered twice: the saved count and records are written in between, and the
    // second visit turns them into creatures in the bag. The count has to match the number of
    // records, here ids 0 to 4.
    EnterAlone();
    for (const char* tool : tools) GearDataManager::Unlock(tool);
    GamePrefs::SetHeldBrainrotCount(kAll);
    for (int i = 0; i < kAll; ++i) GamePrefs::SetHeldBrainrotRecord(i, {.id = i, .level = 1});
    EnterAlone();
  }
  static GTS_TsunamiManager& Launcher() { return *GTS_TsunamiManager::Instance; }
  static GTS_TsunamiPool& Pool() { return *GTS_TsunamiPool::Instance; }
  static StockedField& Field() { return *StockedField::Instance; }
  static BrainrotCarrier& Player() { return *BrainrotInteractUsers::Player(); }
  static G67_CharacterSpeed& Speed() { return Player().Get<G67_CharacterSpeed>(); }
  static float MetresASecond() { return Player().Get<PlinthNormalMovementState>().MaxStableMoveSpeed; }
  static void Put(Vec3 at) { Player().Get<CharacterMotor>().SetPosition(at); }
  // Counts by walking the list of creatures on the field. Counted reads the number that the zone
  // keeps for itself, so comparing the two shows whether the zone's bookkeeping has drifted.
  static int Lying(int tier) {
    return static_cast<int>(std::ranges::count_if(Field().Controller->m_activeBrainrots, [tier](const auto& creature) {
      return creature->Data->RarityOrder == tier;
    }));
  }
  static int Counted(int tier) { return Field().m_spawnZones[static_cast<std::size_t>(tier)]->m_currentAmount; }
};

// --- What rolls ---

TEST_F(WaveRunTest, AfterTwentyWavesThreeComeAtOnce) {
  // The volley itself is not counted. In the first game the wave that came by itself and 19
  // spawned ones make 20, then three come at once, and 20 more singles lead to the next volley. In
  // the second game the later gaps are 21.
  const struct {
    const char* game;
    std::vector<int> singles;  // before each volley
  } rows[] = {{"tsunami", {20, 20, 20}}, {"rolling_logs", {20, 21, 21}}};
  for (const auto& row : rows) {
    Enter(row.game);
    Launcher().StopRoutines();
    int singles = static_cast<int>(Pool().m_activeTsunamis.size());  // the first came by itself
    std::vector<int> counts;
    while (counts.size() < 3) {
      // Emptied before each Spawn, so that the size afterwards is what this one call sent: one
      // wave or three. A call that sent none would fail the assertion below.
      Pool().m_activeTsunamis.clear();
      Launcher().Spawn();
      const auto& sent = Pool().m_activeTsunamis;
      EXPECT_TRUE(Launcher().SecondsToNext() >= 3 && Launcher().SecondsToNext() <= 10);
      if (sent.size() == 1) {
        ++singles;
        continue;
      }
      ASSERT_EQ(sent.size(), 3u);
      for (std::size_t i = 0; i < 3; ++i) EXPECT_EQ(sent[i]->GetKind(), GTS_TsunamiManager::kVolley[i]);
      // Stores the singles since the last volley and starts again from 0 in one step.
      counts.push_back(std::exchange(singles, 0));
    }
    EXPECT_EQ(counts, row.singles) << row.game;
  }
}

TEST_F(WaveRunTest, AWaveThatIsTakenBackEarlyGoesNoFartherAndComesAgain) {
  EnterAlone();
  const auto onItsWay = [] { return Pool().m_activeTsunamis.size(); };
  while (onItsWay() == 0) Launcher().Spawn();
  GTS_Tsunami& wave = *Pool().m_activeTsunamis.front();
  scene.Run(1);
  wave.Despawn();
  // The second call must change nothing. If it put the wave into the pool again, the two Get calls
  // further down would both hand out the same object.
  wave.Despawn();
  const Vec3 at = wave.Position();
  // Long enough for a movement that was still running to show itself as a changed position.
  scene.Run(60);
  EXPECT_EQ(wave.Position(), at);
  EXPECT_FALSE(wave.object().Active());
  // The declarators are evaluated from left to right, so first gets the wave that was just given
  // back and second has to be another one. Both go back before the launcher is used again.
  GTS_Tsunami *first = Pool().Get(wave.GetKind()), *second = Pool().Get(wave.GetKind());
  EXPECT_EQ(first, &wave);
  EXPECT_NE(second, first) << "lent out to two";
  Pool().Return(*first);
  Pool().Return(*second);

  // It breaks at the shore, on time.
  Launcher().Spawn();
  ASSERT_EQ(onItsWay(), 1u);
  // The way is the length of the strips plus 9, divided by this wave's own speed. It is checked
  // 0.5 s before that time and 0.3 s after it, so the arrival must fall within a window of 0.8 s.
  const float seconds = (-Strips::End() + 9) / Pool().m_activeTsunamis.front()->_speed;
  scene.Run(seconds - 0.5f);
  EXPECT_EQ(onItsWay(), 1u);
  scene.Run(0.8f);
  EXPECT_EQ(onItsWay(), 0u);
}

// In a game that has three kinds of them.
TEST_F(WaveRunTest, KindsThatAreMissingAreLeftOut) {
  {
    // The inner block ends both guards before the pool is used for the first time. Only three
    // kinds are listed in the pool, so asking it for another one gives nothing.
    const Building building;
    auto& pool = Add<GTS_TsunamiPool>("Waves");
    const AsTemplate templates;
    for (const auto type : {GTS_TsunamiType::_slow, GTS_TsunamiType::_veryFast, GTS_TsunamiType::_normal2})
      pool._listTsunami.emplace_back(Add<WallOfWater>("Wave", {.type = type}).Get<GTS_Tsunami>());
  }
  EXPECT_FALSE(Pool().Get(GTS_TsunamiType::_fast));
  auto& launcher = Add<GTS_TsunamiManager>("Sea");
  launcher.m_startPos = AddObject("from", {.at = {0, 0, -500}}).transform();
  launcher.m_endPos = AddObject("to").transform();
  std::size_t before = 0;
  int sent = 0, missed = 0;
  // No scene time passes in this loop, so no wave arrives and the active count can only grow. A
  // larger count therefore means that the call sent something.
  while (sent < 20) {
    const int wait = launcher.SecondsToNext();
    launcher.Spawn();
    const std::size_t now = Pool().m_activeTsunamis.size();
    now > before ? ++sent : ++missed;
    // A roll of a missing kind must also leave the waiting time as it was.
    EXPECT_TRUE(now > before || launcher.SecondsToNext() == wait);
    before = now;
  }
  EXPECT_GT(missed, 20);
  // Over 40 calls were made but only 20 sent a wave, so the volley is due after twenty waves sent,
  // not after twenty rolls. One of its three kinds is missing here, which gives 20 + 2 = 22.
  launcher.Spawn();
  EXPECT_EQ(Pool().m_activeTsunamis.size(), 22u) << "two of the volley's three";
}

TEST_F(WaveRunTest, WhoLiesLowIsPassedOver) {
  EnterAlone();
  // The middle of the ditch: z falls on the way out, and DitchAt gives the edge nearer home. In
  // the rows y is -2.2 on the ditch floor and -0.6 on a strip.
  const float ditch = Strips::DitchAt(1) - Strips::kDitch / 2;
  const struct {
    const char* where;
    Vec3 at;
    bool drowns;
  } rows[] = {{"on the floor of a ditch", {3, -2.2f, ditch}, false},
              {"at the foot of its ramp", {3, -2.2f, ditch - 0.9f}, false},
              {"half-way up", {3, -1.3f, ditch - 2}, true},
              {"on a strip", {-15, -0.6f, ditch - 9}, true},
              {"at home", {0, 0, 4}, false}};
  for (const auto& row : rows) {
    Put(row.at);
    scene.Run(0.3f);
    GTS_Tsunami& wave = *Pool().Get(GTS_TsunamiType::_hacker);
    // The wave starts 20 farther out than the player and rolls to 8 past him, but not beyond z =
    // 2. For the row at home, z = 4, the target would be 12 and is cut to 2, so it stops short of
    // him.
    wave.transform().SetPosition({0, -0.7f, row.at.z - 20});
    Pool().Send(wave);
    Tween(wave.transform())
        .MoveTo(Vec3(0, -0.7f, std::min(row.at.z + 8, 2.0f)))
        .AtSpeed(wave._speed)
        .Ease(Ease::Linear);
    scene.Run(1);
    auto& flag = Player().Get<KillableFlag>();
    EXPECT_EQ(flag.IsDead, row.drowns) << row.where;
    if (flag.IsDead) {
      // He has to give up the revival before the next row, or he would still be dead there and the
      // row would prove nothing.
      UIController::GetElement<Kestrin_RevivePopup>()->buttonNoThanks->OnClick.Raise();
      scene.Run(0.5f);
    }
    EXPECT_FALSE(flag.IsDead);
    wave.Despawn();
  }
}

TEST_F(WaveRunTest, NobodyComesBackBehindAWall) {
  EnterAlone();
  Transform& place = AddObject("Beside it", {.at = {-15.6f, -0.7f, -10}}).transform();
  // The extremes start on the far side of what is expected, so the draws replace them. The place
  // is at x = -15.6, only 0.4 from the limit at -16, while the other check wants a draw more than
  // 0.6 away from it. An even scatter to both sides could not pass both.
  float least = 0, most = -16;
  for (int i = 0; i < 500; ++i) {
    Player().Get<FaceMotorVelocity>().Apply({.transform = place});
    const float x = Player().Get<CharacterMotor>().Position().x;
    least = std::min(least, x);
    most = std::max(most, x);
  }
  EXPECT_GT(least, -16);
  EXPECT_GT(most, -15) << "not always on the same spot";
}

// --- Who lies there ---

TEST_F(WaveRunTest, StripsStayFullWhateverHappensToTheirCreatures) {
  EnterAlone();
  for (int tier = 0; tier < 8; ++tier) EXPECT_EQ(Lying(tier), 8) << tier;
  EXPECT_EQ(Lying(8), 0);
  const auto all = [](int tier, int lie, const char* why) {
    EXPECT_EQ(Lying(tier), lie) << why;
    EXPECT_EQ(Counted(tier), lie) << why;
  };
  PlinthBaseBrainrot& creature = *Field().FindLying(3);
  Put(creature.Position() + Vec3(1, 0, 0));
  // The player gets a moment beside the creature before Take is called on it.
  scene.Run(0.3f);
  ASSERT_TRUE(creature.m_interactComponent->Take(0));
  all(3, 8, "another came");
  EXPECT_FALSE(Field().IsLying(creature));
  Player().UnequipCarrierIfEquipped();
  all(3, 9, "laid down again");
  EXPECT_TRUE(Field().IsLying(creature));
  // Follows the count on one strip: 8 lie, one is taken and replaced at once, so laying it down
  // makes 9. When its time runs out nothing replaces it, because 8 are still there.
  creature.RemainingTime = 1;
  scene.Run(1.2f);
  all(3, 8, "it has gone, and was one too many");
  // All 64 timers are set to end together, so each strip must refill eight places in the same
  // moment and the zone counters must keep up with it.
  for (const auto& lying : std::vector(Field().Controller->m_activeBrainrots)) lying->RemainingTime = 1;
  scene.Run(1.2f);
  for (int tier = 0; tier < 8; ++tier) all(tier, 8, "all at once");

  // The last strip: three of the rarest for three minutes, and none instead of those.
  Field().StartCelestialEvent();
  all(8, 3, "landed");
  Field().StartCelestialEvent();
  all(8, 3, "no more than that");
  PlinthBaseBrainrot& rarest = *Field().FindLying(8);
  // Compared exactly, since no scene time has passed since the landing.
  EXPECT_EQ(rarest.RemainingTime, 180);
  EXPECT_EQ(rarest.m_timeRemaining->GetText(), "180s") << "from the start";
  Put(rarest.Position() + Vec3(1, 0, 0));
  ASSERT_TRUE(rarest.m_interactComponent->Take(0));
  // Unlike the other strips this one is not refilled when a creature is taken.
  all(8, 2, "taken");
  Player().Get<KillableFlag>().IsDead = true;
  scene.Run(0.2f);
  all(8, 3, "dropped by a death");
  // One second more than their whole time, and the one that was carried and dropped is gone by
  // then as well.
  scene.Run(181);
  all(8, 0, "gone");
}

TEST_F(WaveRunTest, EventsComeOnTimeAndSoonerForAdvertisements) {
  EnterAlone();
  auto& ads = WatchedAds::Offer();
  auto& game = static_cast<TB_GameController&>(Field());
  EXPECT_NEAR(game.m_celestialCountdown->GetRemainingSeconds(), 300, 1);
  EXPECT_NEAR(game.m_adminAbuseCountdown->GetRemainingSeconds(), 420, 1);
  // At 90 s a click, 300 goes to about 210, 120 and 30, and the fourth click starts the event. The
  // pauses add up to less than 5 s, which is why the new countdown is still above 295.
  for (int i = 0; i < 4; ++i) {
    game.m_skipCelestial->Clicked({});
    scene.Run(1.1f);
  }
  EXPECT_EQ(Lying(8), 3) << "with less than 90 s left it comes at once";
  EXPECT_GT(game.m_celestialCountdown->GetRemainingSeconds(), 295);
  EXPECT_EQ(ads.asked.front(), where::rw_tsunami_celestial_reduce_time_event);
  // Runs 5 s into the rain. While it falls, its countdown is hidden and skipping is not offered.
  scene.Run(static_cast<float>(game.m_adminAbuseCountdown->GetRemainingSeconds()) + 5);
  EXPECT_TRUE(game.m_raining->Active());
  EXPECT_FALSE(game.m_skipAdmin->IsOffered());
  EXPECT_FALSE(game.m_adminAbuseCountdown->object().Active());
  scene.Run(200);
  EXPECT_FALSE(game.m_raining->Active());
  EXPECT_TRUE(game.m_skipAdmin->IsOffered());
  // About 205 s have passed since the rain began. A countdown of 420 s that had started together
  // with it would be near 215, so more than 300 shows that it starts when the rain ends.
  EXPECT_GT(game.m_adminAbuseCountdown->GetRemainingSeconds(), 300);
}

TEST_F(WaveRunTest, WhereHeIsCanBeHeardAndRead) {
  EnterAlone();
  auto& game = static_cast<TB_GameController&>(Field());
  const Text& label = game.m_currentZoneText->Label();
  // Put jumps, so each walk across the shore in this test stops at z = 2 in between, on the way
  // out as well as on the way home. The default height is that of the strips; at home 0.1 is
  // passed.
  const auto go = [this](float z, float y = -0.6f) {
    Put({2, y, z});
    scene.Run(0.3f);
  };
  EXPECT_TRUE(game.m_musicSwap->IsIdling);
  EXPECT_FALSE(label.object().Active());
  go(2, 0.1f);
  go(-9);
  EXPECT_FALSE(game.m_musicSwap->IsIdling);
  EXPECT_EQ(label.GetText(), "Common");
  go(Strips::DitchAt(2) - 9);
  EXPECT_EQ(label.GetText(), "Rare");
  go(2, 0.1f);
  go(9, 0.1f);
  EXPECT_TRUE(game.m_musicSwap->IsIdling);
  EXPECT_FALSE(label.object().Active());
  go(2, 0.1f);
  go(-9);
  Player().Get<Parkour_DeathEvent>().Kill();
  scene.Run(0.5f);
  UIController::GetElement<Kestrin_RevivePopup>()->buttonNoThanks->OnClick.Raise();
  scene.Run(0.5f);
  // He did not walk back over z = 2 this time, so coming back after a death has to reset the music
  // by itself.
  EXPECT_TRUE(game.m_musicSwap->IsIdling) << "he comes back at home";

  // The faster he and the more often reborn, the higher his place.
  const auto& board = *FindInScene<Tsunami_LeaderBoard>();
  // The place is 1000 - speed * (rebirths + 1), but not better than 600. For 47 and 2 that is 1000
  // - 141 = 859; for 998 and 0 it would be 2, and 600 is shown.
  const struct {
    int speed, rebirths;
    const char* place;
  } rows[] = {{20, 0, "#980"}, {47, 0, "#953"}, {47, 2, "#859"}, {998, 0, "#600"}};
  for (const auto& row : rows) {
    GamePrefs::SetRebirthCount(row.rebirths);
    Speed().SetSpeed(row.speed);
    // Read without running a frame, so the board has to be up to date as soon as SetSpeed returns.
    // The value one row higher is his speed plus 1, which keeps him just below it.
    EXPECT_EQ(board.txtIndex[2]->GetText(), row.place);
    EXPECT_EQ(board.txtValue[1]->GetText(), std::to_string(row.speed + 1));
  }
}

// --- What money buys ---

TEST_F(WaveRunTest, SpeedIsSoldSinglyAndInPacks) {
  EnterAlone();
  auto& shop = *UIController::GetElement<TB_UIShopSpeed>();
  MoneyController& money = *shop.m_moneyController;
  // Each level costs 1.167 times the one before, and the result is cut to a whole number: 233 *
  // 1.167 = 271.9 gives 271, and 233 * 1.167^2 = 317.3 gives 317.
  const struct {
    int level;
    int64_t single;
  } prices[] = {{0, 233}, {1, 271}, {2, 317}, {5, 504}, {11, 1273}};
  for (const auto& row : prices) {
    shop.ResetSpeedUpgrades();
    if (row.level) shop.GrantByAd(row.level);
    EXPECT_EQ(shop.NextPrice(), row.single) << row.level;
    EXPECT_EQ(Speed().GetCurrentSpeed(), static_cast<float>(20 + row.level));
  }
  // The factors are sums of the powers of 1.167, so for five levels 1 + 1.167 + ... + 1.167^4 =
  // 6.97296. A pack costs what its levels cost one after another and brings no discount.
  const struct {
    int pack;
    double factor;
  } packs[] = {{1, 1}, {5, 6.97296}, {10, 22.06581}};
  for (const auto& row : packs) {
    shop.ResetSpeedUpgrades();
    money.m_totalMoney = 233 * row.factor - 1;
    shop.BuyWithMoney(row.pack);
    EXPECT_EQ(GamePrefs::GetSpeedLevel(), 0) << "too dear by a coin";
    money.m_totalMoney = 233 * row.factor + 1;
    shop.BuyWithMoney(row.pack);
    EXPECT_EQ(GamePrefs::GetSpeedLevel(), row.pack);
    // The tolerance tells an uncut sum from a sum of cut prices. Five levels cost 1624.7, while
    // 233 + 271 + 317 + 370 + 432 is 1623 and would leave 2.7 instead of 1.
    EXPECT_NEAR(money.m_totalMoney, 1, 0.1);
  }
  // It never becomes cheap, or free.
  shop.ResetSpeedUpgrades();
  // The last level whose price still fits into int64_t: about 8.6e18, where level 248 would need
  // about 1.0e19. Above it the price has to stay at least as high instead of wrapping round to a
  // negative number.
  shop.GrantByAd(247);
  const int64_t dear = shop.NextPrice();
  for (int i = 0; i < 9; ++i) {
    shop.GrantByAd(100);
    EXPECT_GE(shop.NextPrice(), dear);
  }
}

// A hand points at what he can afford: a rebirth first.
TEST_F(WaveRunTest, AHandPointsAtTheSpeedThatHeCanAfford) {
  EnterAlone();
  const HandGesture& hand = *FindInScene<HintGesture>()->m_gesture;
  const RunButtons& buttons = *FindInScene<RunButtons>();
  MoneyController& money = *UIController::GetElement<TB_UIShopSpeed>()->m_moneyController;
  // 233 is the price of the first level, so 232 gives no hint. In the last row the money is the
  // same, but at speed 40 the rebirth button is pointed at instead of the speed button.
  const struct {
    double money;
    int speed;
    const ButtonEffectLogic* button;
  } rows[] = {{232, 20, nullptr}, {233, 20, buttons.speedButton.Get()}, {233, 40, buttons.rebirthButton.Get()}};
  for (const auto& row : rows) {
    money.m_totalMoney = row.money;
    Speed().SetSpeed(row.speed);
    scene.Run(61);
    EXPECT_EQ(hand.Shows(), row.button != nullptr) << row.money;
    if (row.button) {
      EXPECT_LT(glm::distance(hand.Tip(), Vec2(row.button->Position())), 60) << row.speed;
    }
    // The hand has gone again after these 9.2 s, and so each row starts without one. After the
    // loop another minute brings it back, since the last row's money is still there.
    scene.Run(9.2f);
    EXPECT_FALSE(hand.Shows());
  }
  scene.Run(60);
  EXPECT_TRUE(hand.Shows());
  Put({0, 0, -12});
  scene.Frames(2);
  EXPECT_FALSE(hand.Shows()) << "among the waves he has to run";
}

TEST_F(WaveRunTest, ToolsAreThereAgainOnTheNextVisit) {
  EnterAlone();
  UIController::GetElement<GearShopPopup>()->m_moneyController->AddMoney(500);
  Put(FindInScene<GearStand>()->transform().ToWorld({0, 0, 2}));
  scene.Run(0.5f);
  Do("tap Use");
  scene.Run(0.5f);
  Do("tap Slap Hand/Buy");
  // The tool was bought in the visit before. It has to be on the toolbar again but not in his
  // hand, and a tap puts it there.
  EnterAlone();
  EXPECT_FALSE(Player().m_gearController->GetGear(PlinthSlotType::HAND_RIGHT));
  Do("tap slap-hand");
  EXPECT_TRUE(Player().m_gearController->GetGear(PlinthSlotType::HAND_RIGHT));
}

// Three tools and five creatures are more than the toolbar shows at a time.
TEST_F(WaveRunTest, WhoCanHoldACreatureIntoTheRainSeesIt) {
  EnterWithAFullBag({"slap-hand", "gravity-coil", "speed-coil"});
  // With a tool in hand he holds no creature, which is the state in which the pointer is needed.
  // The same tap at the end of each round brings that state back.
  Do("tap slap-hand");
  ASSERT_FALSE(Player().HoldingBrainrot);
  MutationZone& rain = *Field().m_rain;
  rain.Start(rain.CycleRoutine());
  scene.Run(4.5f);
  // Bound to the static member itself, so a pointer that is set later is seen here too; that is
  // why it is tested for null in each round.
  const auto& hand = TutorialHandPointer::Instance;
  for (const Vec3 place : {rain.Position(), Player().m_owningBase->transform().ToWorld({0, 0, 2}), rain.Position()}) {
    Put(place);
    scene.Run(0.5f);
    ASSERT_TRUE(hand && hand->m_pointGesture->Shows());
    // Taps where the hand points and not at a named button. This fails if the creature's button is
    // scrolled out of the toolbar's view or the hand points beside it.
    Tap(hand->m_pointGesture->Tip());
    EXPECT_TRUE(Player().HoldingBrainrot);
    Do("tap slap-hand");
  }
}

TEST_F(WaveRunTest, WhoBuysAToolWithAFullBagSeesItAtOnceAndOutThere) {
  EnterWithAFullBag({"gravity-coil", "speed-coil"});
  Put({0, 0, 8});
  auto& shop = *UIController::GetElement<GearShopPopup>();
  shop.m_moneyController->AddMoney(500);
  shop.Show();
  scene.Run(0.5f);
  Do("tap Slap Hand/Buy");
  shop.Hide();
  scene.Run(0.5f);
  // The same tap puts the tool on in the first round and takes it off in the second. Walking in
  // and out between them must not push its button out of reach.
  for (const bool worn : {true, false}) {
    Do("tap slap-hand");
    EXPECT_EQ(Player().m_gearController->GetGear(PlinthSlotType::HAND_RIGHT) != nullptr, worn);
    for (const float z : {18.0f, 8.0f}) {  // in and out
      Put({0, 0, z});
      scene.Run(0.2f);
    }
  }
}

TEST_F(WaveRunTest, SlotsAreSoldUntilThereAreNoMore) {
  EnterAlone();
  auto& shop = *UIController::GetElement<UpgradeSlotUI>();
  auto& ads = WatchedAds::Offer();
  EXPECT_EQ(UpgradeSlotUI::PriceAt(10), 30000);
  EXPECT_EQ(UpgradeSlotUI::PriceAt(11), 50100);
  // Exactly the prices of two slots, 30000 + 50100. The third press of Buy has to be refused,
  // leaving 12 slots and no debt.
  shop.m_moneyController->m_totalMoney = 80100;
  const auto press = [&](const char* button) {
    shop.Show();
    scene.Run(0.5f);
    for (ButtonEffectLogic* found : shop.object().FindAllBelow<ButtonEffectLogic>(Search::All))
      if (found->object().Name() == button) found->OnClick.Raise();
    scene.Run(1.1f);
  };
  press("Buy");
  press("Buy");
  press("Buy");
  EXPECT_EQ(Player().m_owningBase->m_currentSlots, 12);
  EXPECT_EQ(shop.m_moneyController->m_totalMoney, 0);
  // Eight advertisements lead from 12 slots to 20. The ninth press finds them full and must not
  // ask for another one.
  for (int i = 0; i < 9; ++i) press("Watch");
  EXPECT_EQ(Player().m_owningBase->m_currentSlots, 20);
  EXPECT_TRUE(UpgradeSlotUI::IsFull());
  EXPECT_EQ(ads.asked.size(), 8u) << "none for nothing";
}

// A boost, slow mode and a coil, begun and ended in every possible order.
TEST_F(WaveRunTest, WhatMakesFasterOrSlowerLeavesNothingBehind) {
  EnterAlone();
  Speed().SetSpeed(27);
  const float usual = 27 * 0.3f, coil = 4.3f;
  EXPECT_NEAR(MetresASecond(), usual, 1e-4f);
  auto& walking = Player().Get<PlinthNormalMovementState>();
  // Each pair holds how an effect begins and how it ends. The coil adds metres a second directly,
  // while the other two go through the player's speed.
  const std::pair<std::function<void()>, std::function<void()>> effects[] = {
      {[] { Speed().ActivateSpeedBoost(2); }, [] { Speed().EndSpeedBoost(); }},
      {[] { Speed().SetSlowMode(true); }, [] { Speed().SetSlowMode(false); }},
      {[&] { walking.AddMoveSpeed(coil); }, [&] { walking.AddMoveSpeed(-coil); }}};
  // Each effect stands here twice: its first turn switches it on, its second off. For example 0,
  // 1, 0, 1 ends the boost while slow mode is still on. The list must start sorted for
  // next_permutation to reach all 6! / (2! * 2! * 2!) = 90 orders.
  std::vector<int> order{0, 0, 1, 1, 2, 2};
  int orders = 0;
  do {
    bool on[3] = {};
    for (const int effect : order) {
      on[effect] = !on[effect];
      on[effect] ? effects[effect].first() : effects[effect].second();
    }
    EXPECT_NEAR(MetresASecond(), usual, 1e-3f) << testing::PrintToString(order);
    ++orders;
  } while (std::next_permutation(order.begin(), order.end()));
  EXPECT_EQ(orders, 90);

  // Bought while a boost runs: the new speed and the old bonus.
  Speed().ActivateSpeedBoost(2);
  Speed().AddSpeed(3);
  // The boost at factor 2 added 27, the speed at its start, and keeps that amount when 3 are
  // bought: 57 * 0.3 = 17.1. Doubling the new speed would give 18.
  EXPECT_NEAR(MetresASecond(), (30 + 27) * 0.3f, 1e-3f);
  Speed().ActivateSpeedBoost(2);
  EXPECT_NEAR(MetresASecond(), (30 + 27) * 0.3f, 1e-3f) << "one at a time";
  Speed().EndSpeedBoost();
  EXPECT_NEAR(MetresASecond(), 9, 1e-3f);
}

TEST_F(WaveRunTest, DitchesHoldOnlyWhoIsVeryFast) {
  EnterAlone();
  const float ditch = Strips::DitchAt(1) - Strips::kDitch / 2;
  const auto go = [this](float z, float y) {
    Put({2, y, z});
    scene.Run(0.2f);
  };
  // Chosen around the ditch's limit of 16 metres a second: 53 * 0.3 = 15.9 stays as it is, 54 *
  // 0.3 = 16.2 is cut, and 110 is far above it.
  for (const int speed : {20, 53, 54, 110}) {
    go(ditch - 9, -0.6f);
    Speed().SetSpeed(speed);
    const float usual = static_cast<float>(speed) * 0.3f;
    go(ditch, -2.2f);
    EXPECT_NEAR(MetresASecond(), std::min(usual, 16.0f), 1e-3f);
    for (const float expected : {6.0f, std::min(usual, 16.0f)}) {
      Speed().ToggleSlowMode();
      scene.Frames(2);
      EXPECT_NEAR(MetresASecond(), expected, 1e-3f) << "he walks, and runs again";
    }
    // The limit is in force while the speed changes. Outside, the full new speed has to appear,
    // neither the 16 from below nor the speed from before the purchase.
    Speed().AddSpeed(1);  // bought down there
    go(ditch - 9, -0.6f);
    EXPECT_NEAR(MetresASecond(), usual + 0.3f, 1e-3f);
    go(ditch, -2.2f);
    // A death takes him out of the ditch without walking up its ramp, so the limit must be lifted
    // on this way too.
    Player().Get<Parkour_DeathEvent>().Kill();
    scene.Run(0.5f);
    UIController::GetElement<Kestrin_RevivePopup>()->buttonNoThanks->OnClick.Raise();
    scene.Run(0.5f);
    EXPECT_NEAR(MetresASecond(), usual + 0.3f, 1e-3f) << "he died there";
  }
}

TEST_F(WaveRunTest, TheTunnelOpensForOneVisit) {
  EnterAlone();
  auto& ads = WatchedAds::Offer();
  auto& popup = *UIController::GetElement<UnlockVIPPopup>();
  auto& tunnel = *FindInScene<GlassTunnel>();
  ASSERT_EQ(tunnel.m_doors.size(), 6u);
  const float x = GlassTunnel::kFrom + GlassTunnel::kWidth / 2;
  Put({x, 0.2f, 11.5f});
  scene.Run(0.3f);
  EXPECT_FALSE(popup.isShow);
  // Sets the velocity anew in each frame, at 60 frames a second. The vertical part is carried
  // over, so that falling and jumping go on while he walks.
  const auto walk = [&](Vec3 way, float seconds) {
    Player().Get<PlinthBrain>().m_externalRotationReference = nullptr;
    for (int i = 0; i < ToInt(seconds * 60); ++i) {
      Player().Get<CharacterMotor>().SetBaseVelocity(way + Vec3(0, Player().Get<CharacterMotor>().BaseVelocity().y, 0));
      scene.Frames();
    }
  };
  // Three seconds at 5 lead from z = 11.5 to -3.5 if nothing stands in the way, so ending above 0
  // means that the door stopped him.
  walk({0, 0, -5}, 3);
  EXPECT_TRUE(popup.isShow);
  EXPECT_GT(Player().Position().z, 0) << "its door is shut";
  auto& motor = Player().Get<CharacterMotor>();
  Put({x, 0.2f, 4});
  // He has to be released from the ground first, or the motor would hold him there and swallow the
  // upward velocity.
  motor.ForceUnground();
  motor.SetBaseVelocity({0, 10, 0});
  walk({0, 0, -12}, 1);
  EXPECT_GT(Player().Position().z, 0) << "nobody jumps over it";
  popup.m_unlockButton->OnClick.Raise();
  EXPECT_EQ(ads.asked, std::vector{where::rw_unlocked_vip_zone});
  EXPECT_FALSE(popup.isShow);
  walk({0, 0, -12}, 12);
  EXPECT_LT(Player().Position().z, Strips::DitchAt(4) - 3) << "to its end";
  const float ditch = Strips::DitchAt(3) - Strips::kDitch / 2;
  Put({x, -2.2f, ditch});
  walk({-5, 0, 0}, 2);
  EXPECT_LT(Player().Position().x, 13) << "out into a ditch";
  EXPECT_NEAR(Player().Position().y, -2.3f, 0.1f);
  Put({x, 0.2f, 11.5f});
  walk({0, 0, -5}, 1);
  EXPECT_FALSE(popup.isShow) << "nobody is asked twice";
  Enter("tsunami");
  // A new visit shuts the door again, so the unlocking is not saved.
  EXPECT_TRUE(FindInScene<GlassTunnel>()->m_doors.front()->Active());
}

// --- Everything at once ---

// Each creature that the pool has lent out is in one place, and zones count what lies.
void ExpectOnePlaceForEach(const std::string& act) {
  std::vector<const PlinthBaseBrainrot*> found;
  for (const auto& creature : StockedField::Instance->Controller->m_activeBrainrots) found.push_back(creature.Get());
  for (const auto& user : BrainrotInteractUsers::m_users) {
    for (const auto& creature : user->m_currentHoldingBrainrots) found.push_back(creature->m_brainrot.Get());
    for (const auto& creature : user->m_stackedCarrierGear->m_brainrots) found.push_back(creature->m_brainrot.Get());
    for (const auto& slot : user->m_owningBase->m_activeSlots) found.push_back(slot->Creature());
  }
  const std::set<const PlinthBaseBrainrot*> different(found.begin(), found.end());
  ASSERT_EQ(different.size(), found.size()) << act;
  ASSERT_EQ(different.size(), Brainrot_Pool::Instance->Pool.Actives().size()) << act;
}

TEST_F(WaveRunTest, AThousandRandomActsLoseAndDoubleNothing) {
  // Unlike EnterAlone this leaves bots and waves running, so they interfere with the random acts.
  GamePrefs::CurrentMinigame = 2;
  GamePrefs::SetTutorialStep(TutorialProgress::kFinished);
  Enter("tsunami");
  auto& ads = WatchedAds::Offer();
  auto& shop = *UIController::GetElement<TB_UIShopSpeed>();
  auto& present = *UIController::GetElement<ReceiveBrainrotPopup>();
  auto& revival = *UIController::GetElement<Kestrin_RevivePopup>();
  auto& rebirth = *UIController::GetElement<RebirthScript>();
  Brainrot_BaseManager& home = *Player().m_owningBase;
  MoneyController& money = *shop.m_moneyController;
  // Picks among the slots he has bought so far; the number is read at each call because a purchase
  // could raise it.
  const auto slot = [&] { return home.m_owningSlots[static_cast<std::size_t>(Random::Below(0, home.m_currentSlots))]; };
  const struct {
    const char* name;
    std::function<void()> run;
  } acts[] = {
      {"takes one",
       [&] {
         // Nothing may lie on the chosen strip, as on the last one outside its event; then the act
         // does nothing.
         if (const auto* creature = Field().FindLying(Random::Between(0, 8))) {
           Put(creature->Position() + Vec3(0.8f, 0.1f, 0));
           creature->m_interactComponent->Take(0);
         }
       }},
      {"lays them down", [&] { Player().UnequipCarrierIfEquipped(); }},
      {"goes home",
       [&] {
         Put(home.transform().ToWorld({0, 0.1f, 1}));
       }},
      {"sets one down or takes it",
       [&] {
         const auto place = slot();
         // One interaction does both: what happens depends on whether the slot is filled and on
         // what he carries.
         place->Plate->object().Get<EventInteract>().InteractAction.Raise();
       }},
      {"sells", [&] { slot()->Plate->object().Get<Brainrot_PlayerPlate>().Sell(); }},
      {"is slapped",
       [&] {
         Player().Get<Slappable>().TrySlap({1, 3, 2});
       }},
      {"dies", [&] { Player().Get<Parkour_DeathEvent>().Kill(); }},
      {"goes on", [&] { revival.buttonRevive->OnClick.Raise(); }},
      {"gives up", [&] { revival.buttonNoThanks->OnClick.Raise(); }},
      {"buys speed", [&] { money.AddMoney(500), shop.BuyWithMoney(5); }},
      {"walks or runs", [] { Speed().ToggleSlowMode(); }},
      {"is reborn", [&] { rebirth.Rebirth(); }},
      {"gets a present", [&] { present.ShowRandomReward(); }},
      {"accepts it", [&] { present.Accept(); }},
      {"lets the rarest land", [] { Field().StartCelestialEvent(); }},
      {"waits", [&] { scene.Run(3); }},
  };
  for (int i = 0; i < 1000; ++i) {
    const auto& act = acts[Random::Below(0, static_cast<int>(std::size(acts)))];
    act.run();
    // The pause is random and short, so that the next act often falls into the middle of what the
    // last one began.
    scene.Run(Random::Between(0.0f, 0.4f));
    ExpectOnePlaceForEach(std::to_string(i) + ": " + act.name);
    if (HasFatalFailure()) return;
    for (int tier = 0; tier < 9; ++tier) ASSERT_EQ(Counted(tier), Lying(tier)) << i << act.name << tier;
    ASSERT_LE(Player().m_stackedCarrierGear->m_brainrots.size(), 2u);
    ASSERT_GE(money.m_totalMoney, 0);
    // Either he can take something into his hand or the carrier is in it. If neither held, an act
    // would have left his hands locked for good.
    ASSERT_TRUE(Player().m_gearController->CanEquip || Player().m_stackedCarrierGear->IsEquipped()) << i << act.name;
  }
  // Ends what may still be going on before the final look: slow mode, an open revival popup, and a
  // boost or other effect that needs time to wear off. What remains must be the plain speed times
  // 0.3.
  if (Speed().IsSlowMode()) Speed().ToggleSlowMode();
  if (revival.isShow) revival.buttonNoThanks->OnClick.Raise();
  Put({0, 0.1f, 9});  // where no wave comes
  scene.Run(3.2f);
  EXPECT_FALSE(Player().Get<KillableFlag>().IsDead);
  EXPECT_NEAR(MetresASecond(), Speed().GetCurrentSpeed() * 0.3f, 1e-2f);
  EXPECT_FALSE(ads.asked.empty());
}

// --- Bots ---

// Ten minutes of bots alone.
class WaveRunSoak : public WaveRunTest, public testing::WithParamInterface<const char*> {};

TEST_P(WaveRunSoak, BotsBringCreaturesHomeForTenMinutes) {
  Enter(GetParam());
  const std::vector<CheckpointBotBrain*> bots = FindAllInScene<CheckpointBotBrain>();
  ASSERT_EQ(bots.size(), 4u);
  int deaths = 0, objects = 0;
  // The handler is called with true and with false; adding the bool counts only the deaths.
  for (const CheckpointBotBrain* bot : bots)
    bot->deathState->OnDeadChanged.Add([&deaths](bool dead) { deaths += dead; });
  // Ten minutes are run in any case. If fewer than four bots have died by then it goes on, up to
  // twenty, so that a lucky run does not fail the lower limit on deaths.
  for (int minute = 1; minute <= 10 || (deaths < 4 && minute <= 20); ++minute) {  // they may be lucky
    scene.Run(60);
    // Taken after five minutes, when the pools have had time to fill. From then on the number of
    // objects may grow by less than 120, which would not hold if creatures or waves were made anew
    // each time.
    if (minute == 5) objects = Lifecycle::LiveObjects();
    for (const CheckpointBotBrain* bot : bots) {
      const Vec3 at = bot->Position();
      // There is no limit towards negative z, where the strips lie. The height of -4 is below the
      // ditch floors, so only a bot that has fallen through the ground fails it.
      EXPECT_TRUE(std::abs(at.x) < 41 && at.y > -4 && at.z < 41) << bot->object().Name() << " left the map";
    }
  }
  int placed = 0;
  for (const CheckpointBotBrain* bot : bots) {
    EXPECT_GE(bot->putBrainrotState->m_placed, 1) << bot->object().Name();
    placed += bot->putBrainrotState->m_placed;
  }
  EXPECT_GE(placed, 10);
  EXPECT_LT(Lifecycle::LiveObjects(), objects + 120) << "pools are reused";
  EXPECT_GE(deaths, 4) << "waves are dangerous";
  EXPECT_LE(deaths, 30);
}
// The game's name becomes part of the test's name, so another game added here needs one made of
// letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(Games, WaveRunSoak, testing::Values("tsunami", "rolling_logs"),
                         [](const auto& info) { return info.param; });

}  // namespace
