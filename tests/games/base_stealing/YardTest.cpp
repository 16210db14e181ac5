/*
 * Plays the base-stealing yard in a running scene and checks money, ownership, doors, thefts, the
 * belt, bots and advertisements. YardTest cases arrange a situation directly with Put, Make and
 * MoveTo, let game time pass with scene.Run or Until, then read the game's objects and what
 * GamePrefs has stored. Interact stands for buying, selling and stealing alike: which one happens
 * follows from where the creature is and whose house is passed. YardPlay chains steps into a whole
 * first session, each building on the state that the earlier ones left. Preferences, seeds and the
 * clock that shape a start are set before the yard opens.
 */
#include "YardTest.h"

#include "characters/bots/PlinthBrain.h"
#include "characters/player/PlayerView.h"
#include "core/ads/AdsManager.h"
#include "core/ads/WatchedAds.h"
#include "engine/maths/Random.h"
#include "engine/time/Date.h"
#include "games/base_stealing/BrainrotTutorialManager.h"
#include "games/base_stealing/NormalMovement.h"
#include "games/base_stealing/Pilferix_GameManager.h"
#include "games/base_stealing/Pilferix_UIController.h"
#include "games/base_stealing/UIGamePlay.h"
#include "games/base_stealing/creatures/BrainrotSpawnerManager.h"
#include "games/base_stealing/houses/ButtonInteract.h"
#include "games/base_stealing/houses/Reward_BaseSlot.h"
#include "games/base_stealing/houses/Reward_LockedBase.h"
#include "games/base_stealing/popups/InventoryPopup.h"
#include "games/base_stealing/popups/RebirthPopup.h"
#include "games/base_stealing/weapons/BaseWeapon.h"
#include "games/base_stealing/weapons/SlapHittable.h"
#include "ui/lessons/HintGesture.h"

