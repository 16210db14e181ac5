/*
 * Plays the run between the waves through a simulated player who sees the waves, decides where he
 * is safe and steers or taps accordingly. The helpers build on one another: small ones judge a
 * stretch of ground, RunTo turns that into one step of steering, and the larger ones repeat it
 * until something has been carried, set down or learnt. Home lies at positive z, the strips and
 * ditches at negative z, and the waves come towards home. The tests then go through whole visits,
 * including death, shopping, rebirth and return, and finally press keys at random.
 */
#include "characters/KillableFlag.h"
#include "characters/ShieldComponent.h"
#include "characters/moving/G67_CharacterSpeed.h"
#include "collections/Wallet.h"
#include "collections/rebirth/RebirthScript.h"
#include "collections/shops/TB_UIShopSpeed.h"
#include "core/PlayTest.h"
#include "core/SettingPopup.h"
#include "core/ads/WatchedAds.h"
#include "core/home/UIHome.h"
#include "core/lessons/TutorialProgress.h"
#include "engine/motion/CharacterMotor.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/creatures/UpgradeSlotUI.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "gameplay/waves/GTS_TsunamiPool.h"
#include "games/tsunami/ReceiveBrainrotPopup.h"
#include "games/tsunami/Strips.h"
#include "games/tsunami/TB_GameController.h"
#include "ui/UIController.h"
#include "ui/lessons/TutorialHandPointer.h"
#include "ui/markers/IndicatorController.h"

namespace {

// A careful player: he looks before he leaves a ditch, and taps what the hand and the buttons offer.
class RunnerPlay : public PlayTest {
 protected:
  static BrainrotCarrier& Player() { return *BrainrotInteractUsers::Player(); }
  static Brainrot_BaseManager& Home() { return *Player().m_owningBase; }
  static MoneyController& Money() { return *FindInScene<Wallet>()->coins; }
  static int Carried() { return static_cast<int>(Player().m_stackedCarrierGear->m_brainrots.size()); }
  static bool IsDead() { return Player().Get<KillableFlag>().IsDead; }
  static float Speed() { return Player().Get<G67_CharacterSpeed>().GetCurrentSpeed(); }
  // What he holds in his hands plus what stands on his slots. Creatures stacked for carrying
  // aren't his yet, so they don't count here.
  static int Owned() {
    return static_cast<int>(Player().m_currentHoldingBrainrots.size() + Home().m_activeSlots.size());
  }

