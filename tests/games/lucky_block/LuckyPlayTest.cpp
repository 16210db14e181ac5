/*
 * Plays the lucky block game as a child would, with taps, keys and walking, and checks that he
 * gets on by what the screen shows him. The fixture builds this up in layers: Learn follows the
 * lessons, Fetch gets a creature, BringHome carries it in and SettleIn sets it down and collects,
 * while MakeATrip joins the last three. These steps are repeated inside Until, which ends on a
 * condition or a time limit, so a slap or a lost creature costs time but doesn't end the test. The
 * last test joins it all, from the first arrow to a rebirth and a second visit.
 */
#include "characters/moving/Ragdoll.h"
#include "characters/player/PlayerView.h"
#include "collections/Wallet.h"
#include "collections/rebirth/RebirthScript.h"
#include "core/PlayTest.h"
#include "core/ads/WatchedAds.h"
#include "engine/graphics/Surroundings.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "games/lucky_block/Lucky_BrainrotController.h"
#include "games/lucky_block/Lucky_Carrying.h"
#include "games/lucky_block/Lucky_MapController.h"
#include "games/lucky_block/Lucky_Pickaxe.h"
#include "games/lucky_block/Lucky_ShopPopup.h"
#include "games/lucky_block/Lucky_TutorialController.h"
#include "games/lucky_block/Quarry.h"
#include "ui/UIController.h"
#include "ui/lessons/TutorialHandPointer.h"
#include "ui/markers/IndicatorController.h"
#include "ui/markers/InteractClickMarker.h"

namespace {

using Lucky = Lucky_DataController;

// A child in the quarry: he follows the arrow, taps where the hand points, and later plays by himself.
class LuckyPlay : public PlayTest {
 protected:
  static BrainrotCarrier& Player() { return *BrainrotInteractUsers::Player(); }
  static Brainrot_BaseManager& Home() { return *Player().m_owningBase; }
  static MoneyController& Money() { return *FindInScene<Wallet>()->coins; }
  static bool Holds() { return Lucky_PlayerInteractUser::Instance->IsHolding(); }

  // Keeps taps apart, since the callers run again and again while they wait. A yes uses up the
  // turn, so it is asked last in a condition: asked earlier, it would block the next tap though
  // nothing was tapped.
  bool Ready(float seconds) {
    if (Time::Now() < m_nextTap) return false;
    m_nextTap = Time::Now() + seconds;
    return true;
  }
  void TapIndicator() { Tap(Vec2(IndicatorController::Instance->GetIndicatorTransform().Position())); }

  // The lessons, with nothing but what they show.
  void Learn() {
    const auto& hand = TutorialHandPointer::Instance;
    if (hand && hand->m_pointGesture->Shows() && Ready(0.75f)) Tap(hand->m_pointGesture->Tip());
    const Transform* goal = FindInScene<Lucky_Direction>()->GetTarget();
    if (!goal) return;
    // From this step on the goal is a plate, and he has to stand on it, so he goes as near as 0.2.
    // Before that 1.3 is near enough.
    const bool slot = Lucky::TutorialStep() >= Lucky::GoBrainrotToHome;
    // Once on the plate he walks off behind it. The next round leads him back, so he steps onto it
    // anew and doesn't just stand there.
    if (Walk(goal->Position(), slot ? 0.2f : 1.3f) && Lucky::TutorialStep() == Lucky::GetMoney)
      Walk(goal->Position() - goal->Forward() * 3.0f);
  }