namespace {

using State = Brainrot_State;

TEST_F(YardTest, CreaturesAreBoughtKeptAndSoldAtTheirPrice) {
  OpenYardAlone();
  BaseManager& home = House(0);
  const int64_t atFirst = Money();
  EXPECT_EQ(atFirst, 900);
  BaseBrainrot& duck = Make(1);
  BrainrotSpawnerManager::Instance->AddToConveyor(duck);
  // Walking along the belt is what makes it buyable: the same Interact call sells the creature
  // once it stands in the buyer's own house, as happens further down.
  duck.MoveAlongConveyor({0, 0.3f, 17}, {0, 0.3f, 0});
  EXPECT_EQ(duck.Interact(home, false), InteractResult::BuyDone);
  EXPECT_EQ(Money(), atFirst - 400);
  EXPECT_EQ(duck.Interact(home, false), InteractResult::None);  // it is on its way
  EXPECT_EQ(GamePrefs::GetPilferixBaseSlot(0).id, 1);           // and his, should he leave now
  ASSERT_TRUE(Until(12, [&] { return duck.IsInState(State::InBase); }));
  EXPECT_EQ(home.GetSlots()[0]->Creature(), &duck);

  // The first purchase left 900 - 400 = 500, which does not pay for kind 20. Selling the duck then
  // returns its whole price, 500 + 400 = 900, and the saved slot goes back to -1, the id of an
  // empty one.
  BaseBrainrot& dear = Make(20);
  dear.MoveAlongConveyor({0, 0.3f, 17}, {0, 0.3f, 0});
  EXPECT_EQ(dear.Interact(home, false), InteractResult::NoMoney);
  EXPECT_EQ(duck.Interact(home, false), InteractResult::Done);
  EXPECT_EQ(Money(), atFirst);
  EXPECT_TRUE(home.IsEmpty());
  EXPECT_EQ(GamePrefs::GetPilferixBaseSlot(0).id, -1);

  // Kind 1 without a mutation costs 400 and earns 8 a second. Price and profit scale separately:
  // Gold keeps 400 but earns 8 * 1.5 = 12, while Blood costs 400 * 2 = 800 and earns 8 * 3.5 = 28.
  const struct {
    Brainrot_Mutation mutation;
    int64_t price, profit;
  } table[] = {{Brainrot_Mutation::Gold, 400, 12},
               {Brainrot_Mutation::Blood, 800, 28},
               {Brainrot_Mutation::Diamond, 600, 24},
               {Brainrot_Mutation::RainBow, 1000, 32},
               {Brainrot_Mutation::Emerald, 400, 8}};
  for (const auto& row : table) {
    const BaseBrainrot& creature = Make(1, row.mutation);
    EXPECT_EQ(creature.CurrentPrice(), row.price);
    EXPECT_EQ(creature.CurrentProfit(), row.profit);
  }
}

TEST_F(YardTest, FullHousesTakeNoMore) {
  OpenYardAlone();
  BaseManager& home = House(0);
  // Seven of the eight slots are taken, so one purchase still fits. The ninth creature is refused
  // while the eighth is still walking, because a slot is taken from the moment of buying and not
  // from the arrival.
  for (int i = 0; i < 7; ++i) Put(home, i);
  BaseBrainrot &eighth = Make(1), &ninth = Make(1);
  for (BaseBrainrot* creature : {&eighth, &ninth}) creature->MoveAlongConveyor({0, 0.3f, 17}, {0, 0.3f, 0});
  EXPECT_EQ(eighth.Interact(home, false), InteractResult::BuyDone);
  EXPECT_EQ(ninth.Interact(home, false), InteractResult::FullSlot);
  Empty(House(1));
  // Stealing needs a free slot as buying does: this creature stands in another house, and the
  // thief's own house has no place for it.
  EXPECT_EQ(Put(House(1), 2).Interact(home, false), InteractResult::FullSlot);
}

TEST_F(YardTest, PlatesPayWhatCreaturesEarn) {
  OpenYardAlone();
  Pilferix_DataManager::SetIncomeMultiplier(1.5f);
  BaseManager& home = House(0);
  Put(home, 1);  // 8 a second
  // In 3.3 seconds three whole seconds are earned, each worth 8 * 1.5 = 12, so stepping on the
  // plate pays 36. The extra 0.3 keeps the count clear of the edge of a second.
  scene.Run(3.3f);
  const int64_t before = Money();
  const Vec3 plate = home.FirstFilledSlotPlate()->Position();
  MoveTo(Player(), plate + kUp * 0.2f);
  scene.Run(0.3f);
  EXPECT_EQ(Money() - before, 36);
  scene.Run(2.5f);
  EXPECT_EQ(Money() - before, 36);  // he has to step on it anew
  // The boost doubles 12 to 24 a second. He has to leave the plate and come back, since standing
  // on it pays just once.
  Pilferix_GameManager::Instance->StartMoneyBoost();
  MoveTo(Player(), plate + home.transform().Right() * 3.0f + kUp);
  scene.Run(0.3f);
  MoveTo(Player(), plate + kUp * 0.2f);
  scene.Run(0.3f);
  // How many seconds have gathered is left open, but the sum must consist of whole steps of 24 and
  // at least two of them. A single second paid at the plain 12 would leave a remainder.
  EXPECT_EQ((Money() - before - 36) % 24, 0);
  EXPECT_GE(Money() - before - 36, 2 * 24);
}

TEST_F(YardTest, WhoWaitsOnAPlateGetsTheFirstMoneyThatComes) {
  OpenYardAlone();
  // He stands there before there is a creature, so no step onto the plate happens after money
  // exists. The first 8 reach him all the same; the later seconds stay on the plate until he steps
  // on it again, hence 8 and not 24.
  MoveTo(Player(), House(0).GetSlots()[0]->Plate->Position() + kUp * 0.2f);
  scene.Run(0.5f);
  const int64_t before = Money();
  Put(House(0), 1);  // 8 a second
  scene.Run(3.5f);
  EXPECT_EQ(Money() - before, 8);
}

TEST_F(YardTest, AnAbsenceIsPaidOnce) {
  // The clock, the exit time and the stored creature must be in place before the yard opens,
  // because the absence is worked out on opening: from 9 to 12 o'clock is 180 minutes.
  Date::SetNow(Date(2026, 5, 4, 12));
  GamePrefs::SetPilferixLastExitTime(Date(2026, 5, 4, 9).ToText());
  GamePrefs::SetPilferixBaseSlot(0, 1, 0);
  OpenYardAlone();
  EXPECT_EQ(Pilferix_DataManager::userOfflineTime, 180);
  scene.Run(1.2f);
  const int64_t before = Money();
  EXPECT_TRUE(WalkTo(House(0).FirstFilledSlotPlate()->Position(), 0.6f));
  // The lower bound is 180 * 8 = 1440. It is no exact sum because the creature also earns while
  // the scene runs and he walks to the plate.
  EXPECT_GE(Money() - before, 180 * 8);
  // Killed here, he finds what is stored by now.
  EXPECT_EQ(Date::Now().MinutesSince(*Date::Read(GamePrefs::GetPilferixLastExitTime())), 0);
}

TEST_F(YardTest, WhoFallsOutOfTheWorldIsHomeWithoutHisLoot) {
  OpenYardAlone();
  // The player and a bot go through the same steps, with loot from a third house that belongs to
  // neither of them. Below the ground the thief has to lose the loot to its owner and stand at his
  // own base again, not fall on.
  for (CharacterStatus* who : {static_cast<CharacterStatus*>(&Player()), &Bot(2)}) {
    BaseBrainrot& loot = Put(House(3), 5);
    loot.Interact(*who->m_base, false);
    ASSERT_EQ(who->State(), PlayerState::STEALING);
    MoveTo(*who, {0, -6, 0});
    EXPECT_TRUE(Until(4, [&] { return who->State() == PlayerState::NORMAL; }));
    EXPECT_EQ(loot.OwnerBase(), &House(3));
    EXPECT_TRUE(loot.IsInState(State::InBase));
    scene.Run(2);
    EXPECT_LT(FlatDistance(who->Position(), who->m_base->Position()), 3);
    EXPECT_GT(who->Position().y, -0.5f);
    // The second round puts its own creature into this house, so the first one has to go.
    Empty(House(3));
  }
}

TEST_F(YardTest, WhatIsWorthAlotIsSeenFromAfar) {
  OpenYardAlone();
  const auto& kinds = Pilferix_DataManager::Instance->brainrotData;
  // Kinds are looked up by rarity instead of by a fixed id, so the test holds when the creature
  // data is reordered.
  const int common = kinds.Of(Brainrot_Rarity::Common).first, legendary = kinds.Of(Brainrot_Rarity::Legendary).first;
  const auto outlined = [](const BaseBrainrot& creature) { return creature.m_outline->Running(); };
  EXPECT_FALSE(outlined(Make(common)));
  EXPECT_TRUE(outlined(Make(legendary)));
  // A common kind gets its outline from the mutation alone. Setting the mutation back must take
  // away both outline and sparkles, or a creature used again would keep the looks of its former
  // self.
  BaseBrainrot& gold = Make(common, Brainrot_Mutation::Gold);
  EXPECT_TRUE(outlined(gold));
  EXPECT_TRUE(gold.m_sparkling->object().Active());
  gold.SetMutation(Brainrot_Mutation::Default);
  EXPECT_FALSE(outlined(gold));
  EXPECT_FALSE(gold.m_sparkling->object().Active());
}

// Wherever it stands, the button over it leaves those of the screen free.
TEST_F(YardTest, WhatCanBeUsedHidesNoButton) {
  OpenYardAlone();
  // Gives the lower left and upper right corner in world space, so that elements with different
  // parents can be compared.
  const auto bounds = [](const Object& element) {
    const Rect& rect = *element.rect();
    return std::pair(Vec2(rect.transform().ToWorld(Vec3(rect.Min(), 0))),
                     Vec2(rect.transform().ToWorld(Vec3(rect.Max(), 0))));
  };
  BaseBrainrot& creature = Put(House(1), 3);
  // Three places with twelve directions make 36 views. The count at the end demands a button in
  // more than 20 of them; otherwise the loop could pass without having compared anything.
  int seen = 0;
  for (const Vec3 from : {Vec3(1.5f, 0, 0), Vec3(0, 0, 2), Vec3(-1, 0, -1.8f)})
    for (int yaw = 0; yaw < 360; yaw += 30) {
      MoveTo(Player(), creature.Position() + from + kUp * 0.1f);
      PlayerView::Instance->m_yaw = static_cast<float>(yaw);
      scene.Run(0.7f);
      const auto* marked = FindInScene<ButtonInteract>();
      if (!marked) continue;
      ++seen;
      const auto [low, high] = bounds(marked->buttonInteract->object());
      for (const auto* button : UIGamePlay::Instance->object().FindAllBelow<ButtonEffectLogic>()) {
        const auto [from, to] = bounds(button->object());
        // Two rectangles are apart when one ends before the other begins on at least one axis.
        // Touching edges count as apart, hence <= and not <.
        const bool apart = high.x <= from.x || to.x <= low.x || high.y <= from.y || to.y <= low.y;
        EXPECT_TRUE(apart) << button->object().Name() << " at " << yaw;
      }
    }
  EXPECT_GT(seen, 20);
}

// It stands where he drags: he would have sold what he looks past, or opened a door for an advertisement.
TEST_F(YardTest, WhoDragsFromWhatCanBeUsedLooksAround) {
  OpenYardAlone();
  GamePrefs::SetRewardButtonOn(true);
  // Drags to the right for 0.4 seconds, beginning on the named button, and tells whether the view
  // turned by more than 5 degrees. That the button did not act as well is checked by the caller.
  const auto looksFrom = [&](const std::string& button) {
    const float yaw = PlayerView::Instance->m_yaw;
    Do("drag 0.4 " + button + " -> +0.1 +0");
    return PlayerView::Instance->m_yaw > yaw + 5;
  };
  const BaseBrainrot& creature = Put(House(0), 3);
  MoveTo(Player(), creature.Position() + Vec3(1.5f, 0.1f, 0));
  scene.Run(0.7f);
  ASSERT_EQ(Player().NearestBrainrot(), &creature);
  EXPECT_TRUE(looksFrom("Interact"));
  EXPECT_FALSE(House(0).IsEmpty());
  // A short drag of 0.02 still counts as a tap and sells the creature. Together with the longer
  // drag before, this pins the border between tapping and looking from both sides.
  Do("drag 0.1 Interact -> +0 +0.02");  // who taps quickly slips a little
  EXPECT_TRUE(House(0).IsEmpty());

  // The second button belongs to a locked door of another house, so the lock has to exist before
  // he walks up to it.
  House(1).Lock(60, false);
  MoveTo(Player(), House(1).transform().ToWorld({0, 0.1f, -1.2f}));
  scene.Run(0.7f);
  EXPECT_TRUE(looksFrom("Open door"));
}

// --- Doors ---

TEST_F(YardTest, LockedDoorsStopAllButTheirOwner) {
  OpenYardAlone();
  BaseManager &home = House(0), &other = House(1);
  other.Unlock();
  // The rows build on each other. A lock of 40 reads 39 at once, since whole seconds are shown.
  // Without add, a lock of 60 leaves the running one as it is, still 39; with add, 600 more make
  // 639.
  struct {
    int seconds;
    bool add;
    int left;
  } table[] = {{40, false, 39}, {60, false, 39}, {600, true, 639}};
  for (const auto& row : table) {
    home.Lock(row.seconds, row.add);
    EXPECT_EQ(home.LockSecondsLeft(), row.left);
  }
  // In a house's own coordinates negative z is outside and positive z inside, so these walks cross
  // the door both ways while it is locked.
  MoveTo(Player(), home.transform().ToWorld({0, 0, -3}));
  EXPECT_TRUE(WalkTo(home.transform().ToWorld({0, 0, 3}), 0.6f, 4));
  EXPECT_TRUE(WalkTo(home.transform().ToWorld({0, 0, -3}), 0.6f, 4));
  other.Lock(60, false);
  MoveTo(Player(), other.transform().ToWorld({0, 0, -3}));
  EXPECT_FALSE(WalkTo(other.transform().ToWorld({0, 0, 3}), 0.6f, 3));
  EXPECT_LT(other.transform().ToLocal(Player().Position()).z, 0);
  other.Unlock();
  EXPECT_TRUE(WalkTo(other.transform().ToWorld({0, 0, 3}), 0.6f, 3));
  // Lock without add does not replace a running lock, so the 639 seconds have to be cleared first.
  // The new lock of 3 still shows something after 1.9 seconds and reads 0 after 2.2.
  home.Unlock();
  home.Lock(3, false);
  scene.Run(1.9f);
  EXPECT_TRUE(home.LockSecondsLeft() > 0);
  scene.Run(0.3f);
  EXPECT_EQ(home.LockSecondsLeft(), 0);
}

TEST_F(YardTest, ClosedDoorsAreSeenThroughByTheirOwnerAndReachedThroughByNobody) {
  OpenYardAlone();
  BaseManager &home = House(0), &other = House(1);
  home.Unlock();
  home.Lock(600, false);
  const PlayerView& view = *PlayerView::Instance;
  // Walking out of the locked door from the left, the middle and the right must not bring the
  // camera closer than 4. The wait also ends when that happens, so the check after it catches a
  // moment that would be over by the time he arrives.
  for (const float side : {-1.2f, 0.0f, 1.2f}) {
    MoveTo(Player(), home.transform().ToWorld({side, 0.1f, 5}));
    scene.Run(1);
    const Vec3 belt = home.transform().ToWorld({side, 0, -8});
    EXPECT_TRUE(Until(
        4, [&] { return FlatDistance(Player().Position(), belt) < 0.6f || view.ShownDistance() < 4; },
        [&] { Walk(belt); }));
    LetGo();
    EXPECT_GT(view.ShownDistance(), 4) << "the view was pushed into his back";
  }
  // The creature passes at z 1.2 behind the door and he stands at z -0.8, two apart. The distance
  // is the same in both rounds, so the lock alone decides whether he can reach it.
  BaseBrainrot& creature = Make(1);
  other.Unlock();
  for (const bool locked : {true, false}) {
    locked ? other.Lock(600, false) : other.Unlock();
    MoveTo(Player(), other.transform().ToWorld({0, 0.1f, -0.8f}));
    creature.MoveAlongConveyor(other.transform().ToWorld({1.5f, 0, 1.2f}), other.transform().ToWorld({-1.5f, 0, 1.2f}));
    scene.Run(0.3f);
    EXPECT_EQ(Player().NearestBrainrot(), locked ? nullptr : &creature);
  }
}

// There are stairs, and a wall that he can jump over.
TEST_F(YardTest, WhoIsLockedInGetsOutWithHisLoot) {
  OpenYardAlone();
  BaseManager& house = House(1);
  const auto at = [&house](Vec3 place) { return house.transform().ToWorld(place); };
  BaseBrainrot& loot = Put(house, 3);
  MoveTo(Player(), at({0, 0.1f, 6}));
  PlayerView::Instance->m_yaw = 90;
  scene.Run(0.5f);
  ASSERT_EQ(loot.Interact(House(0), false), InteractResult::Done);
  // The door closes while he is inside with the loot. Unlocking first matters, because Lock
  // without add would keep a shorter lock that may still be running.
  house.Unlock();
  house.Lock(600, false);
  // The way leads to the back of the house, up to height 4 and forward again to the front of the
  // upper floor. Each point is reached from the one before, so the first miss ends the test.
  for (const Vec3 place : {Vec3(0, 0, 12), Vec3(2.2f, 0, 16.5f), Vec3(5.2f, 0, 17), Vec3(5.2f, 0, 18.4f),
                           Vec3(-4.8f, 4, 18.4f), Vec3(-4.5f, 4, 1.2f)})
    ASSERT_TRUE(WalkTo(at(place), 0.7f)) << place.x << ' ' << place.z;
  EXPECT_TRUE(Until(
      5, [&] { return house.transform().ToLocal(Player().Position()).z < -1; },
      [&] {
        Walk(at({-4.5f, 0, -4}));
        // The press is renewed on each frame of the walk, so that he jumps whenever he gets to the
        // wall, wherever that is. Neither the jump nor the drop behind it may cost him the loot.
        Player().Get<PlinthBrain>().m_inputHolder->JumpPressed = true;
      }));
  EXPECT_EQ(Player().State(), PlayerState::STEALING);
}

// --- Thefts ---

TEST_F(YardTest, EveryEndOfATheftLeavesEverybodyWell) {
  OpenYardAlone();
  auto& thief = Bot(1);
  BaseManager &home = House(0), &den = House(1);
  auto& hands = *thief.stealComponent;
  // Begins a theft from known ground: both houses are emptied, one creature is put into the
  // victim's house and the bot takes it. Loaded, he moves at 0.65 of his speed and can't use a
  // weapon, and a second Interact does nothing.
  const auto steals = [&] {
    Empty(home);
    Empty(den);
    BaseBrainrot& loot = Put(home, 6);
    MoveTo(thief, loot.Position() + kUp * 0.2f);
    scene.Frames(2);
    EXPECT_EQ(loot.Interact(den, false), InteractResult::Done);
    EXPECT_EQ(loot.Interact(den, false), InteractResult::None);
    EXPECT_EQ(thief.State(), PlayerState::STEALING);
    EXPECT_FLOAT_EQ(thief.Get<NormalMovement>().m_currentSpeedMultiplier, 0.65f);
    EXPECT_FALSE(thief.m_weaponController->m_canUse);
    EXPECT_EQ(home.m_stolenBrainrots.size(), 1u);
    return Ref(loot);
  };
  // Whatever ended the theft, two seconds later nothing of it may remain: the thief is unburdened,
  // at full speed and able to use and switch weapons, and the victim's list of stolen creatures is
  // empty.
  const auto isWell = [&](const char* after) {
    scene.Run(2);
    EXPECT_EQ(thief.State(), PlayerState::NORMAL) << after;
    EXPECT_FALSE(hands.IsCarrying()) << after;
    EXPECT_FLOAT_EQ(thief.Get<NormalMovement>().m_currentSpeedMultiplier, 1) << after;
    EXPECT_TRUE(thief.m_weaponController->m_canUse && thief.m_weaponController->CanSwitch()) << after;
    EXPECT_TRUE(home.m_stolenBrainrots.empty()) << after;
    // A slot reserved for loot that never arrives would stay blocked, so the slots of both houses
    // must expect nobody.
    for (const BaseManager* house : {&home, &den})
      for (const auto& slot : house->GetSlots()) EXPECT_FALSE(slot->m_expected) << after;
  };

  Ref<BaseBrainrot> loot = steals();
  BaseBrainrot& second = Put(House(2), 3);
  EXPECT_EQ(second.Interact(den, false), InteractResult::Fail);  // he has his hands full
  second.Sell();
  // Placed just short of the collecting point, he delivers within the two seconds that isWell lets
  // pass.
  MoveTo(thief, den.CollectPosition() - den.transform().Forward() * 2.0f);
  isWell("home");
  EXPECT_EQ(loot->OwnerBase(), &den);
  EXPECT_TRUE(home.IsEmpty());
  EXPECT_EQ(GamePrefs::GetPilferixBaseSlot(0).id, 6);  // a theft isn't for good

  loot = steals();
  // A hit gives the creature back to its owner at once, as the next line checks. Its return to
  // slot 0 takes longer and is looked at after isWell has run.
  thief.Get<SlapHittable>().Hit({.m_hitDir = kUp, .m_hitForce = 4, .m_stunTime = 1});
  EXPECT_EQ(loot->OwnerBase(), &home);
  isWell("slapped");
  EXPECT_EQ(home.GetSlots()[0]->Creature(), loot.Get());
  EXPECT_TRUE(loot->IsInState(State::InBase));

  loot = steals();
  // Being sent home while carrying is no delivery: the loot goes back to the victim although the
  // thief now stands at his own base.
  thief.TeleportToBase();
  isWell("sent home");
  EXPECT_EQ(home.GetSlots()[0]->Creature(), loot.Get());

  loot = steals();
  // A rebirth empties the victim's house, and that includes what is being carried off. The loot
  // disappears from the thief's hands and neither house keeps it.
  Player().Rebirth();
  EXPECT_FALSE(loot->object().Active());
  isWell("his victim was reborn");
  EXPECT_TRUE(home.IsEmpty() && den.IsEmpty());

  loot = steals();
  // Leaving in the middle of a theft must not cost the player his creature: the saved slot still
  // holds kind 6.
  Open("home");
  EXPECT_EQ(GamePrefs::GetPilferixBaseSlot(0).id, 6);
}

// --- What comes on the belt ---

TEST_F(YardTest, TheBeltBringsAllRarities) {
  OpenYardAlone();
  // Luck 1 leaves the roll as it is: 49.9 is still Common, 50 is Rare, 97 is Secret. Luck 11 lifts
  // a roll of 92 to Secret, though 95 gives just Divine without it. The number already sent can
  // overrule the roll: 10 would be Common, yet it brings Divine at 50 and 150 and Secret at 75.
  const struct {
    float roll;
    int sent, luck;
    Brainrot_Rarity rarity;
  } table[] = {{0, 0, 1, Brainrot_Rarity::Common},    {49.9f, 3, 1, Brainrot_Rarity::Common},
               {50, 3, 1, Brainrot_Rarity::Rare},     {66, 3, 1, Brainrot_Rarity::Elite},
               {95, 0, 1, Brainrot_Rarity::Divine},   {97, 0, 1, Brainrot_Rarity::Secret},
               {92, 0, 11, Brainrot_Rarity::Secret},  {10, 50, 1, Brainrot_Rarity::Divine},
               {10, 150, 1, Brainrot_Rarity::Divine}, {10, 75, 1, Brainrot_Rarity::Secret},
               {99, 51, 30, Brainrot_Rarity::Secret}};
  for (const auto& row : table) {
    Pilferix_DataManager::ServerLucky = row.luck;
    EXPECT_EQ(BrainrotSpawnerManager::RarityOf(row.roll, row.sent), row.rarity) << row.roll << ' ' << row.sent;
  }
  // The value is static and the last row left it at 30, which would bend the long run below.
  Pilferix_DataManager::ServerLucky = 1;
  // Multiples of 7, 13 and 19 bring the mutations. 91 = 7 * 13 fits two of them, and Gold wins.
  const std::map<int, Brainrot_Mutation> mutations{{7, Brainrot_Mutation::Gold},
                                                   {13, Brainrot_Mutation::Diamond},
                                                   {19, Brainrot_Mutation::RainBow},
                                                   {91, Brainrot_Mutation::Gold},
                                                   {8, Brainrot_Mutation::Default}};
  for (const auto& [sent, mutation] : mutations) EXPECT_EQ(BrainrotSpawnerManager::MutationOf(sent), mutation);

  std::map<Brainrot_Rarity, int> seen;
  std::set<const BaseBrainrot*> known;
  int sent = 0;
  // The condition stays false, so the belt is watched for the full 420 seconds and the lambda
  // serves to look at it on each step.
  Until(420, [&] {
    for (const auto& creature : BrainrotSpawnerManager::Instance->GetSpawned()) {
      EXPECT_NE(creature->id, 12);
      // A creature stays on the belt for many frames; insert tells whether this address is new, so
      // it is counted once.
      if (!known.insert(creature.Get()).second) continue;
      ++seen[creature->Rarity()];
      ++sent;
    }
    // Creatures are pooled, so an address can come back as a new arrival. Forgetting those that
    // have become inactive lets them be counted again.
    std::erase_if(known, [](const BaseBrainrot* creature) { return !creature->object().Active(); });
    return false;
  });
  EXPECT_GT(sent, 200);
  EXPECT_GT(seen[Brainrot_Rarity::Common], sent / 3);
  EXPECT_GE(seen[Brainrot_Rarity::Legendary], 2);
  EXPECT_GE(seen[Brainrot_Rarity::Divine], 10);
}

// --- A rebirth ---

TEST_F(YardTest, AHandPointsAtTheRebirthThatHeHasTheMoneyFor) {
  OpenYardAlone();
  // Waits long enough for the next hint to come round, and tells whether the hand appeared. The
  // two frames before let a hand that still shows react to what has just changed; a false answer
  // costs the whole 75 seconds.
  const auto isPointedAt = [this] {
    constexpr float kFromHintToHint = 75;
    scene.Frames(2);
    return Until(kFromHintToHint, [] { return FindInScene<HintGesture>()->m_gesture->Shows(); });
  };
  const Pilferix::Rebirth& first = Pilferix_DataManager::Instance->GetRebirth(1);
  EXPECT_FALSE(isPointedAt());
  // The money alone is enough for the hand to point. Trying the rebirth without the needed
  // creatures then silences it, until they stand in his house.
  Pilferix_DataManager::SetMoney(first.moneyRequired + 1);
  EXPECT_TRUE(isPointedAt());
  Do("tap Rebirth");
  Do("tap Reborn");
  Do("tap RebirthPopup/Close");
  EXPECT_FALSE(isPointedAt()) << "he has seen what he lacks";
  for (const int id : first.brainRotRequired) Put(House(0), id);
  EXPECT_TRUE(isPointedAt());
  Put(House(1), 3).Interact(House(0), false);
  EXPECT_FALSE(isPointedAt()) << "he has to run";
  // Going home by teleport ends the theft, and with it the reason not to point.
  Player().TeleportToBase();
  EXPECT_TRUE(isPointedAt());
  Do("tap Rebirth");
  Do("tap Reborn");
  EXPECT_EQ(Pilferix_DataManager::s_rebirthCount, 1);
  EXPECT_FALSE(isPointedAt());
}

TEST_F(YardTest, APinMarksWhomTheRebirthLacksWhileTheBeltBringsIt) {
  OpenYardAlone();
  BrainrotSpawnerManager& belt = *BrainrotSpawnerManager::Instance;
  const Pilferix::Rebirth& first = Pilferix_DataManager::Instance->GetRebirth(1);
  const std::vector<int>& needed = first.brainRotRequired;
  Put(House(0), needed[0]);
  // The belt is cleared so that the three creatures below are the ones to choose from. The loop
  // goes over a copy, since sending creatures back to their pool may change the list itself.
  for (const auto& other : std::vector(belt.GetSpawned())) other->SetState(Brainrot_State::ReturnPool);
  std::vector<Ref<BaseBrainrot>> sent;
  // The first is of the kind he already owns, the other two of the kind he lacks. The pin
  // therefore has to skip sent[0] and settle on sent[1].
  for (const int id : {needed[0], needed[1], needed[1]}) {
    belt.AddToConveyor(*sent.emplace_back(Make(id)));
    sent.back()->MoveAlongConveyor({0, 0, 12}, {0, 0, -12});
  }
  const Object& pin = *FindInScene<RebirthGoal>()->m_marker;
  const auto isShown = [&] {
    scene.Frames(2);
    return pin.ActiveSelf();
  };
  EXPECT_FALSE(isShown()) << "he needs the money first";
  // The extra million keeps the purchase further down from being the reason that money runs short,
  // so the pin can vanish there because of the creature he bought.
  Pilferix_DataManager::SetMoney(first.moneyRequired + 1'000'000);
  ASSERT_TRUE(isShown());
  EXPECT_LT(FlatDistance(pin.transform().Position(), sent[1]->Position()), 0.2f);
  Put(House(1), 3).Interact(House(0), false);
  EXPECT_FALSE(isShown()) << "he has to run";
  Player().TeleportToBase();
  EXPECT_TRUE(isShown());
  sent[1]->Interact(House(0), false);
  EXPECT_FALSE(isShown()) << "he needs no other while it walks home";
}

// --- Further slots, and ten minutes behind a closed door ---

TEST_F(YardTest, AdvertisementsGiveSlotsAndLongLocks) {
  OpenYardAlone();
  WatchedAds& ads = WatchedAds::Offer();
  BaseManager& home = House(0);
  Reward_BaseSlot& slot = *home.rewardSlot[1];
  // Stands on the pad for the given time, then steps well away, so that a following call is a new
  // visit.
  const auto standOn = [&](const Component& pad, float seconds) {
    MoveTo(Player(), pad.Position() + kUp * 0.2f);
    scene.Run(seconds);
    MoveTo(Player(), {0, 0.5f, 3});
    scene.Run(1.2f);  // advertisements keep apart
  };
  // 0.3 seconds are merely passing over and ask for nothing; 0.8 seconds are long enough to get
  // the advertisement and, with it, the ninth slot.
  standOn(*slot.m_pad, 0.3f);
  EXPECT_TRUE(ads.asked.empty());
  standOn(*slot.m_pad, 0.8f);
  EXPECT_EQ(home.GetSlots().size(), 9u);
  EXPECT_TRUE(GamePrefs::IsRewardSlotUnlocked(1));
  auto& pad = *FindInScene<Reward_LockedBase>();
  standOn(pad, 0.8f);
  // The reward locks for about 600 seconds; the margin of 10 covers the time spent on and beside
  // the pad.
  EXPECT_GT(home.LockSecondsLeft(), 590);
  // Filling nine slots and opening the yard again shows that both the extra slot and the creature
  // in it are restored.
  for (int i = 0; i < 9; ++i) Put(home, i);
  EXPECT_TRUE(home.IsFull());
  Open("home");
  Open("base_stealing");
  EXPECT_EQ(House(0).FilledCount(), 9);
}

// --- Bots ---

TEST_F(YardTest, BotsWishWhatIsUrgentFirst) {
  OpenYardAlone();
  auto& bot = Bot(1).Get<HeistBot>();
  BaseManager& den = House(1);
  Bot(1).Get<BotBrain>().Enable();
  // Until returns as soon as the bot names this wish, so a true answer says that it came up within
  // the time, not that it lasted.
  const auto becomes = [&](const std::string& wish, float seconds = 1) {
    return Until(seconds, [&] { return bot.Busy() == wish; });
  };
  // An open door is left open for at least 30 seconds and closed within the 80 after that. With
  // the lock running, nothing urgent is left and he strolls.
  den.Unlock();
  EXPECT_FALSE(becomes("lock", 30)) << "so that others get in";
  EXPECT_TRUE(becomes("lock", 80));
  EXPECT_TRUE(Until(30, [&] { return den.LockSecondsLeft() > 60; }));
  EXPECT_TRUE(becomes("stroll", 20));

  BaseBrainrot& own = Put(den, 2);
  Bot(2).Get<CharacterMotor>().SetPosition({8, 0, 2});
  MoveTo(Bot(1), {6, 0, 0});
  // Whether he gives chase is left to chance, so the theft is repeated up to 40 times. When he
  // does not react within half a second the thief drops the creature, which makes the next try a
  // new theft.
  for (int tries = 0; tries < 40 && bot.Busy() != std::string("stop a thief"); ++tries) {
    own.Interact(House(2), false);  // it isn't always worth a chase
    scene.Run(0.5f);
    if (bot.Busy() != std::string("stop a thief")) Bot(2).stealComponent->DropStolen();
  }
  EXPECT_STREQ(bot.Busy(), "stop a thief");
  EXPECT_TRUE(Until(8, [&] { return own.IsInState(State::InBase); }));
  EXPECT_EQ(own.OwnerBase(), &den);

  BaseBrainrot& loot = Put(House(3), 5);
  MoveTo(Bot(1), {-20, 0, -5});
  // The loot is put into his hands far from home; from then on bringing it back has to displace
  // his other wishes.
  loot.Interact(den, false);
  EXPECT_TRUE(becomes("bring loot home"));
  EXPECT_TRUE(Until(25, [&] { return loot.OwnerBase() == &den; }));
}

TEST_F(YardTest, BotsWishWhatTheFactsAllow) {
  OpenYardAlone();
  Random::Seed(2);
  auto& bot = Bot(1).Get<HeistBot>();
  BaseManager& den = House(1);
  const auto fill = [&den](int creatures) {
    Empty(den);
    for (int i = 0; i < creatures; ++i) Put(den, i);
  };
  for (std::size_t i = 0; i < 6; ++i) Empty(House(i));
  // With the other houses empty, House(3) is the one place with something to steal, and how much
  // is up to the row. The den is locked for an hour, so that locking never becomes a reason.
  House(3).Unlock();
  den.Unlock();
  den.Lock(3600, false);
  Bot(1).Get<BotBrain>().Enable();
  // Each row names a wish that has to come and those that must not come before it. With 17
  // creatures of his own the bot has no room, so buying and stealing are out and selling the
  // weakest is the way on.
  const struct {
    const char* fact;
    int own, others;  // creatures
    const char* comes;
    std::set<std::string> never;
  } rows[] = {{"nothing to steal", 2, 0, "buy", {"steal", "sell the weakest", "lock"}},
              {"an open house", 2, 3, "steal", {"sell the weakest", "lock"}},
              {"no room", 17, 3, "sell the weakest", {"buy", "steal", "lock"}}};
  for (const auto& row : rows) {
    fill(row.own);
    Empty(House(3));
    for (int i = 0; i < row.others; ++i) Put(House(3), i);
    // Drops the wish left over from the row before, which would otherwise be judged by the new
    // facts.
    bot.OnExit();
    EXPECT_TRUE(Until(200, [&] {
      // Checked on each step of the wait, so a forbidden wish is noticed even when it is gone
      // again before the expected one comes.
      EXPECT_FALSE(row.never.contains(bot.Busy())) << row.fact << ": " << bot.Busy();
      return bot.Busy() == std::string(row.comes);
    })) << row.fact;
  }
}

TEST_F(YardTest, BotsUseTheirBestWeaponAndHitNobodyElse) {
  OpenYardAlone();
  CharacterStatus &robot = Bot(2), &thief = Bot(4);
  // Robot, thief and player stand on one line at x 4, 6.5 and 10.5 in the second round, so a shot
  // at the thief points at the player as well. In the first round the player is far off.
  for (const bool somebodyIsBehindHim : {false, true}) {
    BaseBrainrot& loot = Put(House(1), 4);
    MoveTo(robot, {4, 0.1f, 6});
    MoveTo(thief, {6.5f, 0.1f, 6});
    MoveTo(Player(), somebodyIsBehindHim ? Vec3(10.5f, 0.1f, 6) : Vec3(-8, 0.1f, -6));
    scene.Run(0.3f);
    loot.Interact(*thief.m_base, false);
    robot.Get<BotBrain>().Enable();
    bool playerFell = false;
    EXPECT_TRUE(Until(8, [&] {
      // Gathered over the whole wait, because he could be on his feet again by the time the thief
      // is stopped.
      playerFell |= !Player().hittable->CanBeHit();
      return thief.State() == PlayerState::NORMAL;
    }));
    EXPECT_FALSE(playerFell);
    if (!somebodyIsBehindHim) {  // else it depends on who stands in line with the ray, by a hair
      EXPECT_EQ(robot.m_weaponController->CurrentWeapon()->m_weaponName, "ray");
    }
    // The robot is stopped and everybody gets six seconds to recover before the second round sets
    // them up anew.
    Halt(2);
    scene.Run(6);
  }
}

TEST_F(YardTest, BotsLeaveThePlayerHisLastCreature) {
  OpenYardAlone();
  // With the other houses empty, a task can come from the player's house alone. One creature there
  // must never give one, so 60 tries are all expected to fail.
  for (std::size_t i = 1; i < 6; ++i) Empty(House(i));
  Put(House(0), 3);
  auto& bot = Bot(1).Get<HeistBot>();
  for (int i = 0; i < 60; ++i) EXPECT_FALSE(bot.FindOpenedBaseTask());
  // A second creature makes him fair game, yet by chance. If either of two looks at one in four
  // succeeds, that is 1 - 9/16 = 7/16, about 87 of 200, well inside the bounds.
  Put(House(0), 4);
  int found = 0;
  for (int i = 0; i < 200; ++i) found += bot.FindOpenedBaseTask();
  EXPECT_GT(found, 20);  // one time in four, and two looks at it
  EXPECT_LT(found, 120);
}

TEST_F(YardTest, TenMinutesOfBotsAlone) {
  Random::Seed(5);
  GamePrefs::SetPilferixFirstLaunch(false);
  Open("base_stealing");
  // The player is put out of the way, so that what happens is the work of the bots.
  MoveTo(Player(), {0, 1, 27});
  std::map<const BaseManager*, int> bought, locked, robbed, stolen;
  for (const auto& house : Pilferix_SceneRegistry::Instance->m_bases) {
    const BaseManager* who = house.Get();
    house->onBrainrotBuy.Add([&bought, who](int, BaseBrainrot&) { ++bought[who]; });
    house->OnBaseClosed.Add([&locked](const BaseManager& which, bool closed) { locked[&which] += closed; });
    // This event can also come without a creature, and then it adds nothing, though it still makes
    // an entry in the map. That is why the check at the end counts values above 0 here, while for
    // stolen the number of entries is enough.
    house->OnBrainrotStolenAction.Add([&robbed, who](BaseBrainrot* creature) { robbed[who] += creature != nullptr; });
    house->OnStealingBrainrot.Add([&stolen, who](BaseBrainrot&) { ++stolen[who]; });
  }
  // Creatures that have gone wait in their pools; of everything else there is as much as before.
  const auto countOthers = [] {
    // Counts the components of the scene without those of creatures, whose pools may grow as more
    // of them are needed.
    std::size_t count = FindAllInScene<Component>(Search::All).size();
    for (const auto* creature : FindAllInScene<BaseBrainrot>(Search::All))
      count -= creature->object().FindAllBelow<Component>(Search::All).size();
    return static_cast<double>(count);
  };
  // The first minute fills the scene with what it normally needs. Taking the count after it means
  // that a difference nine minutes later is growth, not the start.
  scene.Run(60);
  const double others = countOthers();
  scene.Run(540);
  for (std::size_t i = 1; i < 6; ++i) {
    EXPECT_GT(bought[&House(i)], 3) << i;
    EXPECT_GT(locked[&House(i)], 2) << i;
  }
  EXPECT_GE(stolen.size(), 4u);
  EXPECT_GE(std::ranges::count_if(robbed, [](const auto& house) { return house.second > 0; }), 4);
  EXPECT_NEAR(countOthers(), others, 0.02 * others);
}

// --- All of it, as somebody who has never seen it ---

class YardPlay : public YardTest {
 protected:
  // The pretended network state belongs to the device and outlives the test, so it is put back
  // here, where it also happens after a failure.
  ~YardPlay() override { Device::PretendOnline(true); }

