/*
 * Checks the school's rules one at a time: numbers, breath, rooms and their pay, machines, popups,
 * and what moves and hunts in there. Instead of playing up to a state, a test sets points, energy,
 * gems or saved flags, puts the player where the rule applies and lets the scene run just long
 * enough. Points set by hand reach his legs through ApplyMoveSpeed or something that does the
 * same, so the order of these calls matters. The shield is static, so a test that raises it lowers
 * it again.
 */
#include "SchoolTrainingGame.h"
#include "characters/ShieldComponent.h"
#include "characters/player/PlayerView.h"
#include "core/UINotify.h"
#include "core/saves/GamePrefs.h"
#include "engine/interface/TextField.h"
#include "games/school_training/Interact_UIGame.h"
#include "games/school_training/School_BotAI.h"
#include "games/school_training/School_Brick.h"
#include "games/school_training/School_LimitPopup.h"
#include "games/school_training/School_RebirthPopup.h"
#include "games/school_training/School_TeleportPopup.h"

#include <set>

namespace {

class SchoolTrainingRules : public SchoolGame {
 protected:
  double Gems() const { return wallet->gems->m_totalMoney; }
  // Through the door at the end of a room, or of the one before.
  void PassDoor(int room, bool ahead = true) {
    // Stands him before the door, in it and behind it, so the game sees a crossing with a
    // direction; with ahead false the same three places come in reverse.
    const float x = RoomAt(room + 1);
    for (const float way : {-2.5f, 0.0f, 2.5f}) Put({x + (ahead ? way : -way), 0, 0}, 0.1f);
  }
  School_BaseTraining& Machine(int number) const {
    return *FindInScene<School_MapController>()->m_machines[static_cast<std::size_t>(number)];
  }
};

// --- Numbers ---

TEST_F(SchoolTrainingRules, PointsBecomeSpeedAndCostBreath) {
  Enter();
  // All four fit a step of 1 + 0.03 per point. Speed grows by 0.0475 per point at first, so 50
  // points give 2 + 2.375, and is nearly flat later: from 1000 to 12000 points it gains 0.11.
  constexpr struct {
    float points, speed, step;
  } kCases[] = {{0, 2, 1}, {50, 4.375f, 2.5f}, {1000, 40.01f, 31}, {12000, 40.12f, 361}};
  for (const auto& each : kCases) {
    data->SetTrainedSpeed(each.points);
    EXPECT_NEAR(data->GetBaseMoveSpeed(), each.speed, 0.001f);
    EXPECT_NEAR(data->GetStaminaStep(), each.step, 0.001f);
  }
  EXPECT_NEAR(data->GetJumpSpeed(40), 11, 0.001f);
  EXPECT_NEAR(data->GetGravity(200), -40, 0.001f);

  // A default-made set of rules, not the one in play. Its curve goes from 2 to 5 over the first 50
  // points, then in a straight line to 80 at 4 million, where it stays; a quarter of that way
  // gives 5 + 18.75.
  const SO_SchoolPlayerData usual;
  constexpr float kScale = SO_SchoolPlayerData::kScale;
  for (const auto& [points, speed] :
       {std::pair(0.0f, 2.0f), {49.0f, 4.94f}, {50.0f, 5.0f}, {1e6f, 23.75f}, {4e6f, 80.0f}, {9e6f, 80.0f}})
    EXPECT_NEAR(usual.SpeedCurve(points, kScale), speed, 0.001f) << points;

  constexpr struct {
    int map;
    float energy, ratio;
  } kRatios[] = {{0, 1000, 0.1f}, {0, 250000, 0.5f}, {1, 2e6f, 1}};
  for (const auto& each : kRatios) {
    data->SetCurrentMap(each.map);
    data->SetEnergy(each.energy);
    EXPECT_NEAR(data->GetEnergyRatio(), each.ratio, 0.001f);
  }
}

TEST_F(SchoolTrainingRules, PetsBoostsAndRebirthsCountTogether) {
  Enter();
  // What rounding leaves of three pets is nothing.
  for (const double pet : {0.1, 0.2, 0.3, -0.3, -0.2, -0.1}) training->AddBonuses(pet, pet);
  // In doubles the six sums above leave about 3e-17, and still exactly 10 points have to come out.
  training->Train(School_RsType::All, 10);
  EXPECT_EQ(data->TrainedSpeed(), 10);
  EXPECT_EQ(data->Energy(), 1100) << "stamina counts ten times";
  EXPECT_FALSE(data->IsShortOfBreath());
  data->SetTrainedSpeed(400);
  EXPECT_TRUE(data->IsShortOfBreath());
  data->SetTrainedSpeed(10);

  // What multiplies a gain is added up and is at least 1. Pets of 1.5 and one rebirth make 2.5, so
  // 10 becomes 25; without the rebirth it is 15. A boost counts as 2 and two rebirths as 2,
  // together 4, so 40.
  constexpr struct {
    double pets;
    bool boosted;
    int rebirths;
    float gain;
  } kCases[] = {{0, false, 0, 10},   {0, false, 1, 10}, {0, false, 2, 20}, {1.5, false, 0, 15},
                {1.5, false, 1, 25}, {0, true, 0, 20},  {0, true, 2, 40}};
  for (const auto& each : kCases) {
    data->SetRebirthCount(each.rebirths);
    // The boost isn't ended in this loop, so the boosted cases have to come last.
    if (each.boosted && !training->m_boostSpeed->Runs()) training->m_boostSpeed->AddTime();
    training->AddBonuses(each.pets, each.pets);
    const float before = data->TrainedSpeed();
    training->Train(School_RsType::Speed, School_CharacterTraining::RepValue);
    EXPECT_EQ(data->TrainedSpeed(), before + each.gain) << each.pets << each.boosted << each.rebirths;
    training->AddBonuses(-each.pets, -each.pets);
  }
}

// --- Breath ---

TEST_F(SchoolTrainingRules, WhoIsOutOfBreathHasToLetGo) {
  Enter();
  // 60 points make 4.85 m/s at 2.8 a step, so a beginner's 1000 is gone within the ten seconds.
  data->SetTrainedSpeed(60);
  player->ApplyMoveSpeed();
  Put({-33, 0, -5});
  Input::KeyDown(Key::W);
  ASSERT_TRUE(Until(10, [this] { return training->CurrentStamina() <= 0; }));
  const float x = Me().Position().x;
  int told = 0;  // anew and anew, as long as he holds the key
  // Counts how often the words appear, not in how many frames they are seen: exchange returns what
  // the last frame had, and only false before true adds one. Twelve seconds have to bring three.
  for (int frame = 0, before = 0; frame < 12 * 60; ++frame) {
    scene.Frames();
    const bool tells = std::ranges::any_of(UINotify::Instance->object().FindAllBelow<Text>(),
                                           [](const Text* text) { return text->GetText() == "Let go and rest!"; });
    told += std::exchange(before, tells) < tells;
  }
  EXPECT_EQ(told, 3);
  EXPECT_EQ(training->CurrentStamina(), 0) << "he still wants to run";
  EXPECT_NEAR(Me().Position().x, x, 0.7f);
  Input::KeyUp(Key::W);
  // A finger on the screen counts as holding on just like the key, so breath stays at 0 until it
  // is lifted.
  Input::PointerDown(1, {150, 200});
  scene.Run(1);
  EXPECT_EQ(training->CurrentStamina(), 0);
  Input::PointerUp(1, {150, 200});
  scene.Run(1);
  EXPECT_GT(training->CurrentStamina(), 100);
  Input::KeyDown(Key::W);
  scene.Run(0.5f);
  EXPECT_GT(Me().Position().x, x + 1);
}

TEST_F(SchoolTrainingRules, ANightOnAPostTakesNobodysBreath) {
  Enter();
  data->SetEnergy(4000);
  // By 1 + 0.03 per point a step would cost 4501 here, more than his whole 4000. Yet after 0.4
  // seconds more than 3000 have to be left, so the cost can't follow the points without a bound.
  data->SetTrainedSpeed(150000);
  player->ApplyMoveSpeed();
  training->BeginRested();
  EXPECT_FALSE(data->IsShortOfBreath());
  Put({-33, 0, -5});
  Input::KeyDown(Key::W);
  scene.Run(0.4f);
  EXPECT_GT(training->CurrentStamina(), 3000);
  EXPECT_GT(Me().Position().x, -28);
}

// Below a popup he comes to rest by himself, and a tile would fade below him.
TEST_F(SchoolTrainingRules, NobodyIsToldToRestOverAPopupOrOnATile) {
  for (const bool onTile : {false, true}) {
    Enter();
    data->SetTrainedSpeed(60);
    player->ApplyMoveSpeed();
    Put({-33, 0, -5});
    Input::KeyDown(Key::W);
    // Stops just above a fifth of his energy, at less than 204 of 1000, where the warning isn't on
    // yet. The tile or the popup has to be there before the next few steps make it low.
    ASSERT_TRUE(Until(10, [this] { return training->CurrentStamina() < 0.2f * data->Energy() + 4; }));
    ASSERT_FALSE(training->energyReceiveEffect->IsLow());
    if (onTile)
      Me().SetPosition(FindInScene<School_Brick>()->Position() + kUp * 0.3f);
    else
      UIController::ShowElement<School_LimitPopup>();
    const auto isTold = [] {
      return std::ranges::any_of(UINotify::Instance->object().FindAllBelow<Text>(),
                                 [](const Text* toast) { return toast->GetText().starts_with("Out of breath"); });
    };
    EXPECT_TRUE(Until(0.3f, [this] { return training->energyReceiveEffect->IsLow(); }));
    scene.Run(0.1f);
    EXPECT_FALSE(isTold()) << onTile;
    if (onTile) Put({RoomAt(1) + 2, 0, 0}, 0.1f);
    // On the tile the toast is put off, not dropped: once he stands on the floor of the room it
    // comes, while over the popup it still doesn't.
    EXPECT_EQ(isTold(), onTile) << "where he can";
    Input::KeyUp(Key::W);
  }
}

// Whoever begins anew does so with all the breath that is left to him, and no more.
TEST_F(SchoolTrainingRules, ARebirthLetsHimRunAtOnce) {
  for (const float breath : {50000.0f, 3.0f}) {
    SCOPED_TRACE(breath);
    Enter();
    data->SetEnergy(breath);
    data->SetTrainedSpeed(60);
    training->BeginRested();
    Put({-33, 0, -5});
    Hold(Key::W, true);
    scene.Run(0.4f);
    EXPECT_EQ(training->CurrentStamina() <= 0, breath < 100);
    LetGo();
    wallet->gems->AddMoney(500);
    UIController::ShowElement<School_RebirthPopup>();
    scene.Run(1.5f);  // he comes to a halt
    training->TrainEnergy(10);
    Do("tap School_RebirthPopup/Rebirth", 0.2f);
    EXPECT_EQ(data->Energy(), 1000);
    EXPECT_EQ(training->CurrentStamina(), 1000);
    UIController::GetElement<School_RebirthPopup>()->Hide();
    scene.Run(1.2f);
    EXPECT_EQ(training->energyReceiveEffect->m_valueTxt->GetText(), "1K/1K");
    const float x = Me().Position().x;
    Hold(Key::W, true);
    scene.Run(1);
    LetGo();
    EXPECT_GT(Me().Position().x, x + 1);
    EXPECT_LT(training->CurrentStamina(), 1000);
  }
}

// --- Rooms ---

TEST_F(SchoolTrainingRules, ARoomPaysWhoLeavesItAheadForTheFirstTime) {
  Enter();
  PassDoor(0);
  EXPECT_EQ(Gems(), 2);
  PassDoor(0, false);
  PassDoor(0);
  EXPECT_EQ(Gems(), 2) << "again";
  PassDoor(3);
  EXPECT_EQ(Gems(), 12);
  PassDoor(1);
  EXPECT_EQ(Gems(), 12) << "he has been farther";

  // Dead in the far half, or on his way home, he has not left it.
  Put({RoomAt(5) - 5, 0, 0});
  player->Dead();
  scene.Run(2.5f);
  EXPECT_TRUE(IsAtStart());
  EXPECT_EQ(Gems(), 12);
  EXPECT_FALSE(game->tutorialController->Runs()) << "he has been through a room, whatever he was told to do first";
  Put({RoomAt(5) - 5, 0, 0});
  VisitTest::Enter("home");
  Enter();
  EXPECT_EQ(Gems(), 12);

  // Brought away from where he stood, he hasn't finished that, either.
  Put({RoomAt(1) + 30, 0, 3});
  School_MapController::Instance->TeleportToCheckpoint(2);
  scene.Run(0.2f);
  EXPECT_EQ(Gems(), 12);

  // From a checkpoint on it pays once more.
  PassDoor(4);
  EXPECT_EQ(Gems(), 26);
  // Starting from a checkpoint lets the room pay again, so the same 14 come twice: 12, 26, 40.
  School_MapController::Instance->TeleportToCheckpoint(4);
  scene.Run(0.2f);
  PassDoor(4);
  EXPECT_EQ(Gems(), 40);
}

TEST_F(SchoolTrainingRules, TheNightSchoolPaysFromTheNextStartOn) {
  // Saved before Enter, which reads them. Ten flags are cut to six, and where only two are saved
  // the missing ones count as not raised.
  GamePrefs::SetSchoolCheckpointFlags(1, "0101011111");
  GamePrefs::SetSchoolCheckpointFlags(0, "01");
  Enter();
  EXPECT_TRUE(data->IsCheckpointActivated(0, 1));
  EXPECT_FALSE(data->IsCheckpointActivated(0, 2));
  EXPECT_EQ(data->GetCheckpointFlags(1).size(), 6u);
  auto& maps = *School_MapController::Instance;
  const float slow = maps.m_caretakers.front().guard->m_speed;
  // The caretaker gets the new map's speed at once, 20 instead of 8, but the rooms pay by the new
  // map only after the next Enter: 2 now, 8 then.
  maps.TeleportToMap(1);
  scene.Run(0.1f);
  EXPECT_TRUE(IsAtStart()) << "he stays where he is";
  EXPECT_EQ(slow, 8);
  EXPECT_EQ(maps.m_caretakers.front().guard->m_speed, 20);
  PassDoor(0);
  EXPECT_EQ(Gems(), 2);
  Enter();
  EXPECT_EQ(data->CurrentMap(), 1);
  PassDoor(0);
  EXPECT_EQ(Gems(), 10);
  GamePrefs::SetSchoolCurrentMap(7);  // one that is no longer there
  Enter();
  EXPECT_EQ(data->CurrentMap(), 1);
}

// --- Machines ---

TEST_F(SchoolTrainingRules, OfMachinesOnlyTheLastOneCounts) {
  Enter();
  School_BaseTraining &post = Machine(0), &treadmill = Machine(1), &better = Machine(4);
  post.Interact();
  scene.Run(0.1f);
  EXPECT_EQ(player->Machine(), &post);
  better.Interact();  // straight from one to the next
  scene.Run(0.3f);
  EXPECT_EQ(player->Machine(), &better);
  EXPECT_FALSE(post.IsPlayerTraining());
  // The window is a little over two seconds, in which one repetition falls due, so the gain is
  // that of one: 20 on the better post, and below 100 on the plain treadmill.
  float before = data->TrainedSpeed();
  scene.Run(2.1f);
  EXPECT_EQ(data->TrainedSpeed(), before + 20) << "the better post";
  treadmill.Interact();
  scene.Run(0.3f);
  const float energy = data->Energy();
  scene.Run(2.1f);
  EXPECT_EQ(data->Energy(), energy + 100);

  // What lasts counts fully, whatever else does: pets, better machines, boosts.
  const auto gains = [this] {
    const float gained = data->Energy();
    scene.Run(2.05f);
    return data->Energy() - gained;
  };
  // The same sum as for speed, with ten times as much for energy: the better treadmill counts 2,
  // the boost 2 more and the pets 3 more, which makes 200, 400 and 700.
  Machine(5).Interact();
  scene.Run(0.3f);
  EXPECT_EQ(gains(), 200) << "the better treadmill";
  training->m_boostEnergy->AddTime();
  EXPECT_EQ(gains(), 400);
  training->AddBonuses(3, 3);
  EXPECT_EQ(gains(), 700);
  training->AddBonuses(-3, -3);

  player->Dead();
  EXPECT_FALSE(player->IsTraining());
  post.Interact();
  EXPECT_FALSE(player->IsTraining()) << "the dead don't train";
  scene.Run(2.2f);
  EXPECT_TRUE(IsAtStart());
  post.Interact();
  before = data->TrainedSpeed();
  scene.Run(2.1f);
  EXPECT_EQ(data->TrainedSpeed(), before + 10) << "the better post no longer counts";

  // He walks off it, and has at once what he has trained.
  Input::KeyDown(Key::S);
  ASSERT_TRUE(Until(4, [this] { return !player->IsTraining(); }));
  EXPECT_EQ(player->MoveSpeed(), data->GetBaseMoveSpeed());
}

// One that asks for more advertisements than one, or for gems.
class Drinks : public School_BaseInteract {
 public:
  int used = 0;

