/*
 * Tests the street of houses whose creatures are guarded by bosses: odds, prices, taking and
 * chasing, the special house that opens for a while, and the bots. Most tests enter the street
 * with nobody else about, put the player or a bot at a spot, act through the game's own components
 * and let the scene run for a stated time before looking. Chases are the exception, as the player
 * really runs there. The last ones play at random or for many minutes and check that nothing is
 * lost, doubled or piled up.
 */
#include "StreetVisit.h"
#include "characters/ShieldComponent.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "collections/rebirth/RebirthScript.h"
#include "collections/widgets/WalkSwitch.h"
#include "core/ads/WatchedAds.h"
#include "games/boss_base/Street.h"
#include "ui/UIController.h"

#include <set>

namespace {

using Rarity = CollectibleRarityEnum;

class BossBase : public StreetVisit {
 protected:
  static Boss_Chase& Boss(int house) { return *House(house).m_boss; }
  // Measured on the ground, so a difference in height doesn't count.
  static bool IsAtHome(int house) {
    return FlatDistance(Boss(house).Position(), House(house).m_bossIdlePosition->Position()) < 0.1f;
  }
  // Hands over the full price first, so the purchase doesn't depend on what the player had, and
  // what he had is left over.
  static void Buy(int house) {
    Money().AddMoney(static_cast<double>(House(house).m_requiredMoney));
    House(house).AttemptUnlockBase();
  }
  void GoHome() {
    Put(Player(), Home().transform().ToWorld({0, 0, 1}));
    scene.Run(0.2f);
  }
  // Taker 0 is the player; bots take with their own UserId. False means the plate gave nothing.
  bool Take(int house, int plate) {
    PutAtPlate(house, plate);
    scene.Run(0.2f);
    return Plate(house, plate).Take(0);
  }