  void ComeFromHome() {
    Do("tap Base Heist");
    ASSERT_TRUE(Until(10, [] { return SceneName() == "base_stealing"; }));
    scene.Run(1);
  }

  // Goes through the first tutorial by name, walking, looking around and taking a weapon from the
  // bag. The weapon drawn here is what BeRobbedAndWinItBack later hits with.
  void TakeFirstSteps() {
    Do("tap RenamePopup/Name");
    Do("type Bobby");
    Do("tap RenamePopup/Play");
    scene.Run(0.5f);
    EXPECT_EQ(House(0).baseNameText->GetText(), "<plain>BOBBY'S HOUSE");
    EXPECT_EQ(Pilferix_GameManager::Instance->txtName->GetText(), "<plain>BOBBY");
    EXPECT_TRUE(WalkTo({-2.6f, 0, 0}, 0.4f, 3));
    Do("drag 0.4 0.6 0.5 -> +0.3 +0");
    scene.Run(0.6f);
    Do("tap Bag");
    scene.Run(0.5f);
    Do("tap Slap Hand");
    scene.Run(0.5f);
    EXPECT_FALSE(Pilferix_UIController::Instance->inventoryPopup->isShow) << "it would cover the next task";
    EXPECT_TRUE(Player().m_weaponController->CurrentWeapon());
    EXPECT_FALSE(BrainrotTutorialManager::firstTutorial);
  }