  // Takes what lies near him, or breaks an easy block.
  bool Fetch() {
    return Until(120, Holds, [this] {
      const Vec3 here = Me().Position();
      const auto* creature = Lucky_BrainrotController::Here().NearestToTake(here);
      // A creature within 12 goes before any block. He returns even when he can't tap yet, or he
      // would walk off to mine in between.
      if (creature && FlatDistance(creature->Position(), here) < 12) {
        if (Walk(creature->Position(), 1) && IndicatorController::Instance->IsAt(creature->transform()) && Ready(0.5f))
          TapIndicator();
        return;
      }
      const auto* held = Player().m_gearController->GetGear(PlinthSlotType::HAND_RIGHT);
      const bool outside = here.z > quarry::kBasesAt + 1;  // there he sees his tools, however full his bag is
      // He taps the pickaxe only when it isn't in his hand, because a second tap puts it away.
      if (outside && (!held || !held->Find<Lucky_Pickaxe>()) && Ready(0.5f)) Do("tap pickaxe");
      const Lucky_Block* block = Lucky_MapController::Instance->blockManager->NearestBlock(here);
      if (block && Walk(block->Position(), 1.35f)) Do("key f");
    });
  }
  bool BringHome() {
    const Vec3 door = Home().transform().ToWorld({0, 0, 2});
    // Empty hands alone prove nothing, since a slap empties them too. So his bag has to hold
    // something as well.
    return Until(
               30, [] { return !Holds(); }, [&] { Walk(door); }) &&
           !Player().m_currentHoldingBrainrots.empty();
  }
  // Sets down what he has brought, and runs over all plates.
  void SettleIn() {
    const auto stepOn = [this](const Brainrot_BaseSlot& slot) {
      Until(8, [&] { return Walk(slot.Plate->Position(), 0.4f); });
    };
    if (const Brainrot_BaseSlot* slot = Home().FirstEmptySlot()) stepOn(*slot);
    // It goes over a copy, because a step on a plate may change the list of active slots on the
    // way.
    for (const auto& slot : std::vector(Home().m_activeSlots)) stepOn(*slot);
  }
  void MakeATrip() {
    if (Fetch() && BringHome()) SettleIn();
  }