  // Takes so many, as quickly as one taps, and runs for it.
  bool GetsHomeWith(int creatures, int house, int speed) {
    // Drops what is left from an earlier try and sends the boss back, so that each try starts
    // alike.
    Player().UnequipCarrierIfEquipped();
    House(house).ResetBoss();
    G67_CharacterSpeed::Instance->SetSpeed(speed);
    PutAtPlate(house, 2);
    scene.Run(0.3f);
    for (int i = 0; i < creatures; ++i) {
      // Nearest comes first in the list of plates to rob; it has three entries, so creatures may
      // be 3 at most.
      const Transform& plate = Plate(house, (const int[]){2, 1, 3}[i]).transform();
      const Vec3 before = plate.Position() + plate.Forward() * 1.2f;
      Until(3, [&] { return RunTo(before, 0.8f); });
      scene.Run(0.4f);
      if (!plate.object().Get<SFB_BasePlate>().Take(0)) return false;  // he lies there
    }
    // The head gets empty in two ways, by arriving home or by being struck; which one it was is
    // told below by the distance from home.
    Until(
        60, [] { return OnHead() == 0; },
        [&] {
          RunTo(Home().transform().ToWorld({0, 0, 3}));
        });
    const bool brought = FlatDistance(Player().Position(), Home().Position()) < 4;
    // Time for a fall to pass, so that the next try doesn't begin with him lying down.
    scene.Run(2.5f);
    return brought;
  }
};

// --- Chances ---

TEST(RarityPool, IsSortedAndFollowsItsLuck) {
  // Given from common to rare, but the rarest takes the lowest rolls: 0 to 4 is CELESTIAL, 5 to 29
  // EPIC, 30 to 99 COMMON. The luck acts like a factor on the roll: 23 x 1.3 = 29.9 is still EPIC,
  // 24 x 1.3 = 31.2 is COMMON. So a smaller factor gives rarer creatures, as 9 x 0.5 = 4.5 shows.
  const RarityPool pool({{Rarity::COMMON, 70}, {Rarity::EPIC, 25}, {Rarity::CELESTIAL, 5}});
  const struct {
    int roll;
    float luck;
    Rarity rarity;
  } rows[] = {{0, 1, Rarity::CELESTIAL}, {4, 1, Rarity::CELESTIAL},    {5, 1, Rarity::EPIC},
              {29, 1, Rarity::EPIC},     {30, 1, Rarity::COMMON},      {99, 1, Rarity::COMMON},
              {4, 1.3f, Rarity::EPIC},   {23, 1.3f, Rarity::EPIC},     {24, 1.3f, Rarity::COMMON},
              {99, 9, Rarity::COMMON},   {9, 0.5f, Rarity::CELESTIAL}, {59, 0.5f, Rarity::EPIC}};
  for (const auto& row : rows) EXPECT_EQ(pool.At(row.roll, row.luck), row.rarity) << row.roll << " x " << row.luck;
  int epic = 0;
  for (int i = 0; i < 20000; ++i) epic += pool.Pick() == Rarity::EPIC;
  // For 20000 picks at one in four the standard deviation is about 0.003, so this margin of five
  // of them hardly ever fails by chance.
  EXPECT_NEAR(epic / 20000.0, 0.25, 0.015);
  // An empty pool still answers, with the most common rarity.
  EXPECT_EQ(RarityPool().Pick(), Rarity::COMMON);
}

TEST_F(BossBase, HousesHoldWhatTheTableSays) {
  EnterAlone();
  // One row for each house. Lowest and highest are the rarities as numbers, the bounds of what its
  // pool may draw; special is how many plates hold a creature of the special kind.
  constexpr struct {
    int64_t price;
    float way, boss;
    int lowest, highest, special;
  } rows[] = {{0, 30, 5.5f, 0, 2, 0},      {5'000, 60, 7, 1, 3, 0},       {40'000, 90, 8.5f, 2, 4, 0},
              {300'000, 120, 10, 3, 5, 0}, {2'500'000, 150, 12, 4, 6, 0}, {20'000'000, 180, 14, 5, 8, 0},
              {0, 202, 14, 5, 9, 3}};
  // Has to stop the test if it fails, since the loop below indexes both by the same number.
  ASSERT_EQ(Game().m_bases.size(), std::size(rows));
  for (int i = 0; i < 7; ++i) {
    const auto& row = rows[i];
    EXPECT_EQ(House(i).m_requiredMoney, row.price) << i;
    EXPECT_EQ(Boss(i).agent->m_speed, row.boss) << i;
    // The way is a rough distance from home, give or take 4.
    EXPECT_NEAR(FlatDistance(House(i).Position(), Home().Position()), row.way, 4) << i;
    EXPECT_NEAR(Distance(House(i).Position(), House(i).m_bossIdlePosition->Position()), 8, 0.1f);
    int special = 0, lowest = 99, highest = 0;
    for (const auto& plate : House(i).m_plates) {
      special += plate->IsSpecialPlate;
      ASSERT_TRUE(plate->HasBrainrot());
      EXPECT_EQ(plate->Creature()->Mutation->MutationEnum, Brainrot_Mutation::Default);
      EXPECT_TRUE(!plate->IsSpecialPlate || plate->Creature()->Rarity->m_enum == Rarity::CELESTIAL);
    }
    // Both bounds must really turn up, so there are enough draws for the rarest tier to be among
    // them. Starting from 99 and 0 lets the first draw replace either.
    for (int rolls = 0; rolls < 2000; ++rolls) {
      const int tier = static_cast<int>(House(i).m_rarityPool.Pick(House(i).m_luckMultiplier));
      lowest = std::min(lowest, tier);
      highest = std::max(highest, tier);
    }
    EXPECT_EQ(special, row.special);
    // The special house has four ordinary plates besides its three special ones.
    EXPECT_EQ(House(i).m_plates.size(), special ? 7u : 5u);
    EXPECT_EQ(lowest, row.lowest) << i;
    EXPECT_EQ(highest, row.highest) << i;
  }
}

// --- Taking ---

TEST_F(BossBase, WhateverHappensToACreatureItsBossHearsOfIt) {
  EnterAlone();
  EXPECT_TRUE(IsAtHome(0));
  ASSERT_TRUE(Take(0, 2));
  EXPECT_TRUE(Boss(0).Chases());
  EXPECT_FALSE(Plate(0, 2).HasBrainrot());
  EXPECT_FALSE(Plate(0, 2).Take(0)) << "it is gone";
  // A plate still knows its creature while somebody carries it; only HasBrainrot tells that it
  // isn't standing there. The pointer is kept to see that the very same one returns.
  const PlinthBaseBrainrot* first = Plate(0, 2).Creature();

  // Away from the plate, so that a creature dropped here has to find its own way back.
  Put(Player(), {-9, 0, -12});
  scene.Run(0.5f);
  Player().UnequipCarrierIfEquipped();
  EXPECT_TRUE(Plate(0, 2).HasBrainrot());
  EXPECT_EQ(Plate(0, 2).Creature(), first);
  EXPECT_LT(Distance(first->Position(), Plate(0, 2).Position()), 0.2f);
  EXPECT_FALSE(first->m_interactComponent->m_interact->Enabled()) << "only by way of its plate";
  // Time for the boss to walk back, now that nothing of his is missing.
  scene.Run(3);
  EXPECT_TRUE(IsAtHome(0));
  EXPECT_FALSE(Boss(0).Chases());

  // Two houses robbed on one trip: both give up when he is home.
  Buy(1);
  // Robs the near house first, then the far one, without going home in between, so that both
  // bosses are after him at once.
  ASSERT_TRUE(Take(0, 1));
  ASSERT_TRUE(Take(1, 3));
  EXPECT_TRUE(Boss(0).Chases() && Boss(1).Chases());
  GoHome();
  // What was on his head is now his own, and this is what lets the plates have new ones.
  EXPECT_EQ(Player().m_currentHoldingBrainrots.size(), 2u);
  EXPECT_TRUE(Plate(0, 1).HasBrainrot() && Plate(1, 3).HasBrainrot()) << "the next ones are there";
  scene.Run(3);
  EXPECT_TRUE(IsAtHome(0) && IsAtHome(1));

  // Bots don't wake him.
  BrainrotCarrier& bot = *Bots().front()->user;
  bot.object().SetActive(true);
  // Without its states the bot stays where it is and takes only what the test makes it take.
  Bots().front()->StateController->Enable(false);
  EXPECT_TRUE(Plate(0, 0).Take(bot.UserId));
  EXPECT_FALSE(Boss(0).Chases());
}

// Three is the most a head carries. A refused fourth must neither leave its plate nor push out one
// of the three.
TEST_F(BossBase, AFullHeadLeavesTheFourthWhereItIs) {
  EnterAlone();
  for (int i = 0; i < 3; ++i) EXPECT_TRUE(Plate(0, i).Take(0));
  EXPECT_FALSE(Plate(0, 3).Take(0));
  EXPECT_TRUE(Plate(0, 3).HasBrainrot());
  EXPECT_EQ(OnHead(), 3u);
}

TEST_F(BossBase, SpecialCreaturesCostThreeAdvertisements) {
  EnterAlone();
  WatchedAds& ads = WatchedAds::Offer();
  SFB_BasePlate& plate = Plate(6, 3);
  ASSERT_TRUE(plate.IsSpecialPlate);
  // A countdown at zero opens the special house, whose plates would otherwise be shut away.
  Game().m_specialBaseCountdown->StartCountdown(0);
  scene.Frames();
  PutAtPlate(6, 3);
  scene.Run(0.3f);
  const auto press = [&] {
    plate.m_interact->Interact();
    scene.Run(1.2f);  // a second one too soon counts as the same
  };
  // An advertisement that wasn't watched to its end is asked for but not counted.
  ads.watched = false;
  press();
  EXPECT_EQ(plate.AdsWatched(), 0);
  ads.watched = true;
  press();
  press();
  EXPECT_EQ(plate.AdsWatched(), 2);
  EXPECT_TRUE(plate.HasBrainrot());
  // He lies there when the third one ends: it isn't lost.
  Player().SetTakeBlocked(true);
  // The third one counts although he can't take anything now, so the count stays at 3 instead of
  // starting over.
  press();
  EXPECT_EQ(plate.AdsWatched(), 3);
  Player().SetTakeBlocked(false);
  // Already paid for, so this press hands the creature over without a further advertisement: one
  // unwatched and three watched make 4.
  plate.m_interact->Interact();
  EXPECT_EQ(ads.asked.size(), 4u);
  EXPECT_EQ(OnHead(), 1u);
  // The next creature on this plate has to be paid for from the start.
  EXPECT_EQ(plate.AdsWatched(), 0);
  GamePrefs::SetRewardButtonOn(false);
  Plate(6, 2).m_interact->Interact();
  EXPECT_EQ(OnHead(), 2u) << "free where none are offered";
  EXPECT_EQ(ads.asked.size(), 4u);
}

TEST_F(BossBase, CreaturesChangeInTurn) {
  EnterAlone();
  std::vector<const Brainrot_BaseData*> before;
  // Kinds are compared by their shared data, not by the creature, since a new creature may be of
  // the same kind.
  const auto now = [] {
    std::vector<const Brainrot_BaseData*> kinds;
    for (const auto& plate : House(0).m_plates) kinds.push_back(plate->Creature()->Data);
    return kinds;
  };
  House(0).m_mutationPool = Mutation_DataPoolSO({{Brainrot_Mutation::Gold, 1}});
  ASSERT_TRUE(Take(0, 0));
  GoHome();  // this plate's next one is drawn with what the weights were
  before = now();
  // Just short of a minute nothing may have changed yet.
  scene.Run(59);
  EXPECT_EQ(now(), before);
  std::set<std::size_t> changed;
  for (int turn = 0; turn < 3; ++turn) {
    // Five minutes for five plates in each round. A plate that draws its old kind in one round has
    // two more chances, and one that changed once stays in the set.
    scene.Run(60 * 5);
    for (std::size_t i = 0; i < 5; ++i)
      if (now()[i] != before[i]) changed.insert(i);
  }
  EXPECT_GE(changed.size(), 4u) << "one in ten comes again";
}

// --- Buying ---

TEST_F(BossBase, AHouseIsBoughtOnceAndForGood) {
  EnterAlone();
  // House 1 costs 5000, so this is one short.
  Money().AddMoney(4999);
  Put(Player(), House(1).m_purchasePlate->Position());
  scene.Run(0.2f);
  EXPECT_FALSE(House(1).IsUnlocked());
  EXPECT_EQ(GamePrefs::GetBossBaseUnlockFlags(), "0000000000");
  // He steps off and comes back, so that arriving with enough money is what buys it.
  Put(Player(), {-9, 0, -9});
  scene.Run(0.2f);
  Money().AddMoney(8);
  Put(Player(), House(1).m_purchasePlate->Position());
  scene.Run(0.2f);
  EXPECT_TRUE(House(1).IsUnlocked());
  // 4999 + 8 - 5000 = 7.
  EXPECT_EQ(Money().m_totalMoney, 7);
  // Trying again for a house he owns must cost nothing.
  House(1).AttemptUnlockBase();
  EXPECT_EQ(Money().m_totalMoney, 7);
  Buy(3);
  // One digit for each house, counted from 0: houses 1 and 3 are bought. Houses 0 and 6 have no
  // price and are open without a mark here.
  EXPECT_EQ(GamePrefs::GetBossBaseUnlockFlags(), "0101000000");
  // Enters anew, so what is checked below comes from the saved flags and not from the old scene.
  EnterAlone();
  for (int i = 0; i < 7; ++i) {
    EXPECT_EQ(House(i).IsUnlocked(), i != 2 && i != 4 && i != 5) << i;
    EXPECT_EQ(House(i).m_lazer->ActiveSelf(), !House(i).IsUnlocked());
  }
}

TEST_F(BossBase, LasersStopThePlayerAlone) {
  EnterAlone();
  // Also when he is thrown at them.
  const Transform& front = House(1).transform();
  Player().Get<CharacterMotor>().Place(front.ToWorld({-4, 0, 6}), front.Rotation());
  scene.Frames(3);
  // Thrown backwards into the house from 6 in front of it, with some lift, so that he meets the
  // lasers in the air.
  Player().Get<Slappable>().TrySlap(front.Forward() * -12.0f + kUp * 3.0f);
  scene.Run(3);
  EXPECT_GT(front.ToLocal(Player().Position()).z, 4.8f);
  // Starts 8 in front of the house, facing it, and pushes inwards for 120 frames. Works for the
  // player and bots alike, as both have a CharacterMotor. True if the walker got past the line at
  // 4.
  const auto walkIn = [this](Component& who) {
    const Transform& house = House(1).transform();
    auto& motor = who.Get<CharacterMotor>();
    motor.Place(house.ToWorld({4, 0, 8}), house.Rotation() * Yaw(180));
    scene.Frames(3);
    for (int i = 0; i < 120; ++i) {
      motor.SetBaseVelocity(house.Forward() * -6.0f);
      scene.Frames();
    }
    return house.ToLocal(motor.Position()).z < 4;
  };
  EXPECT_FALSE(walkIn(Player()));
  CheckpointBotBrain& bot = *Bots().front();
  bot.object().SetActive(true);
  bot.StateController->Enable(false);
  EXPECT_TRUE(walkIn(bot));
  // The same walk that was stopped before now goes through, so it was the lasers and nothing else
  // in the way.
  Buy(1);
  EXPECT_TRUE(walkIn(Player()));
}

// --- Being chased ---

TEST_F(BossBase, SpeedOutrunsHisOwner) {
  EnterAlone();
  for (int house = 0; house < 6; ++house) {
    // Houses are bought as the loop reaches them, since a locked one would keep him out.
    if (house > 0) Buy(house);
    for (int creatures = 1; creatures <= 3; ++creatures) {
      // kNeeded gives the speed for one, two or three creatures. It must be enough, and three
      // quarters of it must not be: 30 has to do, 22 has to fail, as the division drops the rest.
      const int speed = kNeeded[house][creatures - 1];
      EXPECT_TRUE(GetsHomeWith(creatures, house, speed)) << house << " with " << creatures;
      if (house == 0) continue;  // nobody is slower than 20
      EXPECT_FALSE(GetsHomeWith(creatures, house, speed * 3 / 4)) << house << " with " << creatures;
    }
  }
}

TEST_F(BossBase, HisBlowMissesWhoHasLeftTheGround) {
  EnterAlone();
  int slaps = 0;
  Player().Get<Slappable>().OnAttemptSlapped.Add([&slaps](Vec3) { ++slaps; });
  ASSERT_TRUE(Take(0, 2));
  auto& motor = Player().Get<CharacterMotor>();
  // Without the motor he doesn't fall, and hangs 4.5 above the boss's ground for as long as the
  // test needs.
  motor.Enable(false);
  Player().transform().SetPosition(House(0).transform().ToWorld({0, 4.5f, 3}));
  scene.Run(8);
  EXPECT_EQ(slaps, 0);
  // Being out of reach doesn't end the chase; the boss waits below.
  EXPECT_TRUE(Boss(0).Chases());
  Player().transform().SetPosition(House(0).transform().ToWorld({0, 0, 3}));
  motor.Enable();
  Until(8, [&] { return slaps > 0; });
  // A single blow does it, and then the boss lets go of him and walks home.
  EXPECT_EQ(slaps, 1);
  scene.Run(4);
  EXPECT_EQ(OnHead(), 0u);
  EXPECT_TRUE(IsAtHome(0));
}

TEST_F(BossBase, WhoHasStruckAShieldWaits) {
  EnterAlone();
  ASSERT_TRUE(Take(0, 2));
  // The flag is shared by the whole program, so it has to be cleared again or later tests would
  // run with a shield.
  ShieldComponent::isShield = true;
  scene.Run(6);
  ShieldComponent::isShield = false;
  // The blow was struck at the shield, and the creature stayed on his head.
  EXPECT_EQ(OnHead(), 1u);
  const Vec3 at = Boss(0).Position();
  Put(Player(), {20, 0, -10});
  scene.Run(5);
  // Exactly equal on purpose: the boss stands still and doesn't follow, though the creature is
  // still missing.
  EXPECT_EQ(Boss(0).Position(), at);
  // A second theft wakes him in the middle of his wait, and with no shield both creatures are
  // lost.
  ASSERT_TRUE(Take(0, 1));
  scene.Run(6);
  EXPECT_EQ(OnHead(), 0u) << "a second one was too much";
}

TEST_F(BossBase, HeFollowsVisitorsWithHisEyes) {
  EnterAlone();
  const auto looksAt = [](Vec3 there) {
    // Only the direction on the ground counts, whatever the difference in height.
    return Angle(Boss(0).transform().Forward(), Flat(there - Boss(0).Position()));
  };
  // On both sides, so that the boss has to turn all the way from one to the other.
  for (const float side : {-7.0f, 7.0f}) {
    Put(Player(), House(0).transform().ToWorld({side, 0, 3}));
    scene.Run(2);
    EXPECT_LT(looksAt(Player().Position()), 3);
  }
  ASSERT_TRUE(Take(0, 2));
  // Gives the creature back, so the boss goes home while the visitor is still near.
  Player().UnequipCarrierIfEquipped();
  scene.Run(5);
  EXPECT_TRUE(IsAtHome(0));
  EXPECT_LT(looksAt(Player().Position()), 3) << "he hasn't forgotten him";
  const Quat last = Boss(0).transform().Rotation();
  Put(Player(), {20, 0, -10});
  scene.Run(2);
  // Compared with how he stood before, not with where the player is: he must not have turned at
  // all.
  EXPECT_LT(Angle(Boss(0).transform().Rotation(), last), 1) << "who has left is none of his business";
}

// --- The special house ---

TEST_F(BossBase, TheSpecialHouseOpensForFiveMinutes) {
  EnterAlone();
  EXPECT_FALSE(Game().IsSpecialOpen());
  // While it is closed the nearest house is another one, even for a place close to the special
  // house.
  EXPECT_NE(Game().NearestBase({0, 0, -230}), &House(6)) << "bots go where something stands";
  // One second more than the 420 it stays closed.
  scene.Run(421);
  ASSERT_TRUE(Game().IsSpecialOpen());
  EXPECT_EQ(Game().NearestBase({0, 0, -230}), &House(6));
  House(0).RerollAll();  // nothing there is worth a word
  // What the news should say of the ordinary plates. Two plates of one rarity give the same
  // sentence, so they count once here and once among the news.
  std::set<std::string> rare;
  for (const auto& plate : House(6).m_plates)
    if (!plate->IsSpecialPlate) rare.insert(plate->Creature()->Rarity->Rarity + " on a plate!");
  std::set<std::string> news;
  for (int second = 0; second < 18; ++second) {
    scene.Run(1);
    // insert tells whether a sentence is new, so one that still stands from the second before
    // isn't counted again.
    int shown = 0;
    for (const Text* text : FindAllInScene<Text>())
      if (text->GetText().ends_with("on a plate!")) shown += news.insert(text->GetText()).second;
    EXPECT_LE(shown, 1) << "they come one after another";
  }
  EXPECT_EQ(news, rare);
  Put(Player(), House(6).transform().ToWorld({9.5f, 0, 0}));
  scene.Run(0.5f);
  int normal = 0;
  while (Plate(6, normal).IsSpecialPlate) ++normal;
  ASSERT_TRUE(Plate(6, normal).Take(0));
  scene.Run(0.5f);
  // Keeps the boss from taking the creature back while he waits inside for the house to close.
  ShieldComponent::isShield = true;
  // With the 18 seconds of news and the waits around it this passes the 300 seconds for which the
  // house is open.
  scene.Run(281);
  ShieldComponent::isShield = false;
  EXPECT_FALSE(Game().IsSpecialOpen());
  // Whoever is inside at closing time is set down in front of the closed wall, 8 away from it,
  // with what he carries.
  EXPECT_NEAR(Player().Position().z, Game().m_specialZPos->Position().z + 8, 0.5f);
  EXPECT_LT(std::abs(Player().Position().x), street::kHalfWidth - 1) << "not behind a neighbour's lasers";
  EXPECT_EQ(OnHead(), 1u);
  GoHome();
  EXPECT_EQ(Player().m_currentHoldingBrainrots.size(), 1u) << "what he has, he has";
  // The wait for the next opening has begun again, and the plate has a new creature for it.
  EXPECT_GT(Game().m_specialBaseCountdown->remainingSeconds, 400);
  EXPECT_TRUE(Plate(6, normal).HasBrainrot());
}

TEST_F(BossBase, BotsLeaveAHouseThatCloses) {
  EnterAlone();
  Game().m_specialBaseCountdown->StartCountdown(0);
  // Leaves about 15 seconds of the 300, enough for the bot to get to a plate but not to finish in
  // peace.
  scene.Run(285);
  CheckpointBotBrain& bot = *Bots().front();
  auto& visit = bot.Get<SFB_Bot>();
  // Narrowed to the special house so that the bot surely strolls there. The old zone is put back
  // before closing, or it would have nowhere else to go.
  const Bounds strolls = std::exchange(visit.m_moveZone, Bounds::Around(House(6).Position(), {2, 0, 2}));
  visit.m_leastMoves = visit.m_mostMoves = 1;
  bot.object().SetActive(true);
  Put(bot, House(6).transform().ToWorld({-3, 0, 2}));
  scene.Frames();
  visit.OnEnter();
  EXPECT_TRUE(Until(12, [&visit] { return visit.State() == SFB_Bot::MiniState::CHECKING_OUT_PLATES; }));
  visit.m_moveZone = strolls;
  // Ends early if the house is already closed; otherwise the 15 seconds after it reach past the
  // closing.
  Until(10, [] { return !Game().IsSpecialOpen(); });
  scene.Run(15);
  EXPECT_GT(bot.Position().z, Game().m_specialZPos->Position().z + 20) << "it would run against the wall";
}

// --- Others ---

TEST_F(BossBase, BotsSlapRatherWhoCarriesSomething) {
  EnterAlone();
  const auto bots = Bots();
  for (int i : {0, 1}) {
    bots[static_cast<std::size_t>(i)]->object().SetActive(true);
    bots[static_cast<std::size_t>(i)]->StateController->Enable(false);
  }
  const auto& fetch = bots[0]->Get<SFB_Bot>();
  // A carrying player is preferred even when a bot is nearer, but not from 21 away. An
  // empty-handed one is left alone, even at 6 with the bot at 9, and then the bot is chosen.
  const struct {
    float player, bot;  // metres away
    bool carries;       // the player
    int victim;         // 0: the player, 1: the bot
  } rows[] = {{15, 5, true, 0}, {15, 5, false, 1}, {12, 30, false, -1}, {21, 30, true, -1}, {6, 9, false, 1}};
  for (const auto& row : rows) {
    Put(*bots[0], {0, 0, -12});
    Put(Player(), {row.player, 0, -12});
    Put(*bots[1], {0, 0, -12 + row.bot});
    scene.Frames(3);
    // Take is called only in rows where he carries, and has to succeed there.
    ASSERT_EQ(row.carries && Plate(0, 0).Take(0), row.carries);
    const Slappable* victim = fetch.FindVictim();
    const Object* expected = row.victim < 0 ? nullptr : row.victim ? &bots[1]->object() : &Player().object();
    EXPECT_EQ(victim ? &victim->object() : nullptr, expected) << row.player << " " << row.bot;
    // Puts the creature back, so that plate 0 is full for the next row.
    Player().UnequipCarrierIfEquipped();
  }
}

TEST_F(BossBase, WhomTheSlapHandMeetsDropsItAll) {
  EnterAlone();
  CheckpointBotBrain& bot = *Bots().front();
  bot.object().SetActive(true);
  bot.StateController->Enable(false);
  ASSERT_TRUE(Plate(0, 2).Take(bot.user->UserId));
  Put(Player(), {0, 0, -9});
  // One step in front of the player, within reach of the hand.
  Put(bot, Player().Position() + Player().transform().Forward());
  Do("tap slap-hand");
  // Choosing the tool alone does nothing yet: the bot still carries the creature.
  EXPECT_FALSE(Plate(0, 2).HasBrainrot());
  Do("tap Use tool");
  scene.Run(0.5f);
  EXPECT_TRUE(Plate(0, 2).HasBrainrot());
}

TEST_F(BossBase, IsAliveWithBotsAlone) {
  Enter();
  Put(Player(), Home().transform().ToWorld({0, 0, 15}));
  // A minute to fill the pools and get all bots going, so that the count below is that of a
  // running street.
  scene.Run(60);
  const int objects = Lifecycle::LiveObjects();
  scene.Run(540);
  EXPECT_EQ(Bots().size(), 4u);
  for (const CheckpointBotBrain* bot : Bots()) EXPECT_GE(bot->putBrainrotState->m_placed, 1) << bot->object().Name();
  // Nine minutes later the number may swing a little but not grow.
  EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 60) << "memory stays flat";
  for (const auto& house : Game().m_bases)
    for (const auto& plate : house->m_plates) EXPECT_TRUE(plate->Creature());
}

// Whatever comes after whatever: each creature is in one place, and each plate has one of its own.
TEST_F(BossBase, AThousandRandomActsLoseAndDoubleNothing) {
  GamePrefs::SetTutorialStep(TutorialProgress::kFinished);
  Enter();
  // More than the 345000 that houses 1 to 3 cost together, so the random purchases can succeed.
  Money().AddMoney(1e6);
  const auto acts = std::to_array<std::function<void()>>({
      [] {
        // Chosen from all houses, but only taken from if it is unlocked and its object is active,
        // as a player could.
        const int house = Random::Between(0, 6);
        if (House(house).IsUnlocked() && House(house).object().Active()) Plate(house, Random::Between(0, 4)).Take(0);
      },
      [] { Plate(0, Random::Between(0, 4)).Take(Random::Between(1, 4)); },
      [] { Player().UnequipCarrierIfEquipped(); },
      [] {
        Put(Player(), Home().transform().ToWorld({0, 0, 2}));
      },
      [] { PutAtPlate(Random::Between(0, 6), 1); },
      [] {
        Player().Get<Slappable>().TrySlap({1, 2, 3});
      },
      [] { (*Random::Pick(BrainrotInteractUsers::m_users))->Get<Parkour_DeathEvent>().Kill(); },
      [] { House(Random::Between(0, 3)).AttemptUnlockBase(); },
      [] { House(Random::Between(0, 5)).RerollAll(); },
      [] { Game().m_specialBaseCountdown->AddSeconds(-400); },
      [] { Home().m_owningSlots[static_cast<std::size_t>(Random::Between(0, 9))]->InteractByUser(0); },
      [] { Money().AddMoney(1e5); },
  });
  for (int i = 0; i < 1000; ++i) {
    (*Random::Pick(acts))();
    // A random pause, even none, so that acts also fall into the middle of falls, chases and
    // changes.
    scene.Run(Random::Between(0.0f, 0.8f));
    // Gathers all that is on anybody's head, then strikes out what the plates know. Whatever is
    // left over belongs to no plate.
    std::multiset<const BrainrotInteract*> held;
    for (const auto& user : BrainrotInteractUsers::m_users)
      for (const auto& creature : user->m_stackedCarrierGear->m_brainrots) held.insert(creature.Get());
    std::multiset<const PlinthBaseBrainrot*> all;
    for (const auto& house : Game().m_bases)
      for (const auto& plate : house->m_plates) {
        ASSERT_TRUE(plate->Creature()) << i;
        all.insert(plate->Creature());
        const bool onHead = held.erase(plate->Creature()->m_interactComponent.Get()) > 0;
        // Either the creature stands on its plate or somebody carries it, never both and never
        // neither.
        ASSERT_NE(onHead, plate->HasBrainrot()) << i;
      }
    ASSERT_TRUE(held.empty()) << i << ": somebody carries what no plate knows";
    for (const auto& user : BrainrotInteractUsers::m_users) {
      // What was brought home and what earns in the slots belongs to its owner, so none of it may
      // be a plate's creature as well.
      for (const auto& creature : user->m_currentHoldingBrainrots) all.insert(creature->m_brainrot.Get());
      for (const auto& slot : user->m_owningBase->m_activeSlots) all.insert(slot->Creature());
    }
    for (const auto* creature : all) ASSERT_EQ(all.count(creature), 1u) << i;
  }
}

TEST_F(BossBase, WhoTurnsHisBackToTheHousesIsNotSeenThroughThem) {
  EnterAlone();
  for (const float x : {-1.4f, 10.3f}) {
    // His back is close to a row of houses, so a camera at its full distance would stand inside or
    // behind them.
    Put({x, 0, 23.6f});
    PlayerView::Instance->m_yaw = 194;
    scene.Run(1.5f);
    EXPECT_LT(Camera::Main()->Position().z, 29) << x;
    // Nor may it come so near that he fills the picture; measured from about his head.
    EXPECT_GT(Distance(Camera::Main()->Position(), Player().Position() + kUp * 1.3f), 2);
  }
}

TEST_F(BossBase, WhoIsFastCanWalk) {
  EnterAlone();
  // Searches inactive objects too, as the switch is hidden until he is fast.
  const auto& walk = *FindInScene<WalkSwitch>(Search::All);
  const auto speed = [] { return Player().Get<PlinthNormalMovementState>().MaxStableMoveSpeed; };
  EXPECT_FALSE(walk.object().Active());
  G67_CharacterSpeed::Instance->SetSpeed(40);
  scene.Frames();
  EXPECT_TRUE(walk.object().Active());
  EXPECT_FLOAT_EQ(speed(), 12);
  // The first press makes him walk, the second lets him run again.
  for (const float expected : {6.0f, 12.0f}) {
    walk.Get<ButtonEffectLogic>().OnClick.Raise();
    EXPECT_FLOAT_EQ(speed(), expected);
  }
}

TEST_F(BossBase, ARebirthCostsSpeed50) {
  EnterAlone();
  auto& popup = *UIController::GetElement<RebirthScript>();
  G67_CharacterSpeed::Instance->SetSpeed(49);
  EXPECT_FALSE(popup.CanRebirth());
  G67_CharacterSpeed::Instance->SetSpeed(50);
  EXPECT_TRUE(popup.CanRebirth());
  popup.m_rebirthButton->OnClick.Raise();
  // The rebirth takes his speed back to the start and pays with a higher profit. The next one asks
  // for 60 instead of 50.
  EXPECT_EQ(G67_CharacterSpeed::Instance->GetCurrentSpeed(), 20);
  EXPECT_EQ(Home().ProfitMultiplier, 1.5f);
  G67_CharacterSpeed::Instance->SetSpeed(59);
  EXPECT_FALSE(popup.CanRebirth());
  G67_CharacterSpeed::Instance->SetSpeed(60);
  EXPECT_TRUE(popup.CanRebirth());
}

}  // namespace