  // What the tutorial's hand points at, now and then.
  void TapHand() {
    const auto& hand = TutorialHandPointer::Instance;
    if (!hand || !hand->m_pointGesture->Shows() || Time::Now() < m_nextTap) return;
    // The pause is shared with the taps on indicators, so the two kinds don't follow each other
    // faster than the screen can answer.
    m_nextTap = Time::Now() + 0.75;
    Tap(hand->m_pointGesture->Tip());
  }
  // The button over a thing; false if it isn't there.
  bool TapIndicatorAt(const Transform& thing) {
    const auto& indicators = IndicatorController::Instance;
    const auto* use = thing.object().Find<EventInteract>();
    // A thing may name a separate place for its button; otherwise the button is looked for at the
    // thing itself. A false result can also mean that the last tap was too short a time ago.
    if (Time::Now() < m_nextTap || !indicators->IsAt(use && use->posIndicator ? *use->posIndicator : thing))
      return false;
    m_nextTap = Time::Now() + 0.5;
    Tap(Vec2(indicators->GetIndicatorTransform().Position()));
    return true;
  }
  void Tap(const Component& element) { Tap(Vec2(element.Position())); }
  using PlayTest::Tap;
  // The middle of a ditch: DitchAt gives its edge on the side of home, and half a width further
  // out lies the centre.
  static float Refuge(int ditch) { return Strips::DitchAt(ditch) - Strips::kDitch / 2; }
  // Safe are the ground before the strips, from z = 1 on, and 0.9 m to either side of a ditch's
  // middle.
  static bool IsSafe(float z) {
    bool safe = z > 1;
    for (int i = 0; i < Strips::kCount; ++i) safe |= std::abs(z - Refuge(i)) < 0.9f;
    return safe;
  }
  // Whether nothing meets him between here and there; to a place that isn't safe, also on his way back.
  static bool CanRun(float from, float to) {
    // A speed of 20 means 6 m/s. For 12 m to a ditch he allows 12 / 6 * 1.1 + 0.4 = 2.6 s; to an
    // open place the factor is 2.6, as he must also get back.
    const float metres = Speed() * 0.3f, seconds = std::abs(to - from) / metres * (IsSafe(to) ? 1.1f : 2.6f) + 0.4f;
    return std::ranges::none_of(GTS_TsunamiPool::Instance->m_activeTsunamis, [&](const auto& wave) {
      const float at = wave->Position().z, later = at + wave->_speed * seconds;
      // A wave is in the way if it hasn't yet passed the end nearer home and will have reached the
      // far end by then. The 2 m and 3 m are room for its depth and for delays.
      return at < std::max(from, to) + 2 && later > std::min(from, to) - 3;
    });
  }
  // Whether he has to leave this strip at once, and where to.
  static std::optional<float> Escape(float z) {
    if (IsSafe(z)) return {};
    // The search begins with the ground at home, z = 2, so there is always a refuge even if no
    // ditch is nearer.
    float refuge = 2;
    for (int i = 0; i < Strips::kCount; ++i)
      if (std::abs(Refuge(i) - z) < std::abs(refuge - z)) refuge = Refuge(i);
    const float seconds = std::abs(refuge - z) / (Speed() * 0.3f) + 1.6f;
    for (const auto& wave : GTS_TsunamiPool::Instance->m_activeTsunamis) {
      const float at = wave->Position().z;
      // Only a wave that hasn't passed him and can arrive within the time he needs, with 1.6 s to
      // spare, drives him away. Without one he may stay in the open.
      if (at < z + 2 && at + wave->_speed * seconds > std::min(z, refuge) - 2) return refuge;
    }
    return {};
  }
  // Towards a place, from ditch to ditch.
  bool RunTo(Vec3 goal, float near = 0.6f) {
    const Vec3 here = Player().Get<CharacterMotor>().Position();
    // The flight comes before all else and never counts as an arrival, hence the false at its end.
    if (const auto refuge = Escape(here.z)) return Walk({here.x, 0, *refuge}, 0.3f) && false;
    float stop = goal.z;
    for (int i = 0; i < Strips::kCount; ++i) {
      const float refuge = Refuge(i);
      const bool between =
          goal.z < here.z ? refuge < here.z - 1 && refuge > goal.z + 1 : refuge > here.z + 1 && refuge < goal.z - 1;
      // The nearest ditch that lies between him and the goal, at least 1 m from either, becomes
      // the next stop. Ditches behind him or beyond the goal are left out.
      if (between && std::abs(refuge - here.z) < std::abs(stop - here.z)) stop = refuge;
    }
    const bool last = stop == goal.z;
    // He waits only where he is safe. Once in the open he runs on, since standing still there
    // would be worse.
    if (IsSafe(here.z) && std::abs(stop - here.z) > 1 && !CanRun(here.z, stop)) {
      LetGo();
      return false;
    }
    // On the way to a ditch he also closes half of the sideways distance, so he is nearly in line
    // with the goal before the last stretch.
    return Walk(last ? goal : Vec3(Lerp(here.x, goal.x, 0.5f), 0, stop), last ? near : 0.3f) && last;
  }