  // Walks to the nearest creature that he can pay for and taps when it is within reach. Success is
  // read from the saved slot, which is written on buying, so this returns while the creature may
  // still be on its way. It returns a bool, so the caller has to assert.
  bool BuyOne() {
    // The number of creatures is used as the index of the next free slot, which holds as long as
    // the slots are filled from the first on without gaps.
    const int slot = House(0).FilledCount();
    const auto hasBought = [slot] { return GamePrefs::GetPilferixBaseSlot(slot).id >= 0; };
    const bool bought = Until(60, hasBought, [&] {
      const BaseBrainrot* wanted = BrainrotSpawnerManager::Instance->NearestAffordable();
      if (!wanted) return;
      // The creature keeps moving, so the target is worked out anew on each step, a little to its
      // side.
      Walk(wanted->Position() - kRight * 1.8f);
      const BaseBrainrot* near = Player().NearestBrainrot();
      // The one next to him need not be the one he set out for: it may be in a house or too dear,
      // and a tap would do something else or nothing.
      if (!near || !near->IsInState(State::MovingInConveyor) || near->CurrentPrice() > Money()) return;
      LetGo();
      Do("tap Interact");
    });
    LetGo();
    return bought;
  }

  void BuyLockAndCollect() {
    const BaseManager& home = House(0);
    ASSERT_TRUE(BuyOne());
    EXPECT_LT(Money(), 900);
    ASSERT_TRUE(Until(15, [&] { return home.FilledCount() == 1; }));
    EXPECT_TRUE(WalkTo(home.transform().ToWorld({0, 0, -1.5f})));
    // Reaching the computer is what locks the door; no button is pressed for it.
    EXPECT_TRUE(WalkTo(home.m_computer->Position(), 0.6f));
    EXPECT_TRUE(home.IsLocked());
    // Gives the creature time to earn, so that the step on its plate brings more than nothing.
    scene.Run(2);
    const int64_t poor = Money();
    EXPECT_TRUE(WalkTo(home.transform().ToWorld({0, 0, 2.5f})));
    EXPECT_TRUE(WalkTo(home.FirstFilledSlotPlate()->Position(), 0.6f));
    EXPECT_GT(Money(), poor);
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(GamePrefs::IsPilferixTutorialDone(i)) << i;
  }