 private:
  double m_nextTap = 0;
};

TEST_F(LuckyPlay, WhoOnlyTapsGetsEachPickaxe) {
  GamePrefs::CurrentMinigame = Lucky::kMiniGame;
  GamePrefs::SetTutorialStep(8);
  Enter("lucky_block");
  // Enough for all eleven, so that the test depends on the buttons and not on prices.
  Money().AddMoney(1e9);
  for (int pickaxe = 1; pickaxe < 12; ++pickaxe) {
    UIController::ShowElement<Lucky_ShopPopup>();
    scene.Run(1);
    Do("tap " + Lucky::Pickaxe(pickaxe).pickaxeName + "/Buy");
    Do("tap Lucky_ShopPopup/Close");
    EXPECT_EQ(Lucky::EquippedPickaxe(), pickaxe);
    scene.Run(0.5f);
  }
}

// With his first creature the view swings home. Without a drag it has to come back.
TEST_F(LuckyPlay, WhoLeavesHisHouseSeesTheField) {
  GamePrefs::CurrentMinigame = Lucky::kMiniGame;
  GamePrefs::SetTutorialStep(8);
  // Both rounds do the same but for the drag, and the checks compare with !drags, so each one says
  // what has to happen with it and without it.
  for (const bool drags : {false, true}) {
    Enter("lucky_block");
    ASSERT_TRUE(Fetch());
    scene.Run(1);
    // A reference, so it follows the view as it turns.
    const float& yaw = PlayerView::Instance->m_yaw;
    EXPECT_GT(std::abs(DeltaAngle(yaw, 0)), 90) << "homewards";
    ASSERT_TRUE(BringHome());
    Until(8, [this] { return Walk(Home().FirstEmptySlot()->Plate->Position(), 0.4f); });
    LetGo();
    if (drags) Do("drag 0.6 0.6 0.3 -> +0.1 +0", 0.5f);
    Hold(Key::S, true);  // out, towards the camera
    scene.Run(4);
    const float z = Me().Position().z;
    // Without a drag the view comes back to the field, to within one degree, and he gets less than
    // four units out in the four seconds. With a drag it stays as he has set it, and he gets
    // farther.
    EXPECT_EQ(std::abs(DeltaAngle(yaw, 0)) < 1, !drags);
    EXPECT_EQ(z < quarry::kBasesAt + 4, !drags) << "who holds the stick on isn't sent back into his house";
    EXPECT_GT(z, quarry::kBasesAt);
    LetGo();
  }
}

TEST_F(LuckyPlay, WhatHeHasCollectedCountsThoughHeTakesHisCreatureBack) {
  EnterFromHome("Lucky Blocks", "lucky_block");
  // Makes a condition for Until out of a step. The step is copied, so the condition may outlive
  // the call.
  const auto reaches = [](int step) { return [step] { return Lucky::TutorialStep() == step; }; };
  ASSERT_TRUE(Until(90, reaches(Lucky::GetMoney), [this] { Learn(); }));
  Money().AddMoney(40);
  const Transform& plate = *Home().m_activeSlots.front()->Plate;
  ASSERT_TRUE(Until(
      5, [&] { return Walk(plate.Position()) && IndicatorController::Instance->clickButtonIndicator->Followed(); }));
  TapIndicator();  // "Take"
  ASSERT_TRUE(Until(1, reaches(Lucky::PlaceBrainrot)));
  // Until then he could step on the plate without anything happening.
  scene.Run(3.5f);  // until the plate takes it by itself again
  Until(5, [this] { return Walk(Home().transform().ToWorld({0, 0, 2})); });
  ASSERT_TRUE(Until(10, reaches(Lucky::GetMoney), [this] { Learn(); }));
  // The 40 were collected before he took the creature back. Repeating the lesson must not start
  // them from 0.
  EXPECT_GE(FindInScene<Lucky_TutorialController>()->Progress(), 40);
}

// Four tools and five creatures are more than the toolbar shows at a time.
TEST_F(LuckyPlay, AFullBagHidesNeitherHisPickaxeNorWhomTheHandPointsAt) {
  constexpr int kAll = 5;
  GamePrefs::CurrentMinigame = Lucky::kMiniGame;
  GamePrefs::SetTutorialStep(8);
  GamePrefs::SetHeldBrainrotCount(kAll);
  // The count and the records are written before the scene is entered, so that he arrives with a
  // full bag.
  for (int i = 0; i < kAll; ++i) GamePrefs::SetHeldBrainrotRecord(i, {.id = i, .level = 1});
  Enter("lucky_block");
  Do("tap pickaxe");
  const auto& hand = TutorialHandPointer::Instance;
  const auto stepOnAPlate = [this] { return Walk(Home().FirstEmptySlot()->Plate->Position(), 0.4f); };
  ASSERT_TRUE(Until(10, [&] { return stepOnAPlate() && hand && hand->m_pointGesture->Shows(); }));
  ASSERT_TRUE(Until(10, [this] { return Walk(Home().transform().ToWorld({0, 0, -2})); }));
  // The same button takes it out and puts it away, so this also shows that it can still be reached
  // among nine things.
  Do("tap pickaxe");
  EXPECT_FALSE(Player().m_gearController->GetGear(PlinthSlotType::HAND_RIGHT)) << "he has put it away";
  EXPECT_TRUE(Until(
      40, [] { return Home().m_activeSlots.size() == kAll; },
      [&] {
        // The hand goes first, to pick a creature. When it points at nothing and he holds one, he
        // taps to place it.
        if (!stepOnAPlate() || !Ready(0.5f)) return;
        if (hand->m_pointGesture->Shows())
          Tap(hand->m_pointGesture->Tip());
        else if (Player().HoldingBrainrot)
          TapIndicator();  // "Place"
      }));
}

TEST_F(LuckyPlay, FromTheArrowToARebirthAndHome) {
  EnterFromHome("Lucky Blocks", "lucky_block");
  // The start is kept from here on, so before(5), before(10) and before(15) are deadlines for the
  // whole game and not spans of their own.
  const auto before = [start = Time::Now()](float minutes) { return Time::Now() < start + 60 * minutes; };
  ASSERT_EQ(Money().m_totalMoney, 150);
  std::set<int> steps;
  ASSERT_TRUE(Until(
      90, [] { return Lucky::TutorialStep() >= 8; },
      [&] {
        steps.insert(Lucky::TutorialStep());
        Learn();
      }))
      << "stuck at step " << Lucky::TutorialStep();
  // The steps 0 to 7 have each been seen once at least. A lesson that was skipped would make the
  // set smaller.
  EXPECT_EQ(steps.size(), 8u);
  EXPECT_EQ(Lucky::EquippedPickaxe(), 1);
  ASSERT_EQ(Home().m_activeSlots.size(), 1u);

  while (Home().m_activeSlots.size() < 4 && before(5)) MakeATrip();  // somebody may slap him
  EXPECT_EQ(Home().m_activeSlots.size(), 4u);

  // He earns the price by running over his plates alone, without another trip.
  ASSERT_TRUE(Until(
      240, [] { return Money().CanAfford(300); }, [this] { SettleIn(); }));
  auto& shop = *UIController::GetElement<Lucky_ShopPopup>();
  for (int i = 0; i < 5 && !shop.isShow; ++i) {  // he may be slapped there
    Do("tap To the shop");
    scene.Run(1);
    if (IndicatorController::Instance->clickButtonIndicator->Followed()) TapIndicator();
    scene.Run(1);
  }
  Do("tap Copper Pickaxe/Buy");
  Do("tap Lucky_ShopPopup/Close");
  EXPECT_EQ(Lucky::EquippedPickaxe(), 2);
  scene.Run(1);

  // Runs into the giant with a creature on his head, until that has cost him one.
  const auto lies = [] { return Player().Get<Ragdoll>().Limp(); };
  // Ten tries, because a creature may also be lost on the way without the giant having knocked him
  // down.
  for (int i = 0; i < 10 && !lies(); ++i)
    if (Fetch())
      Until(
          30, [] { return !Holds(); }, [this] { Walk(Lucky_MapController::Instance->shamy->Position()); });
  EXPECT_TRUE(lies());
  scene.Run(4);

  const Colour sky = Surroundings::Current().sky.top;
  while (!Lucky_MapController::Instance->EventRuns() && before(10)) MakeATrip();
  scene.Run(4);
  EXPECT_NE(Surroundings::Current().sky.top, sky);
  EXPECT_GE(Money().m_totalMoney, 10000);

  // Who hasn't found what it asks for may watch an advertisement.
  WatchedAds::Offer();
  Do("tap Begin anew");
  scene.Run(1);
  // What he has found is left to chance, so both ways to a rebirth are allowed, and both must end
  // in the same state.
  Do(UIController::GetElement<RebirthScript>()->CanRebirth() ? "tap RebirthScript/Rebirth" : "tap RebirthScript/Watch");
  scene.Run(1);
  EXPECT_EQ(Money().m_totalMoney, 5000);
  EXPECT_EQ(Home().m_currentSlots, 12);
  EXPECT_TRUE(Home().m_activeSlots.empty());

  while (Home().m_activeSlots.size() < 2 && before(15)) MakeATrip();
  double money = Money().m_totalMoney;
  // It keeps the last sum that was reported, since money may still come in between here and
  // leaving.
  Money().UpdateSaveMoney.Add([&money](const MoneyController& now) { money = now.m_totalMoney; });
  // First the slots in their order, empty ones included, then the bag. So a creature that comes
  // back in another slot is noticed too.
  const auto look = [] {
    std::vector<int> ids;
    for (const auto& slot : Home().m_owningSlots) ids.push_back(slot->GetBrainrotId());
    for (const auto& creature : Player().m_currentHoldingBrainrots) ids.push_back(creature->m_brainrot->BrainrotId);
    return ids;
  };
  const std::vector<int> left = look();
  LeaveForHome();
  EnterFromHome("Lucky Blocks", "lucky_block");
  EXPECT_GT(Money().m_totalMoney, 0);
  EXPECT_EQ(Money().m_totalMoney, money);
  EXPECT_EQ(look(), left);
  EXPECT_EQ(Home().m_currentSlots, 12);
  EXPECT_EQ(Home().ProfitMultiplier, 2);
  EXPECT_EQ(Lucky::EquippedPickaxe(), 2);
  EXPECT_FALSE(FindInScene<Lucky_TutorialController>()->Runs());
}

}  // namespace