  PlinthBaseBrainrot* Nearest(int strip) {
    PlinthBaseBrainrot* nearest = nullptr;
    for (const auto& creature : StockedField::Instance->Controller->m_activeBrainrots)
      if (creature->Data->RarityOrder == strip && creature->RemainingTime > 8 &&
          creature->Position().z < Refuge(strip) &&
          (!nearest ||
           Distance(creature->Position(), Player().Position()) < Distance(nearest->Position(), Player().Position())))
        nearest = creature.Get();
    return nearest;
  }
  // Takes as many as he can carry, from this strip. Once he may be unlucky, and begins again.
  void Load(int strip) {
    // One death is forgiven: he declines the revival, begins again at home and goes on loading. A
    // second one ends the wait, and the check after it fails.
    int deaths = 0;
    ASSERT_TRUE(Until(
        120, [&] { return Carried() == 2 || (IsDead() && deaths > 0); },
        [&] {
          if (IsDead()) {
            LetGo();
            ASSERT_TRUE(Until(3, [] { return Revival().isShow; }));
            scene.Run(0.5f);
            Tap(*Revival().buttonNoThanks);
            scene.Run(0.5f);
            ++deaths;
          }
          const PlinthBaseBrainrot* creature = Nearest(strip);
          // With nothing to fetch he lets the keys go, or he would keep running in the last
          // direction.
          if (!creature) return LetGo();
          if (RunTo(creature->Position(), 1)) TapIndicatorAt(creature->transform());
        }));
    ASSERT_FALSE(IsDead());
  }
  void GoHome() {
    ASSERT_TRUE(Until(
        90, [] { return Carried() == 0; },
        [&] {
          RunTo(Home().transform().ToWorld({0, 0, 2}));
        }));
    ASSERT_FALSE(IsDead());
  }
  // On the first free slot.
  void SetDown() {
    const std::size_t before = Home().m_activeSlots.size();
    // The plate is remembered before he sets the creature down, because afterwards the first empty
    // slot is another one.
    const Transform& plate = *Home().FirstEmptySlot()->Plate;
    ASSERT_TRUE(Until(
        30, [&] { return Home().m_activeSlots.size() > before; },
        [&] {
          if (Walk(plate.Position(), 0.4f)) TapIndicatorAt(plate);
        }));
  }
  void CollectAll() {
    // Works on a copy of the list, so a change of the slots while he walks can't upset the loop.
    for (const auto& slot : std::vector(Home().m_activeSlots)) {
      const Transform& plate = *slot->Plate;
      // He first steps 1.6 m off the plate and then onto it, because he may already be standing
      // there and has to enter it anew.
      Until(10, [&] { return Walk(plate.ToWorld({0, 0, 1.6f}), 0.3f); });
      Until(10, [&] { return Walk(plate.Position(), 0.3f); });
    }
  }
  // The lessons, by what they show: where the line leads, and what the hand points at.
  void Learn() {
    const auto& present = *UIController::GetElement<ReceiveBrainrotPopup>();
    const auto& shop = *UIController::GetElement<TB_UIShopSpeed>();
    ASSERT_TRUE(Until(
        400, [&] { return present.isShow; },
        [&] {
          ASSERT_FALSE(IsDead());
          // The present must not cover the shop. Two seconds with the lessons finished and the
          // shop still open show that it holds back until the shop is closed.
          if (TutorialProgress::IsFinished() && shop.isShow) {
            scene.Run(2);
            EXPECT_FALSE(present.isShow) << "it waits until he has done his shopping";
            return Close(shop);
          }
          TapHand();
          const auto& line = TutorialHandPointer::Instance->m_line;
          // No line to follow means that he lacks the money for the next lesson, so he collects
          // what his creatures have earned.
          if (!line->object().Active() || !line->m_end) return CollectAll();
          const Transform& goal = *line->m_end;
          const bool stall = goal.object().Name() == "Speed shop";
          // At the goal he taps its button if there is one. If the goal is a slot without a button
          // to tap, he sets his creature down instead.
          if (RunTo(goal.Position(), stall ? 2.5f : 1) && !TapIndicatorAt(goal) &&
              goal.object().Find<Brainrot_BaseSlot>())
            SetDown();
        }))
        << "at checkpoint " << TutorialProgress::Checkpoint() << " with " << Money().m_totalMoney;
    EXPECT_TRUE(TutorialProgress::IsFinished());
    // He starts with 20, and the lessons make him buy one step.
    EXPECT_EQ(Speed(), 21);
    scene.Run(0.5f);
    Tap(*present.m_acceptButton);
    scene.Run(0.5f);
  }
  void SurviveInADitch() {
    const Vec3 refuge{0, 0, Refuge(1)};
    ASSERT_TRUE(Until(90, [&] { return RunTo(refuge, 0.3f); }));
    int passed = 0;
    // A wave counts as passed only if it was seen before the ditch and later behind it. One that
    // was already through at the start isn't in the set, so erasing it adds 0.
    std::set<const GTS_Tsunami*> ahead;
    ASSERT_TRUE(Until(
        60, [&] { return passed > 0; },
        [&] {
          for (const auto& wave : GTS_TsunamiPool::Instance->m_activeTsunamis)
            if (wave->Position().z < refuge.z - 2)
              ahead.insert(wave.Get());
            else if (wave->Position().z > refuge.z + 2)
              passed += static_cast<int>(ahead.erase(wave.Get()));
        }));
    EXPECT_FALSE(IsDead());
  }
  static Kestrin_RevivePopup& Revival() { return *UIController::GetElement<Kestrin_RevivePopup>(); }
  void StandInTheWay() {
    // He does nothing but stand, so the caller must have left him in the open, or the 60 s run
    // out.
    ASSERT_TRUE(Until(60, IsDead));
    scene.Run(0.5f);
    ASSERT_TRUE(Revival().isShow);
  }
  double m_nextTap = 0;
  void Close(const BasePopup& popup) {
    Tap(*popup.btnClose);
    scene.Run(0.5f);
    EXPECT_FALSE(popup.isShow);
  }
};

TEST_F(RunnerPlay, FromTheFirstCreatureToARebirthAndHome) {
  EnterFromHome("Tsunami Run", "tsunami");
  ASSERT_EQ(Money().m_totalMoney, 100);
  Learn();
  EXPECT_EQ(Owned(), 2) << "one, and a present";

  // One wave passes over him, the next one catches him with all that he can carry.
  auto& ads = WatchedAds::Offer();
  SurviveInADitch();
  Load(0);
  StandInTheWay();
  Tap(*Revival().buttonRevive);
  scene.Run(0.5f);
  EXPECT_EQ(ads.asked, std::vector{where::rw_revival});
  EXPECT_FALSE(IsDead());
  EXPECT_TRUE(ShieldComponent::isShield);
  EXPECT_LT(Player().Position().z, -5) << "where he fell";
  // Revived where he fell, he has lost his load, but both creatures lie within 3 m and can be
  // picked up again.
  EXPECT_EQ(Carried(), 0);
  int atHisFeet = 0;
  for (const auto& creature : StockedField::Instance->Controller->m_activeBrainrots)
    atHisFeet += Distance(creature->Position(), Player().Position()) < 3;
  EXPECT_GE(atHisFeet, 2);
  StandInTheWay();
  Tap(*Revival().buttonNoThanks);
  scene.Run(0.5f);
  EXPECT_FALSE(IsDead());
  EXPECT_GT(Player().Position().z, 12) << "at home";

  // What money buys: three speeds, a slot, and with 40 a new beginning.
  Money().AddMoney(2e5);
  const float speed = Speed();
  Do("tap Faster");
  scene.Run(0.5f);
  auto& shop = *UIController::GetElement<TB_UIShopSpeed>();
  for (int i = 0; i < 3; ++i) Tap(shop.BuyButton());
  EXPECT_EQ(Speed(), speed + 3);
  // The dearer offer, bought twice, has to lift him from 24 to at least 40, the speed that a
  // rebirth asks for.
  Tap(shop.BuyButton(2));
  Tap(shop.BuyButton(2));
  EXPECT_GE(Speed(), 40);
  Close(shop);
  Do("tap More room");
  scene.Run(0.5f);
  Do("tap UpgradeSlotUI/Buy");
  scene.Run(0.5f);
  EXPECT_EQ(Home().m_currentSlots, 11);
  const int64_t profit = Home().m_activeSlots.front()->_profit;
  Do("tap Begin anew");
  scene.Run(0.5f);
  Do("tap RebirthScript/Rebirth");
  scene.Run(0.5f);
  EXPECT_EQ(Speed(), 20);
  // The rebirth takes the speed but keeps the creatures and lets them earn half as much again. In
  // whole numbers a profit of 5 would become 7.
  EXPECT_EQ(Home().m_activeSlots.front()->_profit, profit * 3 / 2);
  Do("tap Faster");
  scene.Run(0.5f);
  // One step is bought so that the speed to be saved is 21. With 20, the value he starts with, a
  // lost save wouldn't show.
  Tap(shop.BuyButton());
  Close(shop);
  EXPECT_EQ(Speed(), 21);

  // Another day: all of it is there.
  const double money = Money().m_totalMoney;
  const int owned = Owned(), first = Home().m_activeSlots.front()->GetBrainrotId();
  LeaveForHome();
  EnterFromHome("Tsunami Run", "tsunami");
  EXPECT_EQ(Money().m_totalMoney, money);
  EXPECT_EQ(Owned(), owned);
  EXPECT_EQ(Home().m_activeSlots.front()->GetBrainrotId(), first);
  EXPECT_EQ(Home().m_activeSlots.front()->_profit, profit * 3 / 2);
  EXPECT_EQ(Home().m_currentSlots, 11);
  EXPECT_EQ(Speed(), 21);
  EXPECT_TRUE(TutorialProgress::IsFinished());
}

// The wave doesn't wait for who reads the settings, nor does the question whether he goes on.
TEST_F(RunnerPlay, WhoDiesBehindTheSettingsIsAskedAboveThem) {
  GamePrefs::CurrentMinigame = 2;
  // The lessons are marked as done before the scene is entered, or they would take the first
  // minutes of the test.
  GamePrefs::SetTutorialStep(TutorialProgress::kFinished);
  EnterFromHome("Tsunami Run", "tsunami");
  WatchedAds::Offer();
  const auto& settings = *HomeUIController::Instance->settingPopup;
  for (const char* answer : {"Revive", "No thanks"}) {
    // Halfway between the first two ditches nothing shelters him, so the next wave is sure to
    // catch him.
    const Vec3 inTheWay{0, 0, (Refuge(0) + Refuge(1)) / 2};
    ASSERT_TRUE(Until(
        60, [&] { return FlatDistance(Player().Position(), inTheWay) < 2; }, [&] { Walk(inTheWay); }));
    ASSERT_FALSE(IsDead());
    Do("tap Menu");
    ASSERT_TRUE(settings.isShow);
    StandInTheWay();
    // The settings have to give way to the question, otherwise its buttons couldn't be reached by
    // the taps below.
    EXPECT_FALSE(settings.object().Active());
    scene.Run(0.5f);
    Do(fmt::format("tap {}", answer));
    scene.Run(0.5f);
    EXPECT_FALSE(IsDead()) << answer;
    // Revived, he is still out on the strips at negative z; if he declines, he stands at home.
    EXPECT_EQ(Player().Position().z < 0, answer == std::string("Revive"));
  }
  Do("tap Menu");
  EXPECT_TRUE(settings.isShow);
}

// The same up the mountain, with a purse and creatures of its own.
TEST_F(RunnerPlay, RollingLogsArePlayedTheSameWay) {
  GamePrefs::CurrentMinigame = 2;
  // A speed saved for game 2 must not reach the other game, where he begins with 20 all the same.
  GamePrefs::SetSpeedLevel(9);
  FindInScene<UIHome>()->miniGameButtons[17]->buttonMiniGame->OnClick.Raise();
  ASSERT_TRUE(Until(10, [] { return SceneName() == "rolling_logs"; }));
  scene.Run(1);
  ASSERT_EQ(Money().m_totalMoney, 100);
  EXPECT_EQ(Speed(), 20);
  WatchedAds::Offer();
  Learn();
  SurviveInADitch();
  Load(1);
  GoHome();
  SetDown();
  // The two from the lessons and the two he has just brought home, whether they stand on a slot or
  // are still in his hands.
  EXPECT_EQ(Owned(), 4);
  Load(0);
  StandInTheWay();
  Tap(*Revival().buttonNoThanks);
  scene.Run(0.5f);
  EXPECT_GT(Player().Position().z, 12);
  LeaveForHome();
}

// At all keys and buttons, slow and very fast, dead and alive again.
class RunningChild : public RunnerPlay, public testing::WithParamInterface<std::pair<const char*, std::size_t>> {};

TEST_P(RunningChild, LeavesTheMapNowhere) {
  FindInScene<UIHome>()->miniGameButtons[GetParam().second]->buttonMiniGame->OnClick.Raise();
  ASSERT_TRUE(Until(10, [] { return SceneName() == GetParam().first; }));
  scene.Run(1);
  WatchedAds::Offer();
  const Transform& strips = FindInScene<Strips>()->transform();
  // W stands here twice and is drawn in two of seven cases, so that on the whole he moves
  // forwards.
  constexpr Key kKeys[] = {Key::W, Key::W, Key::A, Key::S, Key::D, Key::Space, Key::F};
  const auto letGo = [&kKeys] {
    for (const Key key : kKeys) Input::KeyUp(key);
  };
  for (int i = 0; i < 900; ++i) {
    // Three stretches of 300 steps at the speeds 20, 70 and 120.
    if (i % 300 == 0) Player().Get<G67_CharacterSpeed>().SetSpeed(20 + i / 6);
    const Key key = kKeys[Random::Below(0, static_cast<int>(std::size(kKeys)))];
    Input::KeyDown(key);
    scene.Frames(Random::Between(5, 60));
    // Half of the keys stay down, so several are soon held at once; now and then all are released
    // together.
    if (Random::Chance(0.5f)) Input::KeyUp(key);
    if (Random::Chance(0.2f)) letGo();
    // Measured in the strips' own space, so that the same bounds hold for the level run and for
    // the one up the mountain.
    const Vec3 at = strips.ToLocal(Player().Get<CharacterMotor>().Position());
    // The map is narrow along the strips and wide at home: from z = 0 on he may go 40 m aside.
    const float aside = at.z < 0 ? GlassTunnel::kFrom + GlassTunnel::kWidth : 40;
    ASSERT_TRUE(at.y > -2 && at.x > (at.z < -1 ? -16.0f : -40.0f) && at.x < aside && at.z > Strips::End() && at.z < 41)
        << i << ": " << at.x << ", " << at.y << ", " << at.z;
    if (Revival().isShow) {
      letGo();
      scene.Run(0.4f);
      (Random::Chance(0.7f) ? Revival().buttonRevive : Revival().buttonNoThanks)->OnClick.Raise();
    }
    // Whatever window he has opened by accident is closed again, or it could stop the play for the
    // remaining steps.
    for (const BasePopup* popup : FindAllInScene<BasePopup>())
      if (popup->isShow && popup->btnClose) popup->btnClose->OnClick.Raise();
  }
  letGo();
}
INSTANTIATE_TEST_SUITE_P(Both, RunningChild, testing::Values(std::pair("tsunami", 2), std::pair("rolling_logs", 17)));

}  // namespace