  // Walks in along the middle to the depth of the slot and turns to it there, then takes the
  // creature and carries it home on foot.
  void StealOne(BaseBrainrot& loot) {
    const BaseManager& home = House(0);
    BaseManager& victim = *loot.OwnerBase();
    const Vec3 slot = loot.Position();
    victim.Unlock();
    MoveTo(Player(), victim.transform().ToWorld({0, 0, -2}));
    EXPECT_TRUE(WalkTo(victim.transform().ToWorld({0, 0, victim.transform().ToLocal(slot).z})));
    scene.Run(0.3f);
    ASSERT_TRUE(Until(
        10, [&] { return Player().NearestBrainrot() == &loot; }, [&] { Walk(slot); }));
    LetGo();
    Do("tap Interact");
    ASSERT_EQ(Player().State(), PlayerState::STEALING);
    for (std::size_t i = 1; i < 6; ++i) Halt(i);  // nobody is about
    // The walk has taken time and the door may have closed again, which would lock him in.
    victim.Unlock();
    EXPECT_TRUE(WalkTo(victim.transform().ToWorld({0, 0, 3})));
    EXPECT_TRUE(WalkTo(victim.transform().ToWorld({0, 0, -2})));
    EXPECT_TRUE(Until(
        15, [&] { return loot.OwnerBase() == &home; }, [&] { Walk(home.CollectPosition()); }));
    LetGo();
  }

