/*
 * Plays the creature yard by moving the player about and pressing the buttons that come up.
 * Creatures go from the field to his stack, at home into his hands, and from there into slots,
 * where they earn, level up or are sold. Loading the scene again in mid-test checks what was
 * saved. One test follows a fixed path, one plays at random for five minutes, and one leaves the
 * yard to the bots.
 */
#include "characters/Character.h"
#include "characters/moving/DeadMovementState.h"
#include "core/AppTest.h"
#include "core/ads/WatchedAds.h"
#include "engine/maths/Random.h"
#include "engine/motion/CharacterMotor.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/creatures/BrainrotSlotInteract.h"
#include "gameplay/creatures/Brainrot_PlayerPlate.h"
#include "gameplay/creatures/Brainrot_Pool.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"
#include "games/creature_yard/CreatureBot.h"
#include "games/creature_yard/TrainingRoom.h"
#include "ui/markers/IndicatorController.h"

#include <set>

namespace {

class CreatureYard : public AppTest {
 protected:
  CreatureYard() {
    // Seeded before the scene is loaded, so that its random choices repeat as well.
    Random::Seed(1);
    Enter();
  }
  // Called again in mid-test, it loads the scene anew; what was found before must not be used
  // afterwards, so tests go through Home() and Player() again.
  void Enter() {
    const auto load = Scenes::Load("creature_yard");
    while (!load->Done()) Loop::Frame(0);
    scene.Frames(3);
  }
  static BrainrotCarrier& Player() { return *BrainrotInteractUsers::Player(); }
  static Brainrot_BaseManager& Home() { return *Player().m_owningBase; }
  void Walk(Vec3 to) {
    Player().Get<CharacterMotor>().SetPosition(to);
    scene.Run(0.8f);  // until the buttons have come or gone
  }
  // The button over whatever is near; or one of its further ones.
  void Press(int option = -1) {
    // -1 stands for the main button, 0 and up for the further ones. The place is taken once, so
    // that the finger lifts where it came down even if the button has moved.
    const auto buttons = IndicatorController::Instance;
    const ButtonClickIndicator& button = option < 0
                                             ? *buttons->buttonClickIndicator
                                             : *buttons->m_subButtonClickIndicators[static_cast<std::size_t>(option)];
    const Vec2 at(button.transform().Position());
    Input::PointerDown(1, at);
    scene.Frames();
    Input::PointerUp(1, at);
    scene.Run(0.6f);
  }
  void TakeFromTheField(std::size_t count) {
    for (int tries = 0; tries < 30 && Player().m_stackedCarrierGear->m_brainrots.size() < count; ++tries) {
      // This is the live list, which changes as creatures are taken, so the index is wrapped by
      // its present size: with 5 lying there, the seventh try goes to 6 % 5 = 1.
      const auto& lying = PlinthBrainrot_DataController::Instance->m_activeBrainrots;
      Walk(lying[static_cast<std::size_t>(tries) % lying.size()]->Position() + Vec3(0, 0, 0.8f));
      Press();
    }
    ASSERT_EQ(Player().m_stackedCarrierGear->m_brainrots.size(), count);
  }
  // Describes each creature by id, mutation and level, since the objects themselves may differ
  // after a reload; a multiset, because two may be alike. The carried stack is left out.
  static std::multiset<std::tuple<int, Brainrot_Mutation, int>> Owned() {
    std::multiset<std::tuple<int, Brainrot_Mutation, int>> all;
    const auto note = [&all](const PlinthBaseBrainrot& creature) {
      all.emplace(creature.BrainrotId, creature.Mutation->MutationEnum, creature.Level);
    };
    for (const auto& slot : Home().m_activeSlots) note(*slot->Creature());
    for (const auto& creature : Player().m_currentHoldingBrainrots) note(*creature->m_brainrot);
    return all;
  }
  // All that the pool has lent out, each in one place.
  static void ExpectOnePlaceForEach() {
    std::vector<const PlinthBaseBrainrot*> found;
    for (const auto& creature : PlinthBrainrot_DataController::Instance->m_activeBrainrots)
      found.push_back(creature.Get());
    for (const auto& user : BrainrotInteractUsers::m_users) {
      for (const auto& creature : user->m_currentHoldingBrainrots) found.push_back(creature->m_brainrot.Get());
      for (const auto& creature : user->m_stackedCarrierGear->m_brainrots) found.push_back(creature->m_brainrot.Get());
      for (const auto& slot : user->m_owningBase->m_activeSlots) found.push_back(slot->Creature());
    }
    // A creature listed in two places makes the set smaller than the list: 10 found but 9
    // different. One in no place at all makes the pool's count larger.
    const std::set<const PlinthBaseBrainrot*> different(found.begin(), found.end());
    EXPECT_EQ(different.size(), found.size());
    EXPECT_EQ(different.size(), Brainrot_Pool::Instance->Pool.Actives().size());
  }
  void GoHome() {
    Walk(Home().transform().ToWorld({0, 0, -4}));
    Walk(Home().transform().ToWorld({0, 0, 1}));
  }
};

TEST_F(CreatureYard, IsPlayedWithTheButtonsAndFoundAgain) {
  TakeFromTheField(3);
  GoHome();
  EXPECT_EQ(Player().m_currentHoldingBrainrots.size(), 3u);
  EXPECT_TRUE(Player().HoldingBrainrot);

  Brainrot_BaseSlot& slot = *Home().m_owningSlots[0];
  Walk(slot.Plate->Position());
  Press();
  ASSERT_FALSE(slot.isEmpty);
  // He lets it earn, then leaves the plate and comes back before the money is looked at.
  scene.Run(3);
  Walk(Home().transform().ToWorld({0, 0, 3}));
  Walk(slot.Plate->Position());
  const auto money = PlinthBrainrot_DataController::Instance->m_cashMoney;
  EXPECT_GT(money->m_totalMoney, 0);
  money->AddMoney(1000);
  Press(0);  // level up
  EXPECT_EQ(slot.Creature()->Level, 1);

  // Another one goes to the next slot, and is sold there.
  Brainrot_BaseSlot& next = *Home().m_owningSlots[2];
  Player().Wear(*Player().m_currentHoldingBrainrots.front());
  Walk(next.Plate->Position());
  Press();
  ASSERT_FALSE(next.isEmpty);
  const double before = money->m_totalMoney;
  Press(1);  // sell
  EXPECT_TRUE(next.isEmpty);
  EXPECT_GT(money->m_totalMoney, before);

  // A neighbour's is his for an advertisement.
  const Brainrot_BaseSlot* theirs = nullptr;
  // Keeps the last filled slot whose interaction lies below y 1.
  for (const BrainrotSlotInteract* steal : FindAllInScene<BrainrotSlotInteract>())
    if (!steal->m_slot->isEmpty && steal->Position().y < 1) theirs = steal->m_slot.Get();
  ASSERT_TRUE(theirs);
  const PlinthBaseBrainrot* stolen = theirs->Creature();
  const WatchedAds& ads = WatchedAds::Offer();
  Walk(theirs->transform().ToWorld({0, 0, 1.2f}));
  Press();
  ASSERT_TRUE(Player().GetEquippedBrainrot());
  EXPECT_EQ(Player().GetEquippedBrainrot()->m_brainrot.Get(), stolen);
  EXPECT_EQ(ads.asked, std::vector{where::rw_pilferix});

  // He dies with a full stack: what he has at home stays.
  TakeFromTheField(2);
  Player().m_deathEvent->OnDeadChanged.Raise(true);
  EXPECT_TRUE(Player().m_stackedCarrierGear->m_brainrots.empty());

  // Copies, because Enter replaces the slot they come from.
  const int id = slot.GetBrainrotId();
  const int64_t income = slot._profit;
  const double total = money->m_totalMoney;
  Enter();
  EXPECT_EQ(Home().m_owningSlots[0]->GetBrainrotId(), id);
  EXPECT_EQ(Home().m_owningSlots[0]->_profit, income);
  EXPECT_EQ(PlinthBrainrot_DataController::Instance->m_cashMoney->m_totalMoney, total);
  // Three came from the field; one went into a slot, one was sold and one was stolen, which leaves
  // 3 - 1 - 1 + 1 = 2.
  EXPECT_EQ(Player().m_currentHoldingBrainrots.size(), 2u);
}

// Somebody presses whatever there is, dies and stops the program at any time.
TEST_F(CreatureYard, LosesAndDoublesNothingHoweverItIsPlayed) {
  const double end = Time::Now() + 300;
  while (Time::Now() < end && !HasFailure()) {
    // Fetched again in each round, since a reload at the end of the last one replaces them.
    auto& motor = Player().Get<CharacterMotor>();
    auto& creatures = *PlinthBrainrot_DataController::Instance;
    // Of ten draws three go to the field, three to his own slots, and one each to some base's
    // slot, home, the keys and death, which then happens one time in five.
    switch (Random::Below(0, 10)) {
      case 0:
      case 1:
      case 2: motor.SetPosition((*Random::Pick(creatures.m_activeBrainrots))->Position() + Vec3(0, 0, 0.8f)); break;
      case 3:
      case 4:
      case 5: motor.SetPosition((*Random::Pick(Home().m_owningSlots))->Plate->Position()); break;
      case 6: {
        const Brainrot_BaseManager& theirs = **Random::Pick(creatures.m_allBases);
        motor.SetPosition((*Random::Pick(theirs.m_owningSlots))->transform().ToWorld({0, 0, 1.2f}));
        break;
      }
      case 7: GoHome(); break;
      case 8: {
        const Key key =
            std::array{Key::W, Key::A, Key::S, Key::D, Key::Space}[static_cast<std::size_t>(Random::Below(0, 5))];
        Input::KeyDown(key);
        scene.Run(Random::Between(0.1f, 2.0f));
        Input::KeyUp(key);
        break;
      }
      case 9:
        if (Random::Chance(0.2f)) Player().Get<YardPlayer>().Dead(nullptr, true);
        break;
    }
    scene.Run(Random::Between(0.0f, 0.8f));
    // Up to two presses, each on the main button or one of the first two further ones.
    for (int press = Random::Below(0, 3); press > 0; --press) Press(Random::Below(-1, 2));
    ExpectOnePlaceForEach();
    EXPECT_GT(motor.Position().y, -5) << motor.Position().x << ' ' << motor.Position().z;
    // About one round in twenty goes on to load the scene again; what he owned and his money must
    // come back exactly.
    if (Random::Chance(0.95f)) continue;
    const auto owned = Owned();
    const double money = creatures.m_cashMoney->m_totalMoney;
    Enter();
    WatchedAds::Offer();
    EXPECT_EQ(Owned(), owned);
    EXPECT_EQ(PlinthBrainrot_DataController::Instance->m_cashMoney->m_totalMoney, money);
  }
}

// Ten minutes in which only the bots play.
TEST_F(CreatureYard, IsAliveWithBotsAlone) {
  scene.Run(60);
  // Counted after the first minute, so that the start doesn't pass for growth.
  const int objects = Lifecycle::LiveObjects();
  scene.Run(540);
  const auto bots = FindAllInScene<CreatureBot>();
  EXPECT_EQ(bots.size(), 3u);
  for (const CreatureBot* bot : bots) EXPECT_GE(bot->m_placed, 8) << bot->object().Name();
  EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 60);
}

}  // namespace
