/*
 * Writes saved values for the lucky block game, loads its scene again and checks what the game
 * makes of them; other tests buy in the shop and drive a bot's stroll. Enter stands for a restart:
 * what is set before it is read while the scene loads, so the tests of saves write first and then
 * enter. The random seed and the current minigame are set in the constructor, before a test
 * touches a pref. Lucky_PickaxeDataController answers for what is owned, Lucky for the equipped
 * pickaxe and the lesson.
 */
#include "core/AppTest.h"
#include "core/ads/WatchedAds.h"
#include "core/saves/MiniGamePrefs.h"
#include "engine/maths/Random.h"
#include "gameplay/gear/PlinthToolBar.h"
#include "gameplay/using/AdBoard.h"
#include "games/lucky_block/Lucky_Bot.h"
#include "games/lucky_block/Lucky_BrainrotController.h"
#include "games/lucky_block/Lucky_Events.h"
#include "games/lucky_block/Lucky_TutorialController.h"
#include "ui/UIController.h"

namespace {

using Lucky = Lucky_DataController;

class LuckySaves : public AppTest {
 protected:
  LuckySaves() {
    Random::Seed(1);
    GamePrefs::CurrentMinigame = Lucky::kMiniGame;
  }
  void Enter() {
    const auto load = Scenes::Load("lucky_block");
    while (!load->Done()) Loop::Frame(0);
    scene.Frames(3);
  }
  // One digit for each pickaxe, id 0 first. All twelve ids must be known, since the result of
  // GetPickaxe is dereferenced.
  static std::string Owned() {
    std::string owned;
    for (int i = 0; i < 12; ++i) owned += Lucky_PickaxeDataController::GetPickaxe(i)->unlocked ? '1' : '0';
    return owned;
  }
};

TEST_F(LuckySaves, PickaxesAreFoundAgain) {
  Enter();
  EXPECT_EQ(Owned(), "000000000000");
  EXPECT_FALSE(Add<FirstPickaxeCondition>("condition").IsMet());
  const std::string fresh = GamePrefs::GetPickaxeSaveJson();
  EXPECT_TRUE(fresh.starts_with(R"({"vs":1,"pickaxes":[{"id":0,"buy":0},{"id":1,"buy":0})")) << fresh;
  // In the first row id 7 comes twice and the later entry wins, so only id 3 stays. The second has
  // another version and ids out of range, which are skipped while id 0 counts. The third breaks
  // off: nothing is owned, and the raw text is kept under pickaxes_damaged. It stands last, so the
  // rows before it can expect that text to be empty.
  const struct {
    const char* saved;
    const char* owned;
    bool damaged;
  } cases[] = {
      {R"({"vs":1,"pickaxes":[{"id":3,"buy":1},{"id":7,"buy":1},{"id":7,"buy":0}]})", "000100000000", false},
      {R"({"vs":9,"pickaxes":[{"id":99,"buy":1},{"id":-4,"buy":1},{"id":0,"buy":1}]})", "100000000000", false},
      {R"({"vs":1,"pickaxes":[{"id":3,"b)", "000000000000", true},
  };
  for (const auto& row : cases) {
    GamePrefs::SetPickaxeSaveJson(row.saved);
    Enter();
    EXPECT_EQ(Owned(), row.owned) << row.saved;
    EXPECT_EQ(MiniGamePrefs::GetTextFor("pickaxes_damaged", Lucky::kMiniGame, ""), row.damaged ? row.saved : "");
  }
  // After the broken save nothing is owned, so 5 alone shows up. 99 is brought down to 11, the
  // last of the ids 0 to 11, though it isn't owned.
  Lucky_PickaxeDataController::Unlock(5);
  GamePrefs::SetLuckyEquippedPickaxe(99);
  Enter();
  EXPECT_EQ(Owned(), "000001000000");
  EXPECT_EQ(Lucky::EquippedPickaxe(), 11) << "the nearest that there is";
}

TEST_F(LuckySaves, ThePlayerPaysForAPickaxeAndUsesItAtOnce) {
  Enter();
  WatchedAds& ads = WatchedAds::Offer();
  auto& shop = *UIController::GetElement<Lucky_ShopPopup>();
  const auto money = shop.m_money;
  shop.Show();
  scene.Run(0.5f);
  shop.Row(2).OnBuy.Raise(shop.Row(2));  // 300, and he has 150
  EXPECT_EQ(Lucky::EquippedPickaxe(), 0);
  shop.Row(1).OnBuy.Raise(shop.Row(1));
  EXPECT_EQ(Lucky::EquippedPickaxe(), 1);
  EXPECT_EQ(money->m_totalMoney, 50);
  shop.Row(1).OnBuy.Raise(shop.Row(1));
  EXPECT_EQ(money->m_totalMoney, 50) << "it is his already";
  for (const Lucky_Pickaxe* pickaxe : FindAllInScene<Lucky_Pickaxe>(Search::All))
    EXPECT_EQ(pickaxe->Data().dmg, 2) << "bots follow the player";
  const auto* tool = FindInScene<PlinthToolBar>()->object().FindBelow<Plinth_UIToolItem>();
  EXPECT_EQ(tool->icon->GetSprite(), Sprite("model/pickaxes/stone"));
  ASSERT_EQ(Lucky_ShopPopup::AdsFor(2), 2);
  auto* watch = shop.Row(2).object().FindAllBelow<ButtonEffectLogic>(Search::All).back();
  // AdsFor gives 2, so pickaxe 1 must still be equipped before either press; the second
  // advertisement hands over pickaxe 2.
  for (int i = 0; i < 2; ++i) {
    EXPECT_EQ(Lucky::EquippedPickaxe(), 1);
    watch->OnClick.Raise();
    scene.Run(1.2f);
  }
  EXPECT_EQ(ads.asked, (std::vector{where::rw_lucky_shop_pickaxe, where::rw_lucky_shop_pickaxe}));
  EXPECT_EQ(Lucky::EquippedPickaxe(), 2);
}

TEST_F(LuckySaves, TheLessonsGoOnWhereTheyCan) {
  // What one carries is gone, what stands at home is there; who has sold that begins with the next block.
  const struct {
    int saved;
    bool hasOne;
    int resumed;
  } cases[] = {{-3, false, 0}, {0, false, 0}, {3, false, 3}, {4, false, 3}, {5, false, 3},
               {6, false, 3},  {7, false, 3}, {7, true, 7},  {8, false, 8}, {11, true, 11}};
  // Saved step 7 resumes at 7 if slot 2 holds id 0, but at 3 if it holds -1. From 8 on no lesson
  // runs.
  for (const auto& row : cases) {
    GamePrefs::SetTutorialStep(row.saved);
    GamePrefs::SetBaseSlotRecord(2, {.id = row.hasOne ? 0 : -1});
    Enter();
    EXPECT_EQ(Lucky::TutorialStep(), row.resumed) << row.saved;
    EXPECT_EQ(FindInScene<Lucky_TutorialController>()->Runs(), row.resumed < 8);
  }
}

TEST_F(LuckySaves, WhatARebirthAsksForCanBeFound) {
  Enter();
  for (int rebirth = 0; rebirth < 9; ++rebirth) {
    EXPECT_EQ(Lucky::NeededForRebirth(rebirth).size(), 2u);
    for (const std::string& name : Lucky::NeededForRebirth(rebirth)) {
      const auto& kinds = Lucky_BrainrotController::Here().BrainrotDataSO->DataList;
      const auto kind = std::ranges::find(kinds, name, [](const auto& other) { return other.Data.Name; });
      // Has to stop the test on an unknown name, since kind is dereferenced next.
      ASSERT_NE(kind, kinds.end()) << name;
      EXPECT_GE(kind->Data.RarityOrder, 0) << name;
    }
  }
}

TEST_F(LuckySaves, ABotStrollsFromPointToPoint) {
  Enter();
  CheckpointBotBrain& brain = *FindAllInScene<CheckpointBotBrain>().front();
  auto& strolls = brain.With<Lucky_BotWanderState>();
  strolls.m_brain = brain.Get<PlinthBrain>();
  strolls.m_blackboard = brain.getBrainrotState->m_blackboard;
  strolls.m_zone = {brain.wanderInZone->m_zone};
  // With the brain's own controller off, the state is driven by the calls to OnTick below. Its
  // fields are wired by hand before OnEnter.
  brain.StateController->Enable(false);
  strolls.OnEnter();
  EXPECT_FALSE(strolls.HasMovedAtLeast(2));
  for (int i = 0; i < 60 * 60 && !strolls.HasMovedAtLeast(4); ++i) {
    strolls.OnTick(Time::kFrame);
    scene.Frames();
  }
  EXPECT_TRUE(strolls.HasMovedAtLeast(4));
}

}  // namespace