  // Needs the bots halted, as StealOne leaves them: the thief stays where he is put, so walking to
  // the place where he stood brings the player within reach. One hit then returns the creature.
  void BeRobbedAndWinItBack(BaseBrainrot& loot) {
    BaseManager& home = House(0);
    home.Unlock();
    CharacterStatus& thief = Bot(2);
    MoveTo(thief, home.transform().ToWorld({0, 0, 6}));
    MoveTo(Player(), home.transform().ToWorld({0, 0, 4.5f}));
    scene.Run(0.2f);
    loot.Interact(*thief.m_base, false);
    EXPECT_EQ(thief.State(), PlayerState::STEALING);
    EXPECT_TRUE(WalkTo(thief.Position(), 1.2f));
    Do("key f");
    EXPECT_TRUE(Until(2, [&] { return thief.State() == PlayerState::NORMAL; }));
    EXPECT_EQ(loot.OwnerBase(), &home);
  }

  // The key press must leave the creature unsold and the tap after it must sell it. The bounds are
  // inequalities because he may also collect money while walking there.
  void SellOne(const BaseBrainrot& creature) {
    const int64_t before = Money();
    const Vec3 stands = creature.Position();
    ASSERT_TRUE(Until(
        10, [&] { return Player().NearestBrainrot() == &creature; }, [&] { Walk(stands); }));
    LetGo();
    Do("key e");
    EXPECT_LT(Money(), before + creature.GetBasePrice()) << "he has pressed it once too often";
    Do("tap Interact");
    EXPECT_GE(Money(), before + creature.GetBasePrice());
  }

