/*
 * Tests a kick from the aiming tap to the base: strength and fill become a distance, the distance
 * a zone, the zone a creature's rarity, and the player then carries that creature home ahead of a
 * wave. BeStrong sets how far he can kick, Kick or KickAndBecome plays the kick, MayRun tells that
 * he is free to go, and OnHead and Brought count what he carries and what his base has taken.
 * Later tests break this run off at odd moments, throw random acts at it and watch the volcano and
 * the bots.
 */
#include "KickVisit.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "engine/objects/Lifecycle.h"
#include "gameplay/creatures/Brainrot_Pool.h"
#include "games/kick_a_block/UpgradableGear_ShopPopup.h"
#include "ui/UIController.h"
#include "ui/lessons/TutorialHandPointer.h"

namespace {

class KickField : public KickVisit {};

TEST(KickBlockZone, TellsWhereAKickLands) {
  constexpr int64_t kMost = std::numeric_limits<int64_t>::max();
  const struct {
    int64_t kick;
    int zone;
    float z;
  } rows[] = {{0, 0, 0},         {1, 0, -0.667f},   {10, 0, -6.667f},  {30, 0, -20},
              {31, 1, -20.417f}, {90, 1, -45},      {800, 3, -110},    {801, 4, -110.02f},
              {25000, 6, -245},  {250000, 8, -360}, {250001, 8, -360}, {kMost, 8, -360}};
  // Each zone begins where the last ends and is crossed evenly: zone 1 runs from 30 to 90 and from
  // -20 to -45, so a kick of 31 lands 25 / 60 beyond -20. Above 250000 a kick still lands at -360.
  for (const auto& row : rows) {
    EXPECT_EQ(KickBlockZone::Resolve(row.kick), row.zone) << row.kick;
    EXPECT_NEAR(KickBlockZone::LandingZ(row.zone, row.kick), row.z, 0.01f) << row.kick;
  }
}

TEST(KickBlock_TimingTapBar, GradesATap) {
  const struct {
    float fill;
    int grade;
  } rows[] = {{0, 0}, {0.2499f, 0}, {0.25f, 1}, {0.4999f, 1}, {0.5f, 2}, {0.75f, 3}, {0.9499f, 3}, {0.95f, 4}, {1, 4}};
  // A grade begins exactly at its bound, 0.25, 0.5, 0.75 or 0.95; the fills just under 0.25, 0.5
  // and 0.95 have to stay one lower.
  for (const auto& row : rows) EXPECT_EQ(KickBlock_TimingTapBar::GradeOf(row.fill), row.grade) << row.fill;
}

TEST_F(KickField, AKickIsWorthHisStrengthAtMostAndATenthAtLeast) {
  EnterAlone();
  BeStrong(730);
  EXPECT_EQ(Game().KickValue(1), 730);
  // An empty bar still gives a tenth, 73 of 730, while half a bar gives exactly half: the tenth is
  // a floor, not an addition.
  EXPECT_EQ(Game().KickValue(0), 73);
  EXPECT_EQ(Game().KickValue(0.5f), 365);
  Game().m_speedLimit->IsMax = false;
  Game().m_speedLimit->m_currentLimit = 300;
  EXPECT_EQ(Game().KickValue(1), 300);
  Strength().ResetMoney();  // as a rebirth does
  EXPECT_EQ(Game().KickValue(1), 0) << "an old limit gives no strength";
  Game().m_speedLimit->IsMax = true;
  Strength().AddMoney(1e300);
  // 1e300 doesn't fit into 64 bits, and converting it unchecked would be undefined, so the value
  // has to stop at the largest one.
  EXPECT_EQ(Game().KickValue(1), std::numeric_limits<int64_t>::max());
}

// A kick is a whole run: nobody should lose one by a double tap.
TEST_F(KickField, WhoTapsItsButtonTwiceStillAims) {
  Enter();
  Put(lawn::kKickSpot);
  scene.Run(0.2f);
  int kicks = 0;
  Game().m_kickPopup->m_tapUI->OnTap.Add([&kicks](float) { ++kicks; });
  const Vec2 button = FindInScene<KickBlock_KickButtonUI>()->object().rect()->Middle();
  // The first tap opens the bar and the second comes too soon to count; 0.4 s later a tap aims, so
  // kicks goes 0, 0, 1.
  for (const bool aims : {false, false, true}) {
    if (aims) scene.Run(0.4f);
    Tap(button);
    EXPECT_EQ(kicks, aims);
  }
}

// From the far edge of each field, at the speed for which it is made and somewhat below.
TEST_F(KickField, TheWaveCatchesWhoIsTooSlow) {
  EnterAlone();
  constexpr int kEscapes[] = {7, 13, 18, 31, 43, 55, 70, 83, 96};
  const auto& zones = KickBlockZone::All();
  for (std::size_t i = 0; i < zones.size(); ++i)
    for (const bool fast : {true, false}) {
      const int speed = fast ? kEscapes[i] : kEscapes[i] * 3 / 4;
      // A full kick with a zone's greatest strength lands on its far edge, from where the way home
      // is longest.
      BeStrong(static_cast<double>(zones[i].m_maxKickStrength));
      Game().m_speedControl->SetSpeed(speed);
      Put(lawn::kKickSpot);
      Game().OnKickTap(1);
      ASSERT_TRUE(Until(40, MayRun));
      EXPECT_NEAR(Player().Position().z, zones[i].m_zPos, 0.1f);
      EXPECT_EQ(RunHome(), fast) << zones[i].name << " at speed " << speed;
      ASSERT_TRUE(Until(5, [] { return !IsDead(); }));
      scene.Run(0.5f);
    }
}

TEST_F(KickField, TheWaveAlsoCatchesOnSlowDevices) {
  EnterAlone();
  for (const KickBlockZone& zone : KickBlockZone::All()) {
    BeStrong(static_cast<double>(zone.m_maxKickStrength));
    Put(lawn::kKickSpot);
    Game().OnKickTap(1);
    ASSERT_TRUE(Until(40, MayRun));
    // Steps of 0.1 s move the wave far in one frame, and it must not leap over him; he stands
    // still for up to 25 s of them.
    for (int i = 0; i < 250 && !IsDead(); ++i) Loop::Frame(0.1);
    EXPECT_TRUE(IsDead()) << zone.name;
    ASSERT_TRUE(Until(5, [] { return !IsDead(); }));
    scene.Run(0.5f);
  }
}

TEST_F(KickField, APerfectRunUpIsShortAndWhatAFieldGivesIsOfItsTier) {
  EnterAlone();
  const struct { float fill, seconds; } taps[] = {{1, 3.5f}, {0.3f, 5.9f}};
  for (const auto& tap : taps) {
    BeStrong(1000);
    Kick(tap.fill);
    const double start = Time::Now();
    // The block hangs on a parent until it is launched, so losing the parent marks the moment.
    ASSERT_TRUE(Until(8, [] { return !Game().m_flight->object().Parent(); }));
    EXPECT_NEAR(Time::Now() - start, tap.seconds, 0.06) << tap.fill;
    const double launched = Time::Now();
    const float far = -Game().m_flight->Position().z;
    EXPECT_LT(std::abs(far), 4);
    float highest = 0;
    // Its trail stops emitting when it lands; until then each check also keeps the highest point
    // so far.
    ASSERT_TRUE(Until(12, [&highest] {
      highest = std::max(highest, Game().m_flight->Position().y);
      return !Game().m_flight->m_kickBlockScript->m_trail->Emits();
    }));
    const float landed = Game().m_flight->Position().z;
    // At strength 1000 the taps are worth 1000 and 300: the first is above 800, where zone 3 ends,
    // the second below it.
    const int zone = tap.fill == 1 ? 4 : 3;
    EXPECT_EQ(Game().m_flight->Zone(), zone);
    // The flight covers 40 a second but lasts 3 s at least: a landing at -110 would need 2.75 s
    // and takes 3.
    EXPECT_NEAR(Time::Now() - launched, std::max(-landed / 40, 3.0f), 0.06);
    EXPECT_NEAR(highest, -landed * 0.15f, 1.5f);
    ASSERT_TRUE(Until(20, MayRun));
    ASSERT_EQ(OnHead(), 1u);
    EXPECT_EQ(Player().m_stackedCarrierGear->m_brainrots[0]->m_brainrot->Data->RarityOrder, zone);
    EXPECT_LT(FlatDistance(Player().Position(), Game().m_flight->Position()), 0.1f);
    Put(Home().transform().ToWorld({0, 0, 1}));
    scene.Run(0.3f);
    EXPECT_EQ(OnHead(), 0u);
  }
}

TEST_F(KickField, WhoIsCaughtComesHomeWithNothing) {
  EnterAlone();
  BeStrong(60);
  KickAndBecome();
  EXPECT_TRUE(Game().m_playerWear->Wears());
  EXPECT_FALSE(Game().m_speedControl->IsSlowMode());
  EXPECT_FALSE(Game().m_toolbar->ActiveSelf());
  ASSERT_TRUE(Until(15, IsDead)) << "he waits for it";
  scene.Frames(2);
  EXPECT_FALSE(Game().m_playerWear->Wears()) << "he is seen lying there";
  ASSERT_TRUE(Until(5, [] { return !IsDead(); }));
  scene.Run(1.5f);
  EXPECT_LT(FlatDistance(Player().Position(), Home().Position()), 2);
  EXPECT_EQ(Brought(), 0u);
  EXPECT_TRUE(Game().m_speedControl->IsSlowMode());
  EXPECT_TRUE(Game().m_toolbar->ActiveSelf());
  EXPECT_FALSE(Game().m_chase->Wave());
  for (const auto& hidden : Game().m_disableUIs) EXPECT_TRUE(hidden->ActiveSelf());
}

TEST_F(KickField, WhoKicksAgainOnHisWayCarriesUpToThree) {
  EnterAlone();
  Game().m_speedControl->SetSpeed(60);
  for (std::size_t carried = 1; carried <= 3; ++carried) {
    BeStrong(90);
    KickAndBecome();
    EXPECT_EQ(OnHead(), carried);
  }
  Put(lawn::kKickSpot);
  scene.Run(0.2f);
  Game().m_kickPopup->Show();
  EXPECT_FALSE(Game().m_kickPopup->isShow) << "there is no room for a fourth";
  Put(Home().transform().ToWorld({0, 0, 1}));
  scene.Run(0.3f);
  EXPECT_EQ(OnHead(), 0u);
  EXPECT_EQ(Brought(), 3u);
  EXPECT_FALSE(Game().m_playerWear->Wears());
}

TEST_F(KickField, LessonsKnowWhetherHeHasOne) {
  GamePrefs::SetTutorialStep(2);
  Enter();
  const auto lesson = [] { return Game().m_tutorial->m_currentTutorial->TutorialDetails; };
  EXPECT_EQ(lesson(), "Kick a block!");
  BeStrong(90);
  KickAndBecome();
  EXPECT_EQ(lesson(), "Bring it home!");
  ASSERT_TRUE(Until(20, IsDead));
  scene.Frames(2);
  EXPECT_EQ(lesson(), "Kick a block!");
  ASSERT_TRUE(Until(5, [] { return !IsDead(); }));
  scene.Run(1);
  KickAndBecome();
  Put(Home().transform().ToWorld({0, 0, 1}));
  scene.Run(0.3f);
  Enter();  // it is at his toolbar, and not on a slot yet
  EXPECT_EQ(lesson(), "Bring it home!");
  for (const bool wears : {true, false}) {
    if (!wears) Player().m_gearController->UnequipAll();
    scene.Run(0.5f);
    EXPECT_EQ(TutorialHandPointer::Instance->m_pointGesture->Shows(), !wears) << "a plate takes only what he wears";
  }
}

TEST_F(KickField, EveryDoorEndsHisRunAndNoHedgeLetsHimOut) {
  EnterAlone();
  Game().m_speedControl->SetSpeed(60);
  BeStrong(90);
  KickAndBecome();
  auto& motor = Player().Get<CharacterMotor>();
  // Yaw 0 and 180 run along the field, so these press against the hedges, straight on or at a
  // slant, while he jumps.
  for (const float yaw : {90.0f, 160.0f, 215.0f, 270.0f}) {
    PlayerView::Instance->m_yaw = yaw;
    Run(true);
    for (int i = 0; i < 8; ++i) {
      Input::KeyDown(Key::Space);
      scene.Run(0.25f);
      Input::KeyUp(Key::Space);
      scene.Run(0.25f);
      EXPECT_LT(std::abs(motor.Position().x), lawn::kHalfWidth + 0.4f) << yaw;
      // Ending the chase on each round keeps the wave from killing him before all directions are
      // tried.
      Game().m_chase->End();
    }
    Run(false);
  }
  EXPECT_EQ(OnHead(), 1u);
  for (const auto& base : Game().Controller->m_allBases) {
    Put(base->transform().ToWorld({0, 0, 1}));
    scene.Run(0.3f);
    EXPECT_EQ(OnHead(), 0u);
    EXPECT_FALSE(Game().m_playerWear->Wears()) << "nobody stays unseen";
    EXPECT_TRUE(Game().m_toolbar->ActiveSelf());
    KickAndBecome();
  }
}

TEST_F(KickField, TheLastMetresAreSafe) {
  EnterAlone();
  for (const bool safe : {true, false}) {
    BeStrong(90);
    KickAndBecome();
    // Inside the strip by 0.2 and outside it by 2; the field runs towards negative z.
    Put({3, 0, safe ? -KickBlock_Chase::kSafe + 0.2f : -KickBlock_Chase::kSafe - 2});
    ASSERT_TRUE(Until(30, [] { return !Game().m_chase->Wave() || IsDead(); }));
    EXPECT_EQ(IsDead(), !safe);
    Put(Home().transform().ToWorld({0, 0, 1}));
    scene.Run(1);
  }
}

TEST_F(KickField, AFieldWithoutAWaveIsRunHomeFrom) {
  EnterAlone();
  GTS_TsunamiPool::Instance->object().Destroy();
  BeStrong(90);
  KickAndBecome();
  scene.Run(30);
  EXPECT_FALSE(IsDead());
  EXPECT_TRUE(RunHome());
}

// The block would fly without him, and he would miss what it turns into.
TEST_F(KickField, WhoDiesWhileHeAimsIsFreeAndKicksLater) {
  EnterAlone();
  Put(lawn::kKickSpot);
  scene.Run(0.2f);
  Game().m_kickPopup->Show();
  scene.Run(0.5f);
  Player().Get<Parkour_DeathEvent>().Kill();
  scene.Frames();
  Do("tap 0.4 0.4");  // he hasn't noticed yet
  EXPECT_FALSE(Game().m_kickPopup->isShow);
  EXPECT_FALSE(KickBlock_BrainrotDataController::IsBlockKicking);
  ASSERT_TRUE(Until(6, [] { return !IsDead(); }));
  scene.Run(0.5f);
  const Vec3 from = Player().Position();
  Run(true);
  scene.Run(1);
  Run(false);
  EXPECT_GT(Distance(Player().Position(), from), 1);
  KickAndBecome();
  EXPECT_EQ(OnHead(), 1u);
}

// Whatever he does, in whatever order: nobody is stuck, unseen or held for ever, and no creature is lost or doubled.
TEST_F(KickField, SurvivesAThousandRandomActs) {
  EnterAlone();
  auto& shop = *UIController::GetElement<UpgradableGear_ShopPopup>();
  auto& gears = *Player().m_gearController;
  auto& motor = Player().Get<CharacterMotor>();
  const std::size_t others = Brainrot_Pool::Instance->Pool.Actives().size();
  shop.m_moneyController->AddMoney(1e6);
  int kicks = 0, ends = 0;
  Game().m_kickPopup->m_tapUI->OnTap.Add([&kicks](float) { ++kicks; });
  Game().m_playerWear->OnPlayerReset.Add([&ends] { ++ends; });
  const auto free = [&motor] { return motor.Running() && !IsDead(); };
  const auto tap = [] {
    if (Game().m_kickPopup->isShow) Game().m_kickPopup->m_tapUI->Tap();
  };
  // Only a living player who can move is put on the spot, and the popup opens only if the kick is
  // on offer there.
  const auto kick = [&] {
    if (!free()) return;
    Put(lawn::kKickSpot);
    scene.Run(0.2f);
    if (Game().m_playerKickController->IsVisible()) Game().m_kickPopup->Show();
  };
  const auto run = [this](float yaw) {
    PlayerView::Instance->m_yaw = yaw;
    Run(true);
  };
  // tap and kick are listed twice to be picked twice as often, as a run needs both of them in
  // turn.
  const std::vector<std::function<void()>> acts = {
      tap,
      tap,
      kick,
      kick,
      [&] { run(0); },
      [&] { run(Random::Between(0.0f, 360.0f)); },
      [&] { Run(false); },
      [&] { gears.Equip(*shop.m_gear); },
      [&] { gears.UnequipAll(); },
      [&] {
        const int row = Random::Between(0, 3);
        shop.Row(row).OnBuy.Raise(shop.Row(row));
      },
      [&] {
        if (free()) Player().Get<Parkour_DeathEvent>().Kill();
      },
      [&] {
        if (free()) Put(Home().transform().ToWorld({0, 0, 1}));
      },
      [&] { Game().m_volcano->SkipVolcanicWait(); },
      [&] { Game().m_rebirth->Rebirth(); },
  };
  for (int i = 0; i < 1000; ++i) {
    (*Random::Pick(acts))();
    scene.Run(Random::Between(0.05f, 1.5f));
    // While a kick is under way the creature is between block and player, so the counts are
    // compared only outside it.
    if (KickBlock_BrainrotDataController::IsBlockKicking) continue;
    EXPECT_EQ(Game().m_playerWear->Wears(), OnHead() > 0) << i;
    // Each creature beyond those there at the start is either at his base or on his head; one more
    // would be doubled, one fewer lost.
    EXPECT_EQ(Brainrot_Pool::Instance->Pool.Actives().size(), others + Brought() + OnHead()) << i;
    // One broken round spoils the following ones, so the first failure ends the test.
    if (HasFailure()) return;
  }
  EXPECT_GE(kicks, 10);
  EXPECT_GE(ends, 10);
  Run(false);
  // An aim that is still open has to be used up, or the wait for MayRun could be in vain.
  if (Game().m_kickPopup->isShow) Game().m_kickPopup->m_tapUI->Tap();
  ASSERT_TRUE(Until(40, [] { return MayRun() && !IsDead(); }));
  Put(Home().transform().ToWorld({0, 0, 1}));
  scene.Run(0.5f);
  const Vec3 before = Player().Position();
  PlayerView::Instance->m_yaw = 180;
  Run(true);
  scene.Run(1);
  EXPECT_LT(Player().Position().z, before.z - 3);
}

TEST_F(KickField, WhoLeavesDuringAKickCanKickAgain) {
  EnterAlone();
  for (const float leavesAfter : {1.0f, 7.5f, 10.5f, 16.5f}) {  // run-up, flight, reveal, standing there
    Kick(0.4f);
    scene.Run(leavesAfter);
    EXPECT_TRUE(KickBlock_BrainrotDataController::IsBlockKicking) << leavesAfter;
    // The kicking flag is static and outlives the scene, so entering has to clear it.
    EnterAlone();
    EXPECT_FALSE(KickBlock_BrainrotDataController::IsBlockKicking);
    EXPECT_TRUE(Player().Get<CharacterMotor>().Running());
    EXPECT_EQ(Brought(), 0u);
  }
  KickAndBecome();
  EXPECT_TRUE(RunHome());
  EXPECT_EQ(Brought(), 1u);
}

TEST_F(KickField, TheVolcanoBringsBetterMutations) {
  EnterAlone();
  KickBlock_VolcanicEvent& volcano = *Game().m_volcano;
  const auto mutated = [] {
    int count = 0;
    for (int i = 0; i < 1000; ++i) count += Game().PickBotMutation().MutationEnum != Brainrot_Mutation::Default;
    return count;
  };
  // One pick in five mutates, seven in ten during the eruption; chance alone strays by about 13 in
  // 1000, so a margin of 50 is wide.
  EXPECT_NEAR(mutated(), 200, 50);
  scene.Run(110);
  EXPECT_FALSE(volcano.IsVolcanic);
  volcano.SkipVolcanicWait();
  // The first skip leaves a last 10 s, the second cuts those too.
  EXPECT_EQ(volcano.m_volcanicCountdown->GetRemainingSeconds(), 10);
  volcano.SkipVolcanicWait();
  EXPECT_EQ(volcano.m_volcanicCountdown->GetRemainingSeconds(), 0);
  scene.Run(1.2f);
  ASSERT_TRUE(volcano.IsVolcanic);
  EXPECT_FALSE(volcano.m_boardEvent->IsOffered());
  EXPECT_NEAR(mutated(), 700, 60);
  scene.Run(90);
  EXPECT_TRUE(volcano.m_volcanicParticle->Get<Particles>().Playing()) << "all the time, not only at first";
  // With the 90 s before, the eruption has to be over 180 s after it was seen, and the countdown
  // to start again from 600.
  scene.Run(90);
  EXPECT_FALSE(volcano.IsVolcanic);
  EXPECT_NEAR(mutated(), 200, 50);
  EXPECT_NEAR(volcano.m_volcanicCountdown->GetRemainingSeconds(), 600, 2);
}

TEST_F(KickField, BotsKeepPlaying) {
  Enter();
  scene.Run(300);
  // Counted after 300 s of play, so that the filling of the bases at the start isn't taken for a
  // leak.
  const int objects = Lifecycle::LiveObjects();
  scene.Run(300);
  const auto bots = FindAllInScene<KickBlock_BotBrain>();
  ASSERT_EQ(bots.size(), 4u);
  for (const auto* bot : bots) EXPECT_GE(bot->m_putBrainrotState->m_placed, 1) << bot->object().Name();
  EXPECT_LE(Lifecycle::LiveObjects(), objects + 150) << "a few creatures more, for places that were free";
}

TEST_F(KickField, BotsLiftOnFirmGround) {
  Enter();
  int lifts = 0;
  for (int i = 0; i < 300; ++i) {
    for (const auto* bot : FindAllInScene<KickBlock_BotBrain>()) {
      auto& motor = bot->Get<CharacterMotor>();
      if (bot->m_trainingGear->IsEquipped()) {
        ++lifts;
        EXPECT_TRUE(motor.Ground().any) << bot->object().Name();
      } else if (motor.Ground().any) {
        // Thrown up by 3 whenever they are found on the ground, they are often in the air when
        // they would begin to lift.
        motor.SetPosition(motor.Position() + kUp * 3.0f);  // they jump all the time
      }
    }
    scene.Run(0.7f);
  }
  // The check above runs only for a bot that lifts, so too few lifts would prove nothing.
  EXPECT_GT(lifts, 50);
}

}  // namespace
