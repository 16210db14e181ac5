/*
 * Checks the rules of Punch the Wall one at a time, mostly by writing strength, position or saved
 * progress directly instead of playing for them. Each PunchRules test enters the game anew, sets
 * up its case, lets the scene run for a while and then reads walls, coins, speed or strength. The
 * runs in between matter, since punches, falls and training take effect only as the scene
 * advances. After strength has been written by hand, the damage has to be reckoned again, which
 * BeStrong takes care of.
 */
#include "PunchVisit.h"
#include "characters/player/ParkourJoystick.h"
#include "characters/player/PlayerView.h"
#include "collections/CollectionDataManager.h"
#include "collections/Wallet.h"
#include "core/lessons/TutorialProgress.h"
#include "core/saves/MiniGamePrefs.h"
#include "gameplay/screen/TrainerProgressBar.h"
#include "games/punch_wall/AscendPopup.h"
#include "games/punch_wall/AutoPunchToggle.h"
#include "games/punch_wall/PunchCoinRate.h"
#include "games/punch_wall/TrainClickerUI.h"
#include "games/punch_wall/WallSpawner.h"

namespace {

class PunchRules : public PunchVisit {
 protected:
  PunchRules() { Enter("punch_wall"); }

  static void BeStrong(double damage) {
    // Damage is the sum of the parts, and a bonus of 0 leaves that sum as it is, so all of it in
    // one part gives exactly the number asked for.
    Data().m_bodypartStrength = {damage, 0, 0};
    Fists().SetSpeedBonus(0);  // reckons anew
  }
  // Screen point for the bare pointer taps of EachTapCounts: on a screen of 1000 by 2000 it is
  // (500, 1100).
  const Vec2 m_middle = Vec2(0.5f, 0.55f) * Vec2(Screen::Width(), Screen::Height());
  // Before the wall that stands there now.
  void PunchOnce() {
    // Walls are approached from greater x, so this puts him in front. The two runs let him arrive
    // and let the blow land before a caller reads anything. Damage already done stays, so callers
    // that need whole walls reset them first.
    Me().SetPosition({Fists().m_wall->Position().x + 1.5f, 0, 0});
    scene.Run(0.7f);
    Fists().Punch();
    scene.Run(0.4f);
  }
};

TEST_F(PunchRules, DamageIsSpentAlongTheWalls) {
  // The first are 12, 16, 22, 30, 40, 54, 73, 98, 132, 179 and 241.
  constexpr struct {
    double damage;
    // Index of the wall that stands afterwards, which is also how many have fallen.
    int wall;
    // Fractions of damage take nothing off: 29.5 breaks 12 and 16, and of the 1.5 left over only 1
    // counts, so the third wall keeps 21 of its 22.
    double left;
    // Whether he runs faster than 30 afterwards, which begins with the tenth wall: 656 is the sum
    // of the first ten, and 655.9 leaves the tenth standing with 1.
    bool rush;
  } kCases[] = {{11.9, 0, 1, false},  {12, 1, 16, false},   {12.7, 1, 16, false},
                {29.5, 2, 21, false}, {476.9, 8, 1, false}, {477, 9, 179, false},
                {655.9, 9, 1, false}, {656, 10, 241, true}, {1e9, 40, 0, true}};
  for (const auto& [damage, wall, left, rush] : kCases) {
    // Brings back whole walls and the normal speed, so that no case inherits from the one before.
    Fists().ResetWalls();
    BeStrong(damage);
    PunchOnce();
    EXPECT_EQ(Walls().CurrentWall, wall) << damage;
    EXPECT_EQ(Fists().CurrentWallId(), wall) << damage;
    // With all 40 gone there is no current wall to look up, so the 0 in the last case isn't
    // compared.
    if (wall < Walls().Count()) {
      EXPECT_EQ(Walls().CurrentWallHps[wall], left) << damage;
    }
    EXPECT_EQ(Fists().m_movement->MaxStableMoveSpeed > 30, rush) << damage;
  }
  // Nothing is left to hit, and he isn't paid for it.
  const double coins = Coins().m_totalMoney;
  PunchOnce();
  EXPECT_EQ(Coins().m_totalMoney, coins);
  Fists().ResetWalls();
  EXPECT_TRUE(Fists().m_wall->object().Active());
  EXPECT_EQ(Fists().m_movement->MaxStableMoveSpeed, 8);
}

// Whoever did, the cannon would shoot home without it.
TEST_F(PunchRules, NobodyRunsPastTheCup) {
  const MoneyController& cups = *FindInScene<Wallet>()->cups;
  for (const float side : {-1.0f, 1.0f}) {
    // Read anew for each side, because the cup from the first side stays in the total.
    const double before = cups.m_totalMoney;
    // Close to either edge of the alley, where a cup that reached only across the middle would be
    // missed.
    Me().SetPosition({gym::kCup + 8, 0, side * (gym::kAlley - 0.4f)});
    Hold(Key::W, true);
    EXPECT_TRUE(Until(3, [&] { return cups.m_totalMoney > before; })) << side;
    LetGo();
    Me().SetPosition(gym::kStart);  // and it is there again
    scene.Run(0.2f);
  }
}

TEST_F(PunchRules, WingsMultiplyAndPetsAdd) {
  Data().m_bodypartStrength = {3, 4, 5.5};
  Fists().SetSpeedBonus(7);
  // The parts add up to 12.5, and the bonus multiplies them: 12.5 * 7 = 87.5. A bonus of 0 counts
  // as no bonus, not as no damage.
  EXPECT_EQ(Fists().Damage(), 87.5);
  Fists().SetSpeedBonus(0);  // he has taken them off
  EXPECT_EQ(Fists().Damage(), 12.5);
  Fists().AddPetMultiplier(0.25);
  Fists().TrainBodyPart(1);
  // A repetition is worth 2, and the pet adds a quarter of that: 4 + 2.5 = 6.5. Once the pet's
  // share is taken back, the next one adds 2 again.
  EXPECT_EQ(Data().m_bodypartStrength[1], 6.5);
  Fists().AddPetMultiplier(-0.25);
  Fists().TrainBodyPart(1);
  EXPECT_EQ(Data().m_bodypartStrength[1], 8.5);
  EXPECT_EQ(MiniGamePrefs::GetDoubleFor("bodypart_strength/1", GamePrefs::CurrentMinigame, ""), 8.5) << "each time";
}

// Each level puts a new skin on him. Some have a back of their own, on which no wings are seen.
TEST_F(PunchRules, NoSkinTakesAwayWhatWingsDo) {
  constexpr int kJet = 9;
  // These wings multiply by 57, so the damage has to stay at 1043100 on every level.
  constexpr double kStrength = 18300, kDamage = 57 * kStrength;
  Data().m_bodypartStrength = {kStrength, 0, 0};
  // The strength was written straight into the data, and the second Enter below reads what has
  // been saved.
  Data().SaveStrength();
  CollectionDataManager::PlinthSkinController().m_wings->CompleteCounter(kJet);
  while (!Data().IsLastLevel()) {
    EXPECT_EQ(Fists().Damage(), kDamage) << Data().GetAscendLevel();
    // Goes up without asking for strength; two of his parts are at 0 here, and still the loop
    // reaches the last level.
    UIController::GetElement<AscendPopup>()->Ascend();
  }
  Enter("punch_wall");
  EXPECT_TRUE(CollectionDataManager::PlinthSkinController().SelectedSkin().m_wingAvailable);
  EXPECT_EQ(Fists().Damage(), kDamage) << "on another day, too";
}

TEST_F(PunchRules, WhoKeepsTheButtonDownPunchesOn) {
  BeStrong(2);
  Me().SetPosition({Fists().m_wall->Position().x + 1.5f, 0, 0});
  scene.Run(0.5f);
  Do("hold 2 Punch -> +0 +0", 2);
  scene.Run(0.5f);
  // Two seconds on the button make four punches of 2. That leaves 4 of 12, so the first wall still
  // stands and can be read.
  EXPECT_EQ(Walls().CurrentWallHps.front(), 12 - 4 * 2);
  scene.Run(2);
  EXPECT_EQ(Walls().CurrentWallHps.front(), 4) << "he has let go";
}

TEST(WallHpDisplay, CracksByThirds) {
  EXPECT_EQ(WallHpDisplay::CrackOf(100, 100), std::nullopt);
  // Down to 93 of 100 a wall looks whole. Below that the index is the number of thirds left,
  // rounded down: 92 is 2.76 thirds and gives 2, 66 is 1.98 and gives 1.
  EXPECT_EQ(WallHpDisplay::CrackOf(93, 100), std::nullopt);
  EXPECT_EQ(WallHpDisplay::CrackOf(92, 100), 2);
  EXPECT_EQ(WallHpDisplay::CrackOf(66, 100), 1);
  EXPECT_EQ(WallHpDisplay::CrackOf(33, 100), 0);
  // Damage beyond the last point must not give a negative index.
  EXPECT_EQ(WallHpDisplay::CrackOf(-5, 100), 0);
}

TEST_F(PunchRules, NobodyAscendsTooEarlyOrTooOften) {
  auto& popup = *UIController::GetElement<AscendPopup>();
  auto& ads = WatchedAds::Offer();
  const auto press = [&](const char* name) {
    // Clicks by object name, as the popup's own buttons are found below it; the run gives each
    // press time to take effect before the next.
    for (ButtonEffectLogic* button : popup.object().FindAllBelow<ButtonEffectLogic>())
      if (button->object().Name() == name) button->Clicked({});
    scene.Run(1.1f);
  };
  // One part is a single point short, which is enough to refuse the Ascend button. Skip goes up
  // all the same, for an ad.
  Data().m_bodypartStrength = {20, 20, 19};
  Walls().CheckAllRequirements();
  popup.Show();
  press("Ascend");
  EXPECT_EQ(Data().GetAscendLevel(), 0);
  press("Skip");
  EXPECT_EQ(Data().GetAscendLevel(), 1);
  EXPECT_EQ(ads.asked, std::vector{where::rw_rebirth});
  EXPECT_TRUE(TutorialProgress::IsFinished()) << "he has outgrown the lessons";
  // More calls than there are levels: those after the last one must leave him there.
  for (int i = 0; i < 20; ++i) popup.Ascend();
  EXPECT_TRUE(Data().IsLastLevel());
  popup.Show();
  scene.Run(0.3f);
  press("Ascend");
  popup.Hide();
  // A saved level beyond the last must load as the last, not as an index out of range.
  Store::SetInt("ascend_level", 99);  // of some other version
  Enter("punch_wall");
  EXPECT_TRUE(Data().IsLastLevel());
}

TEST_F(PunchRules, WallsFallWhereThereIsRoomAndPay) {
  WallSpawner& spawner = *WallSpawner::Instance;
  BeStrong(100);
  for (int i = 0; i < 5; ++i) spawner.SpawnWall();
  // Five were asked for, but there is room for three at a time.
  ASSERT_EQ(spawner.ActiveWalls.size(), 3u);
  scene.Run(4);
  const Ref<FallingWall> wall = spawner.ActiveWalls.front();
  EXPECT_LT(std::abs(wall->Position().y), 0.01f);
  EXPECT_GE(wall->m_maxHp, 2000);
  Me().SetPosition(wall->Position() - 2.5f * kForward);
  int punches = 0;
  while (spawner.ActiveWalls.size() == 3 && punches < 50) {
    Fists().Punch();
    scene.Run(0.7f);
    ++punches;
  }
  // The wall has at least 2000 and each punch takes 100, so fewer than 20 can't be enough. The
  // limit of 50 in the loop only keeps a wall that won't fall from hanging the test.
  EXPECT_GE(punches, 20);
  EXPECT_LE(punches, 34);
  // Each punch pays a tenth of its 100, whether or not the wall falls. The walls in the alley stay
  // untouched.
  EXPECT_EQ(Coins().m_totalMoney, 10 * punches);
  EXPECT_EQ(Walls().CurrentWall, 0);
  // The fallen wall has made room, so the count is back at three.
  spawner.SpawnWall();
  EXPECT_EQ(spawner.ActiveWalls.size(), 3u);
}

// Once he has learned, the first one is shown to him, and he stands still meanwhile.
TEST_F(PunchRules, TheFirstWallFromTheSkyIsShownOnce) {
  const FixedRig& camera = *WallSpawner::Instance->m_cutsceneCam;
  // Not a mere question: each call drops another wall and then tells whether the camera has gone
  // to it.
  const auto isShown = [&] {
    WallSpawner::Instance->SpawnWall();
    return camera.object().Active();
  };
  // The lessons aren't finished yet, so this wall comes without a show and doesn't use up the one
  // there is.
  EXPECT_FALSE(isShown());
  TutorialProgress::SetCheckpoint(TutorialProgress::kFinished);
  EXPECT_TRUE(isShown());
  const Vec3 here = Me().Position();
  const Group& buttons = FindInScene<TrainerProgressBar>()->Get<Group>();
  EXPECT_EQ(buttons.Alpha(), 0);
  Hold(Key::W, true);
  // The key stays down through both runs. He must not move during the first, and must walk off in
  // the second without pressing it again.
  scene.Run(5);
  EXPECT_LT(FlatDistance(Me().Position(), here), 0.01f);
  scene.Run(2);
  LetGo();
  EXPECT_GT(FlatDistance(Me().Position(), here), 2);
  EXPECT_FALSE(camera.object().Active());
  EXPECT_EQ(buttons.Alpha(), 1);
  EXPECT_FALSE(isShown());
}

TEST_F(PunchRules, TapsMakeHimFasterUntilHeRests) {
  WatchedAds::Offer();
  StepOn(2);
  auto& bar = *FindInScene<TrainClickerUI>();
  ASSERT_TRUE(Until(
      60, [&] { return bar.Multiplier() == TrainClickerUI::kBoost; }, [&] { Drum(); }));
  Lift();
  const double strength = Data().m_bodypartStrength[2];
  EXPECT_GE(strength, 20);
  bar.OnAutoPressed();
  scene.Run(1.2f);
  bar.OnTripleSpeedPressed();
  // Long enough for the boost from his own tapping to fade, so that the 3 can come only from the
  // lent speed.
  scene.Run(4.5f);
  EXPECT_EQ(bar.Multiplier(), 3) << "lent speed outlasts the boost";
  EXPECT_GT(Data().m_bodypartStrength[2], strength + 15);
  scene.Run(180);
  EXPECT_FALSE(bar.IsAutoClicking());
  // With the automatic taps over, standing on the machine alone brings nothing.
  const double tired = Data().m_bodypartStrength[2];
  scene.Run(5);
  EXPECT_EQ(Data().m_bodypartStrength[2], tired);
  EXPECT_EQ(bar.Multiplier(), 1);

  // On a machine the jump key counts as a tap, so strength grows.
  Hold(Key::Space, true);
  scene.Frames(2);
  LetGo();
  EXPECT_GT(Data().m_bodypartStrength[2], tired);
  Do("tap Leave");
  scene.Frames(5);
  EXPECT_TRUE(Me().StableOnGround()) << "a tap is no jump";

  // Back to the middle of the alley first, so that he steps onto the machine anew.
  ASSERT_TRUE(Go({Me().Position().x, 0, 0}));
  StepOn(2);
  scene.Run(0.5f);
  EXPECT_TRUE(States().IsTraining());
  Hold(Key::D, true);
  scene.Run(0.5f);
  LetGo();
  EXPECT_FALSE(States().IsTraining()) << "he has walked off";
}

// Faster taps make him train faster, and he keeps that while he taps.
TEST_F(PunchRules, EachTapCounts) {
  StepOn(0);
  const auto& bar = *FindInScene<TrainClickerUI>();
  const auto repetitions = [&](int framesPerTap) {  // in a minute
    // The tempo falls back to 1 between measurements; otherwise a slow run would profit from the
    // fast one before it.
    scene.Run(3);
    EXPECT_EQ(bar.Multiplier(), 1) << "he has rested";
    const double before = Data().m_bodypartStrength[0];
    float fastest = 0;
    // 3600 frames are a minute at 60 a second. A tap every 90 frames makes 40 of them, every 20
    // makes 180, and every 6 makes 600. The finger goes up three frames after it went down, so the
    // interval has to be longer than 3.
    for (int frame = 0; frame < 3600; ++frame) {
      if (frame % framesPerTap == 0) Input::PointerDown(1, m_middle);
      if (frame % framesPerTap == 3) Input::PointerUp(1, m_middle);
      scene.Frames();
      // Values above kFastest aren't counted, so that this holds only what tapping speed itself
      // brings.
      if (bar.Multiplier() <= TrainClickerUI::kFastest) fastest = std::max(fastest, bar.Multiplier());
    }
    Input::PointerUp(1, m_middle);
    EXPECT_EQ(fastest, framesPerTap < 30 ? TrainClickerUI::kFastest : 1.2f) << framesPerTap;
    // Strength gained divided by what one repetition is worth gives the number of repetitions.
    return (Data().m_bodypartStrength[0] - before) / Fists().m_baseTrainAmount;
  };
  const double slow = repetitions(90), usual = repetitions(20), fast = repetitions(6);
  EXPECT_LT(slow, 50);
  EXPECT_GT(usual, 105);
  EXPECT_GT(fast, 1.2 * usual);
}

// He came running and jumping, and is told to tap.
TEST_F(PunchRules, ThumbsThatRestWhereTheySteeredAndJumpedTrain) {
  const auto& ads = WatchedAds::Offer();
  const Rect& stick = *FindInScene<ParkourJoystick>()->object().rect();
  const Rect& jump = *stick.object().Parent()->FindChild("Jump")->rect();
  StepOn(0);
  scene.Run(2);  // the view swings to the machine
  const double strength = Data().m_bodypartStrength[0];
  // Read only after the swing has ended, or the comparison at the end would see the swing instead
  // of the taps.
  const float yaw = PlayerView::Instance->m_yaw;
  for (const Vec2 thumb : {stick.Middle(), jump.Middle()})
    for (const Vec2 off : {Vec2(0), Vec2(-40, 30), Vec2(40, -30), Vec2(0, 85)}) {
      Tap(thumb + off);
      scene.Run(1.6f);
    }
  // Two places with four offsets make eight taps, 1.6 seconds apart, and each must count as
  // exactly one repetition. None may reach an ad button or turn the view.
  EXPECT_EQ(Data().m_bodypartStrength[0], strength + 8 * Fists().m_baseTrainAmount);
  EXPECT_TRUE(ads.asked.empty());
  EXPECT_EQ(PlayerView::Instance->m_yaw, yaw);
}

// On a machine that somebody else has, he waits for his turn; another map takes him off it.
TEST_F(PunchRules, AMachineIsFreeAgainHoweverHeLeavesIt) {
  TrainingMachineGroup& group = Machines(0);
  // Taken before the machine is occupied, since the group's list holds only free ones.
  TrainingMachine& machine = *group.m_unOccupiedMachines.front();
  machine.SetOccupied(true);
  Me().SetPosition(machine.m_pos->Position());
  scene.Run(0.5f);
  EXPECT_FALSE(States().IsTraining());
  machine.SetOccupied(false);
  // He hasn't moved: standing there is enough once the machine is free.
  scene.Run(0.2f);
  EXPECT_TRUE(States().IsTraining());
  EXPECT_TRUE(machine.Occupied);
  FindInScene<HeightMapController>()->TeleportToMap(2);
  scene.Run(0.5f);
  EXPECT_FALSE(States().IsTraining());
  EXPECT_FALSE(machine.Occupied);
  EXPECT_LT(FlatDistance(Me().Position(), gym::kStart), 1);
  // Each map's first wall has twenty times that of the map before: 12, 240, 4800.
  EXPECT_EQ(Walls().CurrentWallHps.front(), 4800);
}

TEST_F(PunchRules, TheCannonWaitsForWhoTrains) {
  StepOn(0);
  // Asked for during training, the cannon has to wait. It takes him once he stops, without being
  // asked again.
  States().EnterCannon();
  scene.Run(2);
  EXPECT_TRUE(States().IsTraining());
  States().StopTraining();
  scene.Run(0.5f);
  const auto& cannon = Me().Get<CannonLaunchState>();
  EXPECT_TRUE(cannon.StateActive());
  EXPECT_TRUE(Until(6, [&] { return !cannon.StateActive(); })) << "it has fired";
}

TEST_F(PunchRules, WhatNothingCallsYetWorks) {
  auto& rate = Add<PunchCoinRate>("Rate");
  rate.m_coinMoney = FindInScene<Wallet>()->coinGain;
  rate.SetDamage(250);
  rate.SetMultiplier(3);
  rate.Play();
  // A tenth of 250, times 3.
  EXPECT_EQ(Coins().m_totalMoney, 75);

  BeStrong(1e9);
  const auto& way = Me().Get<PunchWallState>();
  // Switched off so that the states don't move him while PunchWalkMovement does.
  Me().Get<PlinthStateController>().Enable(false);
  auto& walks = Me().With<PunchWalkMovement>([&](PunchWalkMovement& movement) {
    movement.m_startDir = way.m_startDir;
    movement.m_endDir = way.m_endDir;
    movement.m_normalMovementStats = way.m_normalMovementStats;
    movement.Motor = Me();
    movement.m_punchWallScript = Fists();
  });
  // The walk switches itself off when it is done, which should be near the cup.
  EXPECT_TRUE(Until(60, [&] { return !walks.Enabled(); }));
  EXPECT_LT(std::abs(Me().Position().x - gym::kCup), 2.5f);
}

// Ten minutes without the player: all train and punch, and leave him a machine of each kind.
TEST_F(PunchRules, TraineesKeepBusyAndLeaveRoom) {
  const std::vector<TrainerAI*> trainees = FindAllInScene<TrainerAI>();
  ASSERT_EQ(trainees.size(), 5u);
  scene.Run(60);
  // Counted after a minute, when the scene has settled, as the base for the growth allowed at the
  // end.
  const int objects = Lifecycle::LiveObjects();
  std::set<const TrainerAI*> punched;
  // Ten minutes at least, and up to an hour if nobody has punched by then.
  for (int second = 0; second < 600 || (punched.empty() && second < 3600); ++second) {
    scene.Run(1);
    int training = 0, taken = 0;
    for (int part = 0; part < AscendDataManager::kBodyparts; ++part) {
      EXPECT_GE(Machines(part).m_unOccupiedMachines.size(), 1u);
      // There are three machines of each kind, so those not on the free list are taken.
      taken += 3 - static_cast<int>(Machines(part).m_unOccupiedMachines.size());
    }
    for (const TrainerAI* trainee : trainees) {
      training += trainee->IsTraining();
      if (trainee->Punches() > 0) punched.insert(trainee);
      EXPECT_LT(std::abs(trainee->Position().z), 13);
    }
    // The player isn't training, so each taken machine must belong to a trainee who trains. One
    // left occupied by somebody who has gone would show here.
    ASSERT_EQ(taken, training);
  }
  for (const TrainerAI* trainee : trainees) EXPECT_GT(trainee->Repetitions(), 20) << trainee->object().Name();
  EXPECT_FALSE(punched.empty());
  EXPECT_LT(Lifecycle::LiveObjects(), objects + 60);  // their practice walls are built when they first need them
}

}  // namespace