  // Places the creatures and the money for the first rebirth directly instead of earning them.
  // Afterwards the house is empty and the money starts at 2000, whatever he had before.
  void BeginAnew() {
    BaseManager& home = House(0);
    Put(home, 10);
    Put(home, 15);
    Pilferix_DataManager::SetMoney(800'001);
    Do("tap Rebirth");
    scene.Run(0.6f);
    Do("tap RebirthPopup/Reborn");
    scene.Run(0.6f);
    EXPECT_EQ(Pilferix_DataManager::s_rebirthCount, 1);
    EXPECT_EQ(Money(), 2000);
    ASSERT_TRUE(home.IsEmpty());
    for (const float z : {2.5f, -1.5f}) EXPECT_TRUE(WalkTo(home.transform().ToWorld({0, 0, z})));  // through the gate
  }

  // It is all there, also what was still on its way.
  void GoHomeAndReturn() {
    // Read before leaving, as the reference for the return: the money has to match exactly, and a
    // creature that was still walking has to stand in slot 0.
    const int64_t money = Money();
    const int owned = GamePrefs::GetPilferixBaseSlot(0).id;
    Do("tap Menu");
    scene.Run(0.6f);
    Do("tap Home");
    ASSERT_TRUE(Until(10, [] { return SceneName() == "home"; }));
    scene.Run(1.5f);
    ComeFromHome();
    EXPECT_EQ(Money(), money);
    EXPECT_GE(owned, 0);
    EXPECT_EQ(House(0).GetSlots()[0]->BrainrotId(), owned);
  }

  // The order counts: the first steps give the weapon, the theft gives the creature that is then
  // stolen, won back and sold, and the rebirth empties the house, so that the purchase after it
  // lands in slot 0 for GoHomeAndReturn.
  void PlayUntilTheFirstRebirth() {
    Random::Seed(3);
    Open("home");
    scene.Run(0.5f);
    ComeFromHome();
    TakeFirstSteps();
    PlayerView::Instance->m_yaw = 90;  // keys lead straight through doors
    BuyLockAndCollect();
    Empty(House(1));  // else it may stand upstairs
    BaseBrainrot& loot = Put(House(1), 5);
    StealOne(loot);
    BeRobbedAndWinItBack(loot);
    SellOne(loot);
    BeginAnew();
    EXPECT_TRUE(BuyOne());
    GoHomeAndReturn();
    // Looked at after the yard was left and opened again, so this shows that the gains of the
    // rebirth are kept, not merely granted.
    EXPECT_EQ(Pilferix_DataManager::GetIncomeMultiplier(), 2);
    EXPECT_EQ(Pilferix_DataManager::_userLockTime, 70);
  }
};

TEST_F(YardPlay, FromTheFirstNameToTheFirstRebirthAndBack) { PlayUntilTheFirstRebirth(); }

TEST_F(YardPlay, NeedsNoNetworkAndNoAdvertisement) {
  // Set before the home scene opens, so that the whole session from the first tap on runs without
  // a network.
  Device::PretendOnline(false);
  GamePrefs::SetNoInternetCheckOn(false);
  InitGame::LoadCompleted = true;
  PlayUntilTheFirstRebirth();
}

TEST_F(YardPlay, ArrowsLeadToTheFirstCreatureHoweverHeLooksAround) {
  // Looking around mostly upwards, mostly sideways, and not at all. The last has no drag to do,
  // and the tutorial has to go on without it.
  for (const std::string drag : {"drag 0.6 0.6 0.4 -> +0 +0.15", "drag 0.4 0.6 0.4 -> +0.3 +0", "never"}) {
    GamePrefs::SetPilferixFirstLaunch(true);
    Open("base_stealing");
    const double begins = Time::Now();
    Do("tap RenamePopup/Play");
    scene.Run(0.3f);
    Do("hold 0.5 Joystick -> +0 +0.1");
    if (drag != "never") Do(drag);
    // The result is not checked here; the time limit further down judges it. If the wait ran its
    // full 9 seconds after a drag, the limit of 7 would be broken, while 15 leaves room for it
    // when he never looks around.
    Until(9, [] { return BrainrotTutorialManager::tutorialStep == 2; });
    Do("tap Bag");
    scene.Run(0.5f);
    Do("tap Slap Hand");
    scene.Run(0.5f);
    EXPECT_LT(Time::Now() - begins, drag == "never" ? 15 : 7) << drag;
    // When nothing that he can pay is on the belt, they look again five seconds later.
    EXPECT_TRUE(Until(6, [] { return BrainrotTutorialManager::Instance->tutorialLine->object().Active(); })) << drag;
  }
  EXPECT_TRUE(BuyOne());
  const BrainrotTutorialManager& tutorial = *BrainrotTutorialManager::Instance;
  // From here he just follows the line, and stands still while none is shown. Done within 30
  // seconds, it has led him to collect his first money.
  EXPECT_TRUE(Until(
      30, [] { return GamePrefs::IsPilferixTutorialDone(BrainrotTutorialManager::kCollect); },
      [&] { tutorial.tutorialLine->object().Active() ? Walk(tutorial.m_next->Position()) : LetGo(); }));
}

// Who only goes where they point is stopped by no wall.
TEST_F(YardTest, ArrowsLeadThroughTheGate) {
  OpenYardAlone();
  BaseManager& home = House(0);
  BrainrotTutorialManager& tutorial = *BrainrotTutorialManager::Instance;
  // Walks wherever the line points until the given condition holds. He has no way round obstacles
  // of his own, so a line through a wall leaves him stuck and runs out the 12 seconds.
  const auto leadsTo = [&](const std::function<bool()>& there) {
    const bool led = Until(12, there, [&] {
      if (tutorial.tutorialLine->object().Active()) Walk(tutorial.m_next->Position());
    });
    LetGo();
    return led;
  };
  const auto isAtTheBelt = [] {
    const BaseBrainrot* near = Player().NearestBrainrot();
    return near && near->IsInState(State::MovingInConveyor);
  };
  // He starts outside and well to the side of the gate, where the straight way to the computer
  // would not pass through it.
  MoveTo(Player(), home.transform().ToWorld({-5, 0.1f, -2}));
  tutorial.GoToStep(BrainrotTutorialManager::kLock);
  EXPECT_TRUE(leadsTo([&] { return home.IsLocked(); }));
  tutorial.GoToStep(BrainrotTutorialManager::kBuy);
  EXPECT_TRUE(leadsTo(isAtTheBelt));

  tutorial.CompleteTutorial(BrainrotTutorialManager::kBuy);
  BaseBrainrot& creature = Put(home, 1);
  scene.Run(2);
  MoveTo(Player(), home.transform().ToWorld({-3, 0.1f, 9}));
  // Selling from deep inside his house leaves him without a creature, so the line has to lead out
  // through the gate and back to the belt.
  creature.Interact(home, false);
  EXPECT_TRUE(leadsTo(isAtTheBelt)) << "he has sold his only one";
  // With two creatures the sale leaves one that earns, so this time the line must lead to its
  // money and not to the belt.
  BaseBrainrot& first = Put(home, 1);
  Put(home, 2);
  scene.Run(0.5f);
  first.Interact(home, false);
  EXPECT_TRUE(leadsTo([] { return GamePrefs::IsPilferixTutorialDone(BrainrotTutorialManager::kCollect); }))
      << "there is another one";
}

// The game stands still meanwhile, also on its way home.
TEST_F(YardPlay, NobodyLeavesBeforeHisAdvertisementIsOver) {
  GamePrefs::SetPilferixFirstLaunch(false);
  GamePrefs::SetInterstitialOn(false);
  Open("home");
  scene.Run(0.5f);
  ComeFromHome();
  // One assignment sets both flags. The reward has to be loaded before he leaves, or asking for it
  // during the way home would find nothing to show.
  ConsentManager::Initialized = InitGame::InitAds = true;
  ASSERT_TRUE(Until(10, [] { return AdsManager::reward_status == ads_status::loaded; }));
  MiniGameLauncher::BackToHome();
  scene.Run(0.9f);
  // Raised directly instead of standing on the pad, so that the advertisement begins at a chosen
  // moment: 0.9 seconds after the way home has begun.
  House(0).rewardSlot[0]->m_pad->OnEmpty.Raise();
  EXPECT_TRUE(Until(20, [] { return GamePrefs::IsRewardSlotUnlocked(0); }));
  // The reward is already his, yet the yard stays until the advertisement is closed; after that
  // the interrupted way home has to finish by itself.
  EXPECT_EQ(SceneName(), "base_stealing");
  scene.Run(1);
  Do("tap Close advertisement");
  EXPECT_TRUE(Until(5, [] { return SceneName() == "home"; }));
}

// Only by what he touches.
TEST_F(YardPlay, FirstMinutesAsATape) {
  // Seeded before the scene opens, so that chance takes the same course each time the tape is
  // made. The steps used here set no positions and place no creatures, unlike the theft and the
  // rebirth, which are left out.
  Random::Seed(1);
  Open("home");
  Record();
  scene.Run(0.5f);
  ComeFromHome();
  TakeFirstSteps();
  BuyLockAndCollect();
  GoHomeAndReturn();
  Do("see Luck");  // for whoever has done all tasks
  SaveTape();
}

}  // namespace
