/*
 * Checks the rules of the prison one by one: what is kept and how odd saves are mended, what
 * digging, food and trade cost or give, where his view goes, and how the day runs. Many tests call
 * the game's objects or raise its events directly, and use taps where the finger itself matters.
 * The saved values outlive a scene, so a test writes them first, then enters, and enters again to
 * see what has been kept. Objects of the scene are looked up through their instances after each
 * entering.
 */
#include "PrisonPlay.h"
#include "core/ads/WatchedAds.h"
#include "engine/physics/Physics.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"
#include "games/prison_dig/Dig_CamController.h"
#include "games/prison_dig/Dig_Events.h"
#include "games/prison_dig/Dig_Inventory.h"
#include "games/prison_dig/building/Dig_RoomManager.h"
#include "games/prison_dig/digging/Dig_CarpetInteract.h"
#include "games/prison_dig/digging/Dig_ItemScatter.h"
#include "games/prison_dig/inmates/Dig_Chef.h"
#include "games/prison_dig/screen/Dig_TradePopup.h"
#include "games/prison_dig/screen/Dig_TutorController.h"
#include "games/prison_dig/screen/Dig_UIPopups.h"

namespace {

class PrisonRules : public PrisonPlay {
 protected:
  static Dig_Inventory& Bag() { return *Prisoner().inventory; }
  static double Money() { return Buttons().moneyController->m_totalMoney; }
  // He gets the tool by the toolbar's event and pays nothing, so tests of money aren't disturbed.
  static void Give(const Dig_ItemTool_SO& tool) { g_dig->OnToolbarItemChanged.Raise(true, tool); }
  static void Fill(const std::vector<int>& items) {
    for (const int item : items) {
      // A refused item ends this helper but not the test, as ASSERT returns just from the function
      // it stands in.
      ASSERT_TRUE(Bag().AddItem(item));
      // The bag and the saved count are separate, so the new count is stored after each item.
      Data::SetItemCount(item, Bag().GetCount(item));
    }
  }
  // What a new player has found already.
  static std::vector<int> FirstFinds() { return std::vector(2, static_cast<int>(Data::Items().size()) - 1); }
  // As many seconds as that part of the day has, and a little.
  void PassPart() { scene.Run(static_cast<float>(Buttons().uiTop->SecondsLeft()) + 0.1f); }
};

// --- What there is ---

TEST(PrisonData, ToolsThatCantBeToldApartAreRefused) {
  const auto read = [](const char* shovels) {
    // Doubled braces stand for single ones in fmt, so the lone pair in the brackets takes the
    // shovels. The bag has the id 50 in each text.
    const std::string text = fmt::format(
        R"({{"shovelDataManager": {{"shovelData": [{}]}}, "bagDataManager": {{"bagData": [{{"itemId": 50}}]}}}})",
        shovels);
    Dig_Data data;
    DataPlace::Read(text, "prison", DataPlace::Unknown::Refused,
                    [&data](const DataPlace& place) { records::Read(place, data); });
  };
  EXPECT_NO_THROW(read(R"({"itemId": 0}, {"itemId": 1})"));
  // The first has a shovel without an id, the second uses 0 twice, and the third takes 50, which
  // belongs to the bag: ids must differ across shovels and bags together.
  for (const char* wrong : {R"({"itemId": 0}, {"itemName": "Fork"})", R"({"itemId": 0}, {"itemId": 0})",
                            R"({"itemId": 0}, {"itemId": 50})"})
    EXPECT_THROW(read(wrong), DataError) << wrong;
}

// --- What is kept ---

TEST_F(PrisonRules, ANewPlayerHasTwoToothbrushesOnceAndOddSavesAreMended) {
  EnterPrison();
  EXPECT_EQ(Data::Energy(), 50);
  // The last item of the list, twice.
  EXPECT_EQ(Bag().GetItems(), FirstFinds());
  EXPECT_EQ(Data::GetOwnedTools(), (std::vector<int>{0, 50}));
  // Emptied before he enters again, so that finds given a second time would show.
  Bag().SellAll();

  // Each of these lies outside what the game allows, and entering has to bring it back to the
  // nearest sound value or to what he really owns.
  GamePrefs::SetDigShovelLevel(17);
  GamePrefs::SetDigBagLevel(-3);
  GamePrefs::SetDigDayPart(9);
  GamePrefs::SetDigEnergy(733);
  GamePrefs::SetDigOwnedTools("0,fish,102,50,101,,3");
  GamePrefs::SetDigFoodCount(101, 2);
  EnterPrison();
  EXPECT_EQ(Bag().CountItems(), 0) << "given only once";
  EXPECT_EQ(&Data::GetCurrentShovel(), &Data::Shovels().back());
  EXPECT_EQ(Data::GetBagCapacity(), 8);
  EXPECT_EQ(Data::Energy(), 100);
  // The word and the empty entry fall away, 102 has no count, and the shovels 0 and 3 give way to
  // the one he has now. Left are that shovel, the bag and 101.
  EXPECT_EQ(Data::GetOwnedTools(), (std::vector<int>{Data::Shovels().back().itemId, 50, 101}))
      << "food without a count is gone";
}

TEST_F(PrisonRules, FoodComesAndGoesWithItsStock) {
  EnterTaught();
  const auto& foods = Data::Foods();
  // Two kinds in three portions: 101 takes one place in the toolbar and has a count of two.
  Give(foods[1]);
  Give(foods[3]);
  Give(foods[1]);
  EXPECT_EQ(Data::GetOwnedTools(), (std::vector<int>{0, 50, 101, 103}));
  // This food gives 25, as the step from 10 to 35 below shows. From 83 it would lead to 108, and
  // is cut at 100.
  Data::SetEnergy(83);
  const auto eat = [&](std::size_t slot) {
    const Vec2 at =
        Vec2(Buttons().uiToolbar->Slots()[slot]->object().rect()->Middle()) / Vec2(Screen::Width(), Screen::Height());
    Do(fmt::format("drag 0.1 {:.4f} {:.4f} -> +0 +0.02", at.x, at.y), 0.2f);  // who taps quickly slips a little
    EXPECT_EQ(Buttons().uiToolbar->Selected(), Buttons().uiToolbar->Slots()[slot]);
    Do("tap Use");
  };
  eat(2);
  EXPECT_EQ(Data::Energy(), 100) << "never more";
  EXPECT_EQ(Data::GetFoodCount(101), 1);
  EXPECT_EQ(Prisoner().HeldItem(), nullptr);
  Data::SetEnergy(10);
  eat(2);
  EXPECT_EQ(Data::Energy(), 35);
  EXPECT_EQ(Data::GetOwnedTools(), (std::vector<int>{0, 50, 103}));
  // Its last portion was eaten and its place is gone, so it now comes in behind 103.
  Give(foods[1]);
  EnterTaught();
  EXPECT_EQ(Data::GetOwnedTools(), (std::vector<int>{0, 50, 103, 101})) << "in the order of coming";
  EXPECT_EQ(Data::GetFoodCount(101), 1);

  for (const auto& food : foods) Give(food);
  scene.Frames(2);
  const auto& slots = Buttons().uiToolbar->Slots();
  EXPECT_EQ(slots.size(), 2 + foods.size());
  // The first and the last slot at the same height mean that even with each kind of food the
  // toolbar is a single row.
  EXPECT_EQ(slots.front()->object().rect()->Middle().y, slots.back()->object().rect()->Middle().y) << "off the stick";
}

// --- Digging ---

TEST_F(PrisonRules, OneHoleInThreeOrFourHasAFind) {
  EnterTaught();
  auto& scatter = *Dig_DigController::Instance->itemManager;
  const Vec3 floor = prison::kHole - kUp * 0.1f;
  // Active() is added as 0 or 1, so finds that are switched off don't count.
  const auto lying = [] {
    int count = 0;
    for (const auto* find : FindAllInScene<Dig_ItemInteract>()) count += find->object().Active();
    return count;
  };
  UseAt(prison::kHole + Vec3(0, 0, -1));
  constexpr int kSwings = 10000;
  int finds = 0, without = 0, longest = 0;
  for (int i = 0; i < kSwings; ++i) {
    scatter.TrySpawn(floor, -kUp, 1.6f);
    const bool found = lying() > 0;
    finds += found;
    without = found ? 0 : without + 1;
    longest = std::max(longest, without);
    // Cleared after each try, so that the count shows this try alone.
    scatter.Clear();
  }
  // 10000 swings at 3.66 for each find make about 2730 finds; the tolerance lets through roughly
  // 2625 to 2849.
  EXPECT_NEAR(static_cast<double>(kSwings) / finds, 3.66, 0.15);
  // After nine swings in vain the tenth has to bring something.
  EXPECT_LE(longest, 9);
  for (int i = 0; i < 30; ++i) scatter.TrySpawn(floor, kUp, 1.6f);
  EXPECT_EQ(lying(), 0) << "nothing hangs in the air";
}

TEST_F(PrisonRules, ASwingCostsEnergyAndTakesItsTime) {
  EnterTaught();
  BeginToDig();
  Data::SetEnergy(2);
  const auto swing = [this] {
    Dig_DigController::Instance->itemManager->Clear();  // else he may pick up what he has found
    scene.Frames();
    Do("tap Use");
  };
  ASSERT_TRUE(Aim(Me().Position() + Vec3(0, -0.3f, 0.6f), 6));
  scene.Run(1);
  swing();
  EXPECT_EQ(Data::Energy(), 2) << "it hits later";
  scene.Run(0.4f);
  EXPECT_EQ(Data::Energy(), 1);
  // Some 0.4 seconds after the first tap the shovel isn't ready, so this one costs nothing. The
  // third comes at about 1.1 seconds and counts.
  swing();
  scene.Run(0.3f);
  EXPECT_EQ(Data::Energy(), 1) << "too soon";
  scene.Run(0.4f);
  swing();
  scene.Run(1);
  EXPECT_EQ(Data::Energy(), 0);

  WatchedAds::Offer();
  // The saved text is compared to show that a swing without energy takes no earth away, and just
  // opens the popup.
  const std::string holes = Earth().Save();
  swing();
  scene.Run(1);
  EXPECT_EQ(Earth().Save(), holes);
  ASSERT_TRUE(UIController::GetElement<Dig_RefillEnergyPopup>()->isShow);
  Do("tap Fill up");
  EXPECT_EQ(Data::Energy(), 100);
  EXPECT_FALSE(UIController::GetElement<Dig_RefillEnergyPopup>()->isShow);
}

// Whenever the program ends, energy and hole, finds and money belong together.
TEST_F(PrisonRules, WhatBelongsTogetherIsKeptInTheSameFrame) {
  EnterTaught();
  WatchedAds::Offer();
  BeginToDig();
  // Tells whether the value differs from the one at the last call, and remembers the new one for
  // the next call.
  const auto changed = [](auto& before, const auto& now) { return std::exchange(before, now) != now; };
  const auto finds = [] {
    int count = 0;
    for (int i = 0; std::cmp_less(i, Data::Items().size()); ++i) count += GamePrefs::GetDigItemState(i);
    return count;
  };
  ASSERT_TRUE(Aim(Me().Position() + Vec3(0, -0.3f, 0.6f), 6));
  int energy = GamePrefs::GetDigEnergy(), swings = 0;
  std::string holes = GamePrefs::GetDigTunnel();
  for (int i = 0; i < 400; ++i) {
    // Seven swings are asked for, in the frames 0, 60 and so on up to 360, and at least six must
    // have cost energy by the end.
    if (i % 60 == 0) Dig_DigController::Instance->RequestDig();
    scene.Frames();
    const bool tired = changed(energy, GamePrefs::GetDigEnergy());
    // In each frame either both saved values change or neither does. A frame between them would be
    // a moment at which the program could end with a hole that cost nothing.
    ASSERT_EQ(changed(holes, GamePrefs::GetDigTunnel()), tired);
    swings += tired;
  }
  EXPECT_GE(swings, 6);

  Fill({3, 8});
  const int worth = Data::GetFoundItemsValue();
  // At least 76: 36 for the two finds from the start and 40 for the two added here.
  EXPECT_GE(worth, 18 * 2 + 10 + 30);
  double money = Money();
  Tap(Vec2(Buttons().uiToolbar->Slots()[1]->object().rect()->Middle()));
  scene.Run(1);
  int had = finds();
  // The tap is played from a tape by hand, so that the loop can compare finds and money after each
  // single frame.
  std::istringstream tap("0 tap Sell all");
  Tape tape = Tape::Read(tap, "test");
  tape.Play(0);
  for (int i = 0; i < 60; ++i) {
    scene.Frames();
    tape.Play(1);
    const bool sold = changed(had, finds());
    ASSERT_EQ(changed(money, Money()), sold);
  }
  EXPECT_EQ(had, 0);
  EXPECT_EQ(money, worth);
  EXPECT_EQ(Prisoner().HeldItem(), nullptr) << "looking into the bag empties the hand";
  EXPECT_EQ(Buttons().uiToolbar->Selected(), nullptr);
}

TEST_F(PrisonRules, ABetterShovelDigsBetterAtOnce) {
  EnterTaught();
  BeginToDig();
  Give(Data::Shovels()[1]);
  EXPECT_EQ(Prisoner().HeldItem(), &Data::Shovels()[1]);
  EXPECT_EQ(Buttons().uiToolbar->Selected(), Buttons().uiToolbar->Slots()[0]);
  // Clay has 15: three swings of a ladle, five of a spoon.
  while (Me().Position().y > -3.4f) DigAt(Me().Position() + Vec3(0, -0.3f, 0.2f));
  const Vec3 clay = Me().Position() + Vec3(0, 1, 1.2f);
  ASSERT_TRUE(Aim(clay, 3));
  const auto ahead =
      Physics::Raycast(Camera::Main()->Position(), Camera::Main()->transform().Forward(), 3, prison::kEarthLayer);
  ASSERT_TRUE(ahead);
  // The point that was hit lies on the border between air and earth, so the one to watch is moved
  // 0.2 inwards, against the normal.
  const Vec3 cube = ahead->point - ahead->normal * 0.2f;
  // Dig is called directly, without waiting for the cooldown: the cube outlasts two strikes and is
  // gone with the third.
  for (const bool holds : {true, true, false}) {
    Dig_DigController::Instance->Dig();
    EXPECT_EQ(Earth().IsSolid(cube), holds);
  }
}

TEST_F(PrisonRules, AFullBagRefusesAndABiggerOneDoesNot) {
  EnterTaught();
  // His two finds from the start are in the bag already and count towards the price.
  int worth = 2 * Data::Items().back().price;
  const auto fillUp = [&worth](const Dig_BagData_SO& bag) {
    // Goes round the first five kinds. The first bag holds eight and has two in it, so 0, 1, 2, 3,
    // 4 and 0 again go in.
    for (int item = 0; Bag().CountItems() < bag.limitCapacity; item = (item + 1) % 5) {
      Fill({item});
      worth += Data::Items()[static_cast<std::size_t>(item)].price;
    }
    EXPECT_TRUE(Bag().IsFull());
    EXPECT_FALSE(Bag().AddItem(0));
  };
  fillUp(Data::Bags()[0]);
  Give(Data::Bags()[1]);
  EXPECT_TRUE(UIController::GetElement<Dig_InventoryPopup>()->isShow) << "it is in his hand";
  fillUp(Data::Bags()[1]);
  EXPECT_EQ(Bag().SellAll(), worth);
  EXPECT_EQ(Data::GetFoundItemsValue(), 0);
}

// --- Who sells, and who gives ---

TEST_F(PrisonRules, SellersOfferWhatComesNext) {
  const int last = static_cast<int>(Data::Shovels().size()) - 1, lastBag = static_cast<int>(Data::Bags().size()) - 1;
  for (int level = 0; level <= last; ++level) {
    // The bag's level falls while the shovel's rises, so the best bag meets the first shovel, and
    // a seller who mixes up the two levels is found out.
    const int bag = std::max(lastBag - level, 0);
    GamePrefs::SetDigShovelLevel(level);
    GamePrefs::SetDigBagLevel(bag);
    EnterTaught();
    int shovels = 0, bags = 0, foods = 0;
    for (const Ref<Dig_RoomPrison>& room : Dig_RoomManager::Instance->roomNpcSells) {
      const Dig_ItemTool_SO& offer = *room->GetPrisoner().GetOffer();
      // Calls the one handler that fits the kind of the offer, and so counts the sellers of each
      // kind.
      Data::DispatchByItemKind(&offer, {.shovel =
                                            [&](const auto&) {
                                              ++shovels;
                                              // The next level, or the best one again if he
                                              // already has it: with shovel 0 the offer is 1.
                                              EXPECT_EQ(offer.itemId, std::min(level + 1, last));
                                            },
                                        .bag =
                                            [&](const auto&) {
                                              ++bags;
                                              EXPECT_EQ(offer.itemId, 50 + std::min(bag + 1, lastBag));
                                            },
                                        .food = [&](const auto&) { ++foods; }});
      auto& trade = *UIController::GetElement<Dig_TradePopup>();
      room->GetPrisoner().Interact();
      // Ids below 50 are shovels, from 50 bags, and from 100 food. Food is for sale at each level,
      // the others just while there is something better than his own.
      EXPECT_EQ(trade.isShow, offer.itemId >= 100 || (offer.itemId < 50 ? level < last : bag < lastBag))
          << "who has the best one isn't sold it again";
      // Left open, it would pass for the popup of the next seller.
      if (trade.isShow) trade.CloseImmediate();
    }
    EXPECT_EQ(shovels, 2);
    EXPECT_EQ(bags, 2);
    EXPECT_EQ(foods, 2) << "to choose from";
  }
}

TEST_F(PrisonRules, TheCookServesOnceADayAndWhoStillLearnsWheneverHeHasNothing) {
  const auto meals = [] {
    int count = 0;
    for (const auto& food : Data::Foods()) count += Data::GetFoodCount(food.itemId);
    return count;
  };
  const auto ask = [] {
    // Asked twice, so that a second helping at the same meal would show in the count.
    for (int i = 0; i < 2; ++i) FindInScene<Dig_Chef>()->Interact();
  };
  EnterPrison();
  ask();
  EXPECT_EQ(meals(), 1);
  // Without food and with his first tools alone he has nothing, which is when a learner is served
  // again.
  Data::ClearFood();
  Data::ResetOwnedTools();
  ask();
  EXPECT_EQ(meals(), 1);

  Data::ClearFood();
  EnterTaught();
  // One entry for each part of the day, from the first morning on. He is served at lunch, which is
  // entry 1 and, four parts later, entry 5; nothing is eaten, so the meals add up.
  const int served[] = {0, 1, 1, 1, 1, 2};
  for (const int count : served) {
    ask();
    EXPECT_EQ(meals(), count) << "part " << Data::DayPart();
    PassPart();
  }
}

TEST_F(PrisonRules, WhoCantPayForHisFoodIsLedToMoreMoneyFirst) {
  GamePrefs::CurrentMinigame = kCatalogueId;
  GamePrefs::SetTutorialStep(Data::TradeFoodPrisoner);
  EnterPrison();
  const auto& rooms = *Dig_RoomManager::Instance;
  // Each call changes one thing and then waits 0.6 seconds for the arrows to turn. With finds they
  // lead to the buyer, without any to the earth, without energy to the cook, and with enough money
  // to the seller of food.
  const auto expectWay = [&](const Transform& to) {
    scene.Run(0.6f);
    EXPECT_EQ(Dig_TutorController::Instance->direction->GetTarget(), &to);
  };
  expectWay(*rooms.GetBuyerTransform());
  Bag().SellAll();
  expectWay(*Dig_MapController::Instance->terrain);
  Data::SetEnergy(0);
  expectWay(FindInScene<Dig_Chef>()->transform());
  Buttons().moneyController->AddMoney(rooms.GetFoodSeller()->GetOffer()->price);
  expectWay(rooms.GetFoodSeller()->transform());
}

TEST_F(PrisonRules, FoodThatLiesAboutNeedsAPlaceInTheBag) {
  EnterTaught();
  scene.Run(1);
  auto* food = FindInScene<Dig_FoodInteract>();
  ASSERT_TRUE(food);
  EXPECT_GT(food->Position().y, 0.5f) << "on the table";
  // Six more beside the two from the start fill the bag of eight, so the food has to stay where it
  // is.
  Fill({0, 1, 2, 3, 4, 5});
  food->Interact();
  EXPECT_EQ(Data::GetOwnedTools().size(), 2);
  Bag().SellAll();
  // Used twice, but it may be taken once: one more tool, with a count of one.
  food->Interact();
  food->Interact();
  EXPECT_EQ(Data::GetOwnedTools().size(), 3);
  EXPECT_EQ(Data::GetFoodCount(Data::GetOwnedTools().back()), 1);
  scene.Run(1);
  EXPECT_FALSE(food->object().Active());
}

// --- His eyes ---

TEST_F(PrisonRules, HisViewTurnsTheShortWayAndIsHisAgain) {
  EnterTaught();
  auto& eyes = *Dig_CamController::Instance;
  PlayerView& view = *eyes.virtualCam;
  Transform& target = AddObject("Target").transform();
  // Puts the target 3 ahead of his eyes in the direction of yaw and then raises it, so that up / 3
  // gives how steeply he has to look.
  const auto lookTo = [&](float yaw, float up) {
    target.SetPosition(Me().Position() + view.m_offset + Yaw(yaw) * kForward * 3.0f + kUp * up);
    eyes.LookAtTarget(target);
  };
  // From 5 to -5 it is 10 degrees the short way and 350 the long way; the turn has to be over
  // within 0.2 seconds.
  view.m_yaw = 5;
  view.m_pitch = 0;
  lookTo(-5, 0);
  scene.Run(0.2f);
  EXPECT_NEAR(DeltaAngle(view.m_yaw, -5), 0, 0.2f);
  EXPECT_FALSE(eyes.IsTurning());
  lookTo(175, 0);
  // Raised by 200 at 3 ahead it stands at about 89 degrees, so the pitch is held at its limit.
  // Looking up is negative.
  lookTo(90, 200);
  scene.Run(1.5f);
  EXPECT_NEAR(DeltaAngle(view.m_yaw, 90), 0, 0.2f) << "the later one wins";
  EXPECT_NEAR(view.m_pitch, -70, 0.2f);
  const float before = view.m_yaw;
  Do("drag 0.3 0.5 0.7 -> +0.2 +0", 0.3f);
  EXPECT_GT(std::abs(view.m_yaw - before), 5) << "and then he looks where he wants";
  target.object().Destroy();
}

TEST_F(PrisonRules, WhoStillLearnsMayLookAboutBeforeHeIsShownTheWayAgain) {
  GamePrefs::CurrentMinigame = kCatalogueId;
  GamePrefs::SetTutorialStep(Data::TradeFoodPrisoner);
  EnterPrison();
  Buttons().moneyController->AddMoney(100);
  scene.Run(2);
  // A reference, which follows the view as it turns; way and his below are copies of single
  // moments.
  const float& yaw = Dig_CamController::Instance->virtualCam->m_yaw;
  const float way = yaw;
  Do("drag 0.3 0.5 0.7 -> +0.4 +0", 0.3f);
  const float his = yaw;
  EXPECT_GT(std::abs(DeltaAngle(way, his)), 30);
  scene.Run(4);
  // Compared exactly, because nothing may move his view in these four seconds. Four more, and it
  // has turned back to the way.
  EXPECT_EQ(yaw, his);
  scene.Run(4);
  EXPECT_NEAR(DeltaAngle(way, yaw), 0, 1);
}

TEST_F(PrisonRules, HeUsesWhatIsBeforeHim) {
  EnterTaught();
  const auto& carpet = Dig_MapController::Instance->carpet;
  const auto aims = [&](Vec3 at) {
    Aim(prison::kHole + at, 3);
    // What he aims at is worked out as frames pass, so it is read after two of them.
    scene.Frames(2);
    return Prisoner().AimedInteract();
  };
  EXPECT_EQ(aims({0, 0.1f, -0.8f}), carpet.Get());
  EXPECT_EQ(aims({0, 0, -1.7f}), carpet.Get()) << "the floor right beside it is near enough";
  EXPECT_EQ(aims({-2, 0, -3}), nullptr);
}

TEST_F(PrisonRules, CrouchingLowersHisEyes) {
  EnterTaught();
  const auto eyes = [] { return Camera::Main()->Position().y - Me().Position().y; };
  EXPECT_NEAR(eyes(), 1.25f, 0.01f);
  Do("tap Crouch");
  scene.Run(0.3f);
  EXPECT_NEAR(eyes(), 0.58f, 0.01f);
  // While this holds, a tap on Crouch is dropped and not saved for later: after the exit it takes
  // one more tap until he stands.
  g_dig->OnCrouchLockEnter.Raise();
  Do("tap Crouch");
  scene.Run(0.3f);
  EXPECT_NEAR(eyes(), 0.58f, 0.01f) << "too low to stand up";
  g_dig->OnCrouchLockExit.Raise();
  Do("tap Crouch");
  scene.Run(0.3f);
  EXPECT_NEAR(eyes(), 1.25f, 0.01f);
}

// --- The day ---

TEST_F(PrisonRules, TheDayGoesOnAfterARestart) {
  std::string heard;
  const auto listen = [&heard] {
    heard.clear();
    g_dig->OnMorning.Add([&heard] { heard += 'm'; });
    g_dig->OnLunch.Add([&heard] { heard += 'l'; });
    g_dig->OnAfternoon.Add([&heard] { heard += 'a'; });
    g_dig->OnNight.Add([&heard] { heard += 'n'; });
  };
  // Listeners are added after each entering, as those of the scene before are gone. If they
  // weren't, the second run would hear each letter twice.
  EnterTaught();
  listen();
  for (int i = 0; i < 5; ++i) PassPart();
  // Begun in the morning, five parts bring lunch, afternoon, night, the next morning and lunch
  // again. The day counts up once, with the morning.
  EXPECT_EQ(heard, "lanml");
  EXPECT_EQ(Data::Day(), 1);
  // Ten seconds of this lunch pass, and less than 30 are left. Entering again gives more than 33,
  // so the day and its part are kept, but not the seconds.
  scene.Run(10);
  EXPECT_LT(Buttons().uiTop->SecondsLeft(), 30);
  EnterTaught();
  listen();
  EXPECT_EQ(Data::Day(), 1);
  EXPECT_EQ(Data::DayPart(), Data::Lunch);
  EXPECT_GT(Buttons().uiTop->SecondsLeft(), 33) << "that part starts anew";
  for (int i = 0; i < 3; ++i) PassPart();
  EXPECT_EQ(heard, "anm");
  EXPECT_EQ(Data::Day(), 2);
}

TEST_F(PrisonRules, WhoDeclinesBeginsAnewAndWhoDoesNotGoesOn) {
  // Dying by day and dying at night have to end alike, and both start from day 3 with a better bag
  // and shovel, so that each loss can be seen.
  for (const int part : {Data::Morning, Data::Night}) {
    GamePrefs::SetDigDayPart(part);
    GamePrefs::SetDigDay(3);
    GamePrefs::SetDigBagLevel(2);
    GamePrefs::SetDigShovelLevel(3);
    EnterTaught();
    WatchedAds::Offer();
    Give(Data::Foods()[0]);
    Buttons().moneyController->AddMoney(77);
    BeginToDig();
    const std::string holes = Earth().Save();

    Prisoner().Dead();
    // Dying again while he already lies there must change nothing.
    Prisoner().Dead();
    // A tap on the bag would empty his hand, so it shows that reviving gives him back the shovel.
    Tap(Vec2(Buttons().uiToolbar->Slots()[1]->object().rect()->Middle()));
    scene.Run(Data::TimePlayerDie + 0.5f);
    ASSERT_TRUE(UIController::GetElement<Kestrin_RevivePopup>()->isShow);
    Do("tap Revive");
    scene.Run(1);
    EXPECT_FALSE(Prisoner().IsDead());
    EXPECT_EQ(Prisoner().HeldItem(), &Data::Shovels()[3]) << "whatever he has tapped meanwhile";
    EXPECT_EQ(Data::Day(), 3);
    EXPECT_EQ(Earth().Save(), holes);
    EXPECT_EQ(Money(), 77);
    Prisoner().Dead();
    EXPECT_FALSE(Prisoner().IsDead()) << "not again at once";
    // Long enough for the protection after reviving to run out, so that the next death counts.
    scene.Run(5);

    // He dies crouching, since beginning anew has to stand him up as well.
    Do("tap Crouch");
    Prisoner().Dead();
    scene.Run(Data::TimePlayerDie + 0.5f);
    Do("tap No thanks");
    scene.Run(1);
    EXPECT_FALSE(Prisoner().IsDead());
    EXPECT_FALSE(Prisoner().IsCrouching());
    EXPECT_LT(Distance(Me().Position(), prison::kWakesUp), 0.3f);
    EXPECT_EQ(Data::Day(), 0);
    EXPECT_EQ(Data::DayPart(), Data::Morning);
    EXPECT_EQ(Money(), 0);
    EXPECT_EQ(Data::Energy(), 100);
    EXPECT_EQ(Prisoner().HeldItem(), &Data::Shovels()[0]);
    EXPECT_EQ(Data::GetOwnedTools(), (std::vector<int>{0, 50}));
    EXPECT_EQ(Bag().GetItems(), FirstFinds());
    // With the two finds given again, six more make eight, which is all that the first bag holds.
    Fill({0, 0, 0, 0, 0, 0});
    EXPECT_TRUE(Bag().IsFull()) << "the big bag is gone, too";
    // The ground is whole again, too, half a metre below the edge where he had dug.
    EXPECT_TRUE(Earth().IsSolid(prison::kHole - kUp * 0.5f));
  }
}

// Who walks into the hole and lies under the carpet has a way out.
TEST_F(PrisonRules, TheCarpetCanBeRolledUpFromBelowAndARopeHelps) {
  EnterTaught();
  BeginToDig();
  auto& carpet = *Dig_MapController::Instance->carpet;
  ASSERT_TRUE(carpet.IsRolled());
  while (Me().Position().y > -2.2f) DigAt(Me().Position() + Vec3(0, -0.3f, 0.2f));
  // Called directly, as it is laid over the hole while he stands more than 2 below the edge.
  carpet.Interact();  // a cellmate
  scene.Run(1.5f);
  ASSERT_FALSE(carpet.IsRolled());
  // The reach of 8 is for Aim alone; whether he can use the carpet from down there is what the
  // next line checks.
  UseAt(prison::kHole + Vec3(0, 0, 0.2f), 8);
  EXPECT_TRUE(carpet.IsRolled());
  Do("tap Rope");
  scene.Run(0.5f);
  EXPECT_LT(Distance(Me().Position(), prison::kWakesUp), 0.3f);
  // Up in his cell he has no need of the rope, and its button goes away.
  EXPECT_FALSE(Buttons().buttonRope->object().Active());
}

}  // namespace