 protected:
  void Use() override { ++used; }
};

TEST_F(SchoolTrainingRules, WhatCostsSomethingIsPaidFirst) {
  Enter();
  Put({-26, 0, 0});
  auto& drinks = Add<Drinks>("Drinks", {.at = {-27, 0, 0}});
  drinks.nameIndicator = "Drink";
  // Two views buy one drink: a refused one leaves curAds at 0, the first makes it 1 without a
  // drink, and the second gives the drink and sets it back to 0.
  drinks.SetPrice(Kestrin_BuyType::Ads, 2);
  ads->watched = false;
  drinks.Interact();
  EXPECT_EQ(drinks.curAds, 0);
  scene.Run(1.1f);  // sooner, it would be a second tap
  ads->watched = true;
  drinks.Interact();
  EXPECT_EQ(drinks.curAds, 1);
  EXPECT_EQ(drinks.used, 0);
  scene.Run(1.1f);
  drinks.Interact();
  EXPECT_EQ(drinks.curAds, 0);
  EXPECT_EQ(drinks.used, 1);

  drinks.SetPrice(Kestrin_BuyType::Currency, 30);
  drinks.m_gems = wallet->gems;
  const Text& name = *IndicatorController::Instance->buttonClickIndicator->nameText;
  // The label is written on entering the range, so this is called again by hand after the gems
  // have changed. The price of 30 is red with 0 gems and white with 31, of which 1 is left.
  drinks.OnEnterRange();
  EXPECT_EQ(name.GetText(), "Drink <icon=gem> 30");
  EXPECT_EQ(name.GetColour(), Colours::Red);
  drinks.Interact();
  EXPECT_EQ(drinks.used, 1);
  wallet->gems->AddMoney(31);
  drinks.OnEnterRange();
  EXPECT_EQ(name.GetColour(), Colours::White);
  drinks.Interact();
  EXPECT_EQ(drinks.used, 2);
  EXPECT_EQ(Gems(), 1);
}

// --- Popups ---

// In his first minute he taps what is blue, and whatever is there.
TEST_F(SchoolTrainingRules, NobodyGetsStuckAtTodaysSpeed) {
  // Max, the bare field, today's top speed and more than that must not become a lasting limit:
  // after training to 400 points he has to run at 21, not at 2.
  constexpr std::array kWays{"tap Max", "tap School_LimitPopup/Speed", "type 2", "type 500"};
  for (std::size_t way = 0; way < kWays.size(); ++way) {
    SCOPED_TRACE(kWays[way]);
    Enter();
    data->SetTrainedSpeed(0);
    Do("tap How fast");
    scene.Run(0.6f);
    if (way >= 2) Do("tap School_LimitPopup/Speed", 0.1f);
    Do(kWays[way], 0.1f);
    Do("tap OK");
    scene.Run(0.6f);
    data->SetTrainedSpeed(400);
    player->ApplyMoveSpeed();
    EXPECT_EQ(player->MoveSpeed(), 21);
  }
}

TEST_F(SchoolTrainingRules, HeGoesAsSlowAsHeLikes) {
  Enter();
  data->SetTrainedSpeed(400);  // 21 m/s
  auto& popup = *UIController::GetElement<School_LimitPopup>();
  popup.Show();
  // Each case starts from the limit the last one left. What is no usable number keeps 1.5, even
  // nan and inf, which a number parser may accept; -1 takes the limit away, and 500 is held to his
  // 21.
  constexpr struct {
    const char* typed;
    float speed;
  } kCases[] = {{"500", 21}, {"1.5", 1.5f}, {"nan", 1.5f}, {"inf", 1.5f}, {"fast", 1.5f}, {"7", 7}, {"-1", 21}};
  for (const auto& each : kCases) {
    popup.input->OnEdited.Raise(each.typed);
    EXPECT_EQ(data->GetMoveSpeed(), each.speed) << each.typed;
    EXPECT_EQ(player->MoveSpeed(), each.speed) << each.typed;
  }
  popup.input->OnEdited.Raise("2");
  const auto says = [this] {
    scene.Frames();
    for (const ButtonEffectLogic* button : FindAllInScene<ButtonEffectLogic>())
      if (button->object().Name() == "How fast") return button->Label()->GetText();
    return std::string();
  };
  EXPECT_EQ(says(), "2.0 of 21 m/s");
  popup.speedMaxButton->OnClick.Raise();
  EXPECT_EQ(says(), "21.0 m/s");
  data->SetTrainedSpeed(600);
  EXPECT_EQ(data->GetMoveSpeed(), 30.5f) << "it grows with him";
  game->cheat = true;
  popup.input->OnEdited.Raise("60");
  EXPECT_EQ(data->TrainedSpeed(), 60 * 50000);
}

TEST_F(SchoolTrainingRules, TwoButtonsTakeTurns) {
  auto& canvas = Add<Canvas>("Screen", {});
  const Inside inside(canvas);
  auto& begin = Add<ButtonEffectLogic>("Begin", {});
  auto& leave = Add<ButtonEffectLogic>("Leave", {});
  auto& panel = Add<Interact_UIGame>("Panel");
  panel.buttonInteract = begin;
  panel.buttonLeave = leave;
  panel.SetLeaveVisible(false);
  scene.Frames();
  begin.OnClick.Raise();
  EXPECT_FALSE(begin.object().Active());
  EXPECT_TRUE(leave.object().Active());
}

// --- What is there ---

TEST_F(SchoolTrainingRules, AShieldHoldsOffStamps) {
  Enter();
  const auto hazards = FindAllInScene<School_HazardTrigger>();
  const auto rubber =
      std::ranges::find_if(hazards, [](const auto* hazard) { return hazard->object().Name() == "Rubber"; });
  ASSERT_NE(rubber, hazards.end());
  const Vec3 below = Flat((*rubber)->Position());
  ShieldComponent::isShield = true;
  Put(below, 4);
  EXPECT_FALSE(player->IsDead());
  ShieldComponent::isShield = false;
  // Away from the stamp first, so that he comes below it anew without the shield. Four seconds may
  // be enough to die and be brought back, so either counts.
  Put(kStart);
  Put(below, 4);
  EXPECT_TRUE(IsAtStart() || player->IsDead());
}

// A child with the fastest legs, at all keys.
TEST_F(SchoolTrainingRules, NobodyGetsOut) {
  for (const int map : {0, 1}) {
    GamePrefs::SetSchoolCurrentMap(map);
    Enter();
    data->SetTrainedSpeed(4e6f);
    data->SetEnergy(1e9f);
    player->ApplyMoveSpeed();
    constexpr Key kKeys[] = {Key::W, Key::W, Key::W, Key::A, Key::S, Key::D, Key::Space};
    for (int i = 0; i < 400; ++i) {
      // Every 40 keys he is put into the next stretch, ten times in all, so that getting stuck in
      // one place doesn't leave the others untried.
      if (i % 40 == 0) Put({RoomAt(i / 40 % 7) - 20, 0.5f, Random::Between(-7.0f, 7.0f)}, 0.1f);
      const Key key = kKeys[Random::Below(0, 7)];
      Input::KeyDown(key);
      scene.Run(Random::Between(0.05f, 0.6f));
      // About three in ten keys stay down, which makes slanted runs and jumps with several keys at
      // once; they are let go after the loop.
      if (Random::Chance(0.7f)) Input::KeyUp(key);
      const Vec3 at = Me().Position();
      ASSERT_TRUE(at.x > -kHallLong - 1 && at.x < kPortal.x + 7 && std::abs(at.z) < kHallHalf && at.y > -3 && at.y < 9)
          << at.x << " " << at.y << " " << at.z;
    }
    for (const Key key : kKeys) Input::KeyUp(key);
  }
}

TEST_F(SchoolTrainingRules, NobodyRunsPastTheCup) {
  Enter();
  double cups = wallet->cups->m_totalMoney;
  // Tries both edges, 0.6 inside the half width, where he would miss a cup that could be taken
  // only in the middle.
  for (const float z : {-kHalfWidth + 0.6f, kHalfWidth - 0.6f}) {
    Put({kCup.x - 7, 0.1f, z});
    EXPECT_TRUE(Until(
        40, [this] { return IsAtStart(); },
        [&] {
          WalkOrRest({kPortal.x + 4, 0, z});
        }));
    EXPECT_GT(wallet->cups->m_totalMoney, cups) << z;
    cups = wallet->cups->m_totalMoney;
    scene.Run(0.3f);
  }
}

// Who is fast flies so far that he can't help it: after the first minutes, and after days of training.
TEST_F(SchoolTrainingRules, StampsThatHangHarmNobody) {
  Enter();
  data->SetEnergy(1e6f);
  const auto comeDown = [] {
    return std::ranges::any_of(FindAllInScene<School_HazardTrigger>(), [](const auto* deadly) {
      return deadly->object().Name() == "Rubber" && deadly->Position().y < 4.3f;
    });
  };
  for (const float points : {800.0f, 4e6f}) {
    SCOPED_TRACE(points);
    data->SetTrainedSpeed(points);
    player->ApplyMoveSpeed();
    Put({RoomAt(2) + 1, 0, 2.2f});
    // Waits for a stamp to be down and then for none to be, so he starts just as they have gone
    // up.
    ASSERT_TRUE(Until(10, comeDown));
    ASSERT_TRUE(Until(10, [&comeDown] { return !comeDown(); }));
    EXPECT_TRUE(Until(
        3, [] { return Me().Position().x > RoomAt(2) + 40; },
        [this] {
          Walk({RoomAt(3), 0, 2.2f});
          Hold(Key::Space, Me().Ground().onLedge);
        }))
        << Me().Position().x - RoomAt(2);
    EXPECT_FALSE(player->IsDead());
  }
}

// Who comes back to the checkpoint stands right before two of them; with two keys he runs at a slant.
TEST_F(SchoolTrainingRules, NobodyHangsOnTheirPosts) {
  Enter();
  data->SetEnergy(1e6f);
  data->SetTrainedSpeed(200);
  player->ApplyMoveSpeed();
  training->BeginRested();
  ShieldComponent::isShield = true;
  for (const float slant : {0.0f, 45.0f, -45.0f})
    for (const float aside : {0.0f, 0.4f, 4.2f, 5.0f}) {
      // Starts 4 before the posts and has to get 2 beyond, measured along his slant by the dot
      // product. At 200 points, or 11.5 m/s, these 6 take about half a second, so 1.2 leaves
      // little time to hang.
      const Vec3 posts{RoomAt(2) + 23, 0, aside}, ahead = Yaw(kAlong + slant) * kForward;
      Put(posts - ahead * 4.0f, 0.1f);
      // W leads where the view looks, so the view is turned with the slant.
      PlayerView::Instance->m_yaw = kAlong + slant;
      Hold(Key::W, true);
      EXPECT_TRUE(Until(1.2f, [&] { return dot(Me().Position() - posts, ahead) > 2; })) << slant << " " << aside;
      LetGo();
    }
  ShieldComponent::isShield = false;
}

TEST_F(SchoolTrainingRules, TheCaretakerReachesNobodyOnARubber) {
  Enter();
  const School_BotChase& caretaker = *School_MapController::Instance->m_caretakers.front().guard;
  const Vec3 post = caretaker.Position();
  Put({RoomAt(4) + 20, 1.2f, 0}, 0.7f);
  EXPECT_FALSE(caretaker.Target()) << "he looks up first";
  scene.Run(8);
  EXPECT_EQ(caretaker.Target(), &player->object());
  EXPECT_LT(FlatDistance(caretaker.Position(), Me().Position()), 4);
  EXPECT_FALSE(player->IsDead());
  // On the rubber he was followed to within 4 and lived; down on the floor of the same room he is
  // caught.
  Put({RoomAt(4) + 28, 0, 0}, 3);
  EXPECT_TRUE(player->IsDead());
  EXPECT_TRUE(Until(15, [&] { return FlatDistance(caretaker.Position(), post) < 0.5f; })) << "he goes back";
}

// Others are through before he runs, and whoever turns back for a moment is no faster than before.
TEST_F(SchoolTrainingRules, TheCaretakerHuntsWhoeverStaysAndNobodySooner) {
  Enter();
  const School_BotChase& caretaker = *School_MapController::Instance->m_caretakers.front().guard;
  const Vec3 inside{RoomAt(4) + 28, 0, -3}, before{RoomAt(4) + 8, 0, -3};
  const auto others = FindAllInScene<School_BotAI>();
  others.front()->Get<CharacterMotor>().SetPosition(inside);
  scene.Run(1);
  Put(inside);
  for (School_BotAI* other : others) other->object().SetActive(false);
  EXPECT_TRUE(Until(5, [&] { return caretaker.Target() == &player->object(); }));

  Put(before, 6);
  Put(inside, 2);
  // The short turn back starts the wait anew: the 2 seconds of before don't count, so 3.5 more
  // aren't enough, while 4.5 without a break are.
  Put(before);
  Put(inside, 3.5f);
  EXPECT_FALSE(caretaker.Target());
  scene.Run(1);
  EXPECT_TRUE(caretaker.Target());

  Put(before, 6);
  Put(inside, 2);
  // Time under the popup doesn't count: 2 seconds before and 1 after are too few, and 1.5 more
  // make 4.5, which is enough.
  Do("tap How fast");  // who reads can't run
  scene.Run(6);
  Do("tap OK");
  scene.Run(1);
  EXPECT_FALSE(caretaker.Target());
  scene.Run(1.5f);
  EXPECT_TRUE(caretaker.Target());
}

TEST_F(SchoolTrainingRules, EverybodyTrainsAndRunsInTenMinutes) {
  for (const int map : {0, 1}) {
    SCOPED_TRACE(map);
    GamePrefs::SetSchoolCurrentMap(map);
    Enter();
    // Sets, so a bot counts once however often it trains or finishes.
    std::set<const School_FollowWaypointsAI*> trained, ran;
    const auto bots = FindAllInScene<School_FollowWaypointsAI>();
    for (School_FollowWaypointsAI* bot : bots)
      bot->OnTrained.Add([&trained, bot](School_BaseTraining&) { trained.insert(bot); });
    scene.Run(60);
    // Counted after the first minute, when the bots are under way; nine minutes later the number
    // may differ by at most 20, or something is piling up.
    const int objects = Lifecycle::LiveObjects();
    for (int i = 0; i < 540 * 4; ++i) {
      scene.Run(0.25f);
      for (const School_FollowWaypointsAI* bot : bots)
        if (bot->Finished) ran.insert(bot);
    }
    EXPECT_EQ(trained.size(), 5u);
    EXPECT_GE(ran.size(), 4u) << "through all rooms";
    EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 20);
  }
}

}  // namespace
