/*
 * Loads the lucky block scene and checks its rules by calling the controllers directly, where a
 * player would have to walk and tap. The random seed and the date are set before each test; then
 * the scene is entered, mostly with the bots switched off and the lessons over. From there a test
 * puts people, creatures and blocks where it needs them, lets game time pass and reads the state
 * of the scene. The accessors look up the map, the player and his base at each call, so they need
 * a scene that has finished loading.
 */
#include "characters/Character.h"
#include "characters/moving/PlinthNormalMovementState.h"
#include "characters/player/PlayerView.h"
#include "collections/Wallet.h"
#include "collections/rebirth/RebirthScript.h"
#include "core/AppTest.h"
#include "core/UINotify.h"
#include "core/ads/WatchedAds.h"
#include "engine/graphics/View.h"
#include "engine/maths/Random.h"
#include "engine/motion/CharacterMotor.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/creatures/Brainrot_Pool.h"
#include "games/lucky_block/Lucky_Bot.h"
#include "games/lucky_block/Lucky_BrainrotController.h"
#include "games/lucky_block/Lucky_Events.h"
#include "games/lucky_block/Lucky_MapController.h"
#include "games/lucky_block/Lucky_Rebirth.h"
#include "games/lucky_block/Lucky_TutorialController.h"
#include "games/lucky_block/Lucky_UIGame.h"
#include "games/lucky_block/Quarry.h"
#include "props/course/Platform.h"
#include "ui/UIController.h"

namespace {

using Lucky = Lucky_DataController;

class LuckyBlock : public AppTest {
 protected:
  LuckyBlock() {
    // GoogleTest builds the fixture anew for each test, so each one starts from the same seed and
    // the same noon, whatever ran before it.
    Random::Seed(1);
    Date::SetNow(Date(2026, 5, 4, 12));
  }
  void Enter() {
    // Loading goes on over frames, so the loop has to be turned until it is done. The three frames
    // afterwards let the scene settle before a test reaches into it.
    const auto load = Scenes::Load("lucky_block");
    while (!load->Done()) Loop::Frame(0);
    scene.Frames(3);
  }
  // Nobody else plays, and no lessons are taught.
  void EnterAlone() {
    GamePrefs::CurrentMinigame = Lucky::kMiniGame;
    // Step 8 lies past the last lesson. Game and step are set before the scene loads, so that it
    // starts without the tutorial.
    GamePrefs::SetTutorialStep(8);
    Enter();
    // A test that wants a bot after this has to look for it with Search::All and switch it on
    // again.
    for (const CheckpointBotBrain* bot : FindAllInScene<CheckpointBotBrain>()) bot->object().SetActive(false);
  }

  static Lucky_BrainrotController& Creatures() { return Lucky_BrainrotController::Here(); }
  static Lucky_MapController& Map() { return *Lucky_MapController::Instance; }
  static Lucky_BlockManager& Blocks() { return *Map().blockManager; }
  static Lucky_Shamy& Giant() { return *Map().shamy; }
  static BrainrotCarrier& Player() { return *BrainrotInteractUsers::Player(); }
  static Brainrot_BaseManager& Home() { return *Player().m_owningBase; }
  static MoneyController& Money() { return *FindInScene<Wallet>()->coins; }
  static void Put(Object& who, Vec3 at) { who.Get<CharacterMotor>().SetPosition(at); }
  static void GoHome() { Put(Player().object(), Home().transform().ToWorld({0, 0, 1})); }

  // A creature that lies before somebody, and is his at once.
  PlinthBaseBrainrot& Give(BrainrotCarrier& who, int id = 0) {
    // The creature is taken by user id, so no button is pressed and no indicator is needed. Two
    // seconds pass before that, which a caller has to count in if he times something or if
    // somebody may walk off meanwhile.
    BrainrotVisual& visual = Creatures().SpawnBrainrot(false, Brainrot_EventAdminType::None, id);
    visual.transform().SetPosition(who.Position() + Vec3(0, 0, 1));
    scene.Run(2);
    EXPECT_TRUE(visual.m_brainrot->m_interactComponent->Take(who.UserId));
    return *visual.m_brainrot;
  }
  // This reads the limit and not a measured speed, so it can be compared exactly and holds for
  // somebody who stands still.
  static float Speed(const BrainrotCarrier& who) { return who.Get<PlinthNormalMovementState>().MaxStableMoveSpeed; }
};

// --- Chances ---

TEST_F(LuckyBlock, BetterBlocksGiveBetterCreatures) {
  EnterAlone();
  using enum Lucky_BlockType;
  // The share of the three best tiers, and what a creature earns on average.
  const struct {
    Lucky_BlockType block;
    double best, earns;
  } rows[] = {{Basic, 0.064, 69},   {Rare, 0.083, 81},     {Epic, 0.112, 97},     {Legendary, 0.132, 109},
              {Gold, 0.161, 125},   {Diamond, 0.161, 125}, {Air, 0.161, 125},     {Lava, 0.161, 125},
              {Galaxy, 0.17, 131},  {Water, 0.18, 136},    {Rainbow, 0.209, 153}, {Mythic, 0.335, 225},
              {Secret, 0.382, 253}, {Angle, 0.411, 270},   {God, 0.43, 281}};
  // With 10000 rolls a share of 0.43 has a standard error of about 0.005, so the tolerance of
  // 0.015 below is three of them. Fewer rolls would need a wider one.
  constexpr int kRolls = 10000;
  for (const auto& row : rows) {
    int best = 0;
    double earned = 0;
    for (int i = 0; i < kRolls; ++i) {
      const auto& kind = Creatures().BrainrotDataSO->Find(Creatures().RollKind(row.block))->Data;
      // The comparison counts as 0 or 1, so the sum is the number of creatures from tier order 7
      // upwards.
      best += kind.RarityOrder >= 7;
      earned += static_cast<double>(kind.BasePrice);
    }
    EXPECT_NEAR(best / double{kRolls}, row.best, 0.015) << static_cast<int>(row.block);
    // The tolerance grows with the average: about 8 for the 69 of Basic, about 34 for the 281 of
    // God.
    EXPECT_NEAR(earned / kRolls, row.earns, row.earns * 0.12) << static_cast<int>(row.block);
  }
  // This type has one single outcome, so there is no tolerance: each of the hundred rolls has to
  // give it.
  for (int i = 0; i < 100; ++i)
    EXPECT_EQ(Creature::All()[static_cast<std::size_t>(Creatures().RollKind(SixSeven))].name, "Halo Hedgehog");
}

// --- The place ---

TEST_F(LuckyBlock, WhoTakesACreatureAtTheCaveSeesWhoComes) {
  EnterAlone();
  Put(Player().object(), quarry::kCave - Vec3(0, 0, 1));
  Give(Player(), 3);  // and the view turns homewards
  // He stands in the middle and 3.5 to either side. The creature from above stays with him, so the
  // view has to cope with each place while he carries.
  for (const float x : {0.0f, -3.5f, 3.5f}) {
    Put(Player().object(), quarry::kCave + Vec3(x, 0, -1));
    scene.Run(3);
    // The dot product is the cosine of the angle to -z, the way home. More than 0.2 means that the
    // view is less than about 78 degrees off.
    EXPECT_GT(dot(View::Current().rotation * kForward, -kForward), 0.2f) << "homewards";
    EXPECT_LT(View::Current().position.z, quarry::kCave.z - 0.25f) << "behind the dark of the cave";
  }
}

// --- Blocks ---

TEST_F(LuckyBlock, TheFieldIsRefilledWithThe17thBrokenBlock) {
  EnterAlone();
  using enum Lucky_BlockType;
  EXPECT_EQ(Blocks().Count(), 10 + 7 + 4 + 5 + 2);
  // It needs a block of that type in the field, for the pick comes back empty when none is left.
  // The 1000 breaks the block in one go, and the frames let the field take note before the next
  // one.
  const auto breakOne = [this](Lucky_BlockType type) {
    Blocks().TryPickBlockOfType(type)->Interact(false, 1000, Player().object());
    scene.Frames(12);
  };
  for (int i = 0; i < 10; ++i) breakOne(Basic);
  for (int i = 0; i < 6; ++i) breakOne(Rare);
  // Ten and six make 16 broken blocks, one short of the refill: nothing may have come back yet,
  // and one Rare is left.
  EXPECT_EQ(Blocks().Count(), 28 - 16);
  EXPECT_FALSE(Blocks().TryPickBlockOfType(Basic));
  // This is the 17th. The refill brings both types back to full, while SixSeven falls from 2 to 1
  // and then gets two at once, which makes 3.
  breakOne(SixSeven);
  EXPECT_EQ(Blocks().CountOf(Basic), 10);
  EXPECT_EQ(Blocks().CountOf(Rare), 7);
  EXPECT_EQ(Blocks().CountOf(SixSeven), 3) << "one short of its limit, it still gets both";
  // The refill left 10 + 7 + 3 and the 9 blocks of the untouched types, 29 in all. One more broken
  // makes 28.
  breakOne(SixSeven);
  EXPECT_EQ(Blocks().Count(), 28) << "it counts from 0 again";

  // Three are asked for one at a time, and two stay: the limit of a type holds across calls, not
  // just within one.
  Blocks().SpawnBlocks(Secret, 1);
  Blocks().SpawnBlocks(Secret, 1);
  Blocks().SpawnBlocks(Secret, 1);
  EXPECT_EQ(Blocks().CountOf(Secret), 2);
  int targets = 0;
  // The pick is partly left to chance and may come back empty. More than 320 of 400 asks that for
  // bots it finds something at least four times in five.
  for (int i = 0; i < 400; ++i) targets += Blocks().PickBotTarget() != nullptr;
  EXPECT_GT(targets, 320);
}

TEST_F(LuckyBlock, APickaxeBreaksAllBlocksInItsReachAndNoOther) {
  EnterAlone();
  int hits = 0, broken = 0;
  g_lucky->OnBlockHit.Add([&hits](Object&) { ++hits; });
  // Adding byPlayer as 0 or 1 leaves out blocks that somebody else has broken.
  g_lucky->OnBlockBroken.Add([&broken](bool byPlayer, Lucky_Block&) { broken += byPlayer; });
  auto& gears = *Player().m_gearController;
  auto* pickaxe = Player().object().FindBelow<Lucky_Pickaxe>(Search::All);
  ASSERT_TRUE(pickaxe);
  gears.Equip(*pickaxe);
  Lucky_Block& block = *Blocks().NearestBlock({0, 0, 20});
  block.transform().SetPosition({15, block.Position().y, 1});  // where no other stands beside it
  // The mining position is asked for after the block has moved, since it belongs to where the
  // block stands now. Flat takes the height out of the direction, so that he looks level.
  const Vec3 corner = block.GetMiningPosition();
  auto& motor = Player().Get<CharacterMotor>();
  motor.Place(corner, LookRotation(Flat(block.Position() - corner)));
  scene.Run(0.1f);
  for (int swings = 0; swings < 5; ++swings) {
    gears.GearAction();
    scene.Run(0.75f);
  }
  EXPECT_GE(hits, 5);
  // Five swings have to be enough for this block, and the neighbours in the field must not have
  // suffered from them.
  EXPECT_EQ(broken, 1);

  // Put away in mid-swing, it strikes nothing.
  Lucky_Block& next = *Blocks().NearestBlock(motor.Position());
  const Vec3 beside = next.GetMiningPosition();
  motor.Place(beside, LookRotation(Flat(next.Position() - beside)));
  scene.Run(0.1f);
  hits = 0;
  gears.GearAction();
  // Three frames are well within the swing. The full second after putting the pickaxe away gives a
  // late strike the time to show itself.
  scene.Frames(3);
  gears.UnequipAll();
  scene.Run(1);
  EXPECT_EQ(hits, 0);
}

// --- Carrying ---

TEST_F(LuckyBlock, WhoCarriesIsSlowerUntilItIsGoneHoweverItGoes) {
  EnterAlone();
  const float usual = Speed(Player());
  // Each row ends the carrying in another way, and the same checks follow. A new way to lose a
  // creature belongs in here, since each must give back the speed, the empty stack and the right
  // to equip.
  const struct {
    const char* how;
    std::function<void(PlinthBaseBrainrot&)> go;
  } ways[] = {
      {"dropped", [](PlinthBaseBrainrot&) { Player().UnequipCarrierIfEquipped(); }},
      {"slapped",
       [](PlinthBaseBrainrot&) {
         Player().Get<Slappable>().TrySlap({0, 1, 2});
       }},
      {"expired", [](PlinthBaseBrainrot& creature) { creature.RemainingTime = 1; }},
      {"died", [](PlinthBaseBrainrot&) { Player().Get<KillableFlag>().IsDead = true; }},
      {"delivered", [](PlinthBaseBrainrot&) { GoHome(); }},
  };
  for (const auto& way : ways) {
    // He starts from the middle each time, away from his door, or the creature would be delivered
    // before its way of going is tried.
    Put(Player().object(), {0, 0, 0});
    scene.Run(0.5f);
    PlinthBaseBrainrot& creature = Give(Player());
    EXPECT_EQ(Speed(Player()), usual - 3) << way.how;
    way.go(creature);
    // The wait has to be longer than the one second that "expired" leaves on the clock.
    scene.Run(1.2f);
    EXPECT_EQ(Speed(Player()), usual) << way.how;
    EXPECT_TRUE(Player().m_stackedCarrierGear->m_brainrots.empty()) << way.how;
    EXPECT_TRUE(Player().m_gearController->CanEquip) << way.how;
    // The flag is cleared for the next round, for one of the ways has set it.
    Player().Get<KillableFlag>().IsDead = false;
    scene.Run(3);
  }
  // Of five creatures just the delivered one is in his bag. A second would mean that another way
  // of losing it counts as bringing it home.
  EXPECT_EQ(Player().m_currentHoldingBrainrots.size(), 1u);
}

TEST_F(LuckyBlock, OnlyWhatEarnsALotCostsAnAdvertisement) {
  EnterAlone();
  auto& creature = *Creatures().SpawnBrainrot(*Creatures().BrainrotDataSO->Find(38)).m_brainrot;  // earns 900 and some
  EXPECT_FALSE(creature.m_interactComponent->m_interact->m_hasAds);
  const int64_t plain = creature.Profit;
  // Its kind alone doesn't ask for an advertisement. Three times the profit, say 2700 instead of
  // 900, lifts the same creature over the line.
  creature.SetEventAdminType(Brainrot_EventAdminType::Rainbow);
  EXPECT_EQ(creature.Profit, 3 * plain);
  EXPECT_TRUE(creature.m_interactComponent->m_interact->m_hasAds);
  const int64_t usual = creature.Profit;
  // A number that isn't known falls back to None, so a saved value from elsewhere can't leave the
  // creature without event data.
  creature.SetEventAdminType(static_cast<Brainrot_EventAdminType>(7));  // of a later version
  EXPECT_EQ(creature.CurDataEvent->eventAdminType, Brainrot_EventAdminType::None);
  EXPECT_LE(creature.Profit, usual);
  // The type is set once more after the switch, so that the choice for or against an advertisement
  // is made anew.
  GamePrefs::SetRewardButtonOn(false);
  creature.SetEventAdminType(Brainrot_EventAdminType::Rainbow);
  EXPECT_FALSE(creature.m_interactComponent->m_interact->m_hasAds) << "where there are none it is free";
}

// --- The giant ---

TEST_F(LuckyBlock, TheGiantTakesTheNearestCarrierThenTheNextAndGoesHome) {
  EnterAlone();
  auto* bot = FindAllInScene<CheckpointBotBrain>(Search::All).front();
  bot->object().SetActive(true);
  // Without its states the bot stays where it is put and carries what it is given, and goes
  // nowhere of its own accord.
  bot->StateController->Enable(false);
  const Vec3 home = Giant().Position();
  // The player stands 5 from the giant's home (4 and 3 to the sides), the bot about 16. The bot is
  // still chased first, as long as it alone carries something.
  Put(Player().object(), home + Vec3(-4, 0, -3));
  Put(bot->object(), home + Vec3(14, 0, -8));
  scene.Run(0.5f);
  Giant().SetFrozen(true);  // where the player is nearer, until both carry something
  Give(*bot->user, 1);
  EXPECT_EQ(Giant().Chased(), &bot->object());
  EXPECT_FALSE(Creatures().NearestToTake(home)) << "there is nothing to point at";
  Give(Player());
  EXPECT_EQ(Giant().Chased(), &Player().object());
  Giant().SetFrozen(false);
  // It stops at the first frame where the condition holds and asks once more after the last, so a
  // change in that last frame still counts.
  const auto runUntil = [this](float seconds, const std::function<bool()>& holds) {
    for (int i = 0; i < ToInt(seconds / Time::kFrame) && !holds(); ++i) scene.Frames();
    return holds();
  };
  ASSERT_TRUE(runUntil(8, [] { return Player().m_stackedCarrierGear->m_brainrots.empty(); })) << "he is slapped";
  // One slap costs one carrier his creature. The farther one keeps his until the giant has come
  // for him too.
  EXPECT_FALSE(bot->user->m_stackedCarrierGear->m_brainrots.empty());
  ASSERT_TRUE(runUntil(20, [&] { return bot->user->m_stackedCarrierGear->m_brainrots.empty(); }))
      << "the other one too";
  EXPECT_TRUE(runUntil(25, [] { return Giant().IsHome(); }));
  EXPECT_LT(FlatDistance(Giant().Position(), home), 2);
}

TEST_F(LuckyBlock, TheGiantLeavesThoseWhomHeCannotReach) {
  EnterAlone();
  const Vec3 roof{-9, 4, 33};
  Add<Platform>("Tower", {.at = roof, .size = {3, 4, 3}});
  Put(Player().object(), roof + kUp * 0.1f);
  scene.Run(0.5f);
  Give(Player());
  // Carrying is enough to be chased, even up there. That he can't be reached shows only after a
  // while, and then the giant gives up for good, though the creature is still carried.
  EXPECT_TRUE(Giant().Chased());
  scene.Run(1);
  EXPECT_FALSE(Giant().Chased());
  scene.Run(8);
  EXPECT_TRUE(Giant().IsHome());
  EXPECT_FALSE(Player().m_stackedCarrierGear->m_brainrots.empty());
}

TEST_F(LuckyBlock, TheGiantForgetsAMinerWhoStops) {
  EnterAlone();
  Put(Player().object(), {-20, 0, 8});
  scene.Run(0.2f);
  for (int i = 0; i < 9; ++i) {
    // The event alone stands for mining, so no block has to be near or to break.
    g_lucky->OnBlockHit.Raise(Player().object());
    scene.Run(1);
  }
  EXPECT_EQ(Giant().Chased(), &Player().object());
  // The last hit is already one second old. At 5.5 seconds the giant still follows, at 7 he has
  // forgotten, so his patience ends between the two.
  scene.Run(4.5f);
  EXPECT_TRUE(Giant().Chased());
  scene.Run(1.5f);
  EXPECT_FALSE(Giant().Chased());
  const Vec3 at = Giant().Position();
  // Being frozen also has to stop him on his way home, and he must find the way again afterwards.
  Giant().SetFrozen(true);
  scene.Run(3);
  EXPECT_LT(Distance(Giant().Position(), at), 0.3f);
  Giant().SetFrozen(false);
  scene.Run(25);
  EXPECT_TRUE(Giant().IsHome());
}

// Also not by bots, and what he has found is left to him.
TEST_F(LuckyBlock, ABeginnerIsLeftAlone) {
  GamePrefs::CurrentMinigame = Lucky::kMiniGame;
  GamePrefs::SetTutorialStep(Lucky::GoBlock);
  Enter();
  auto& bot = *FindAllInScene<CheckpointBotBrain>(Search::All).front();
  // Here the scene was entered with its bots, so the others are switched off and one stays to be
  // tempted.
  for (const CheckpointBotBrain* other : FindAllInScene<CheckpointBotBrain>()) other->object().SetActive(other == &bot);
  Put(Player().object(), {-20, 0, 8});
  scene.Run(0.2f);
  g_lucky->OnBlockHit.Raise(Player().object());
  EXPECT_FALSE(Giant().Chased());
  EXPECT_FALSE(bot.m_mayAttack(Player().transform()));
  BrainrotVisual& found = Creatures().SpawnBrainrot(true, Brainrot_EventAdminType::None, 0);
  found.transform().SetPosition(bot.Position() + Vec3(0, 0, 6));
  // For 15 seconds the creature lies six units from a bot that is awake, and it must still be free
  // for the player.
  scene.Run(15);
  EXPECT_FALSE(found.m_brainrot->IsTaken());
  EXPECT_TRUE(found.m_brainrot->m_interactComponent->Take(0));
  // It isn't asked that nobody is chased, since the bot may have drawn the giant by now.
  EXPECT_NE(Giant().Chased(), &Player().object());
  bot.object().SetActive(false);  // the giant may be after it by now: he shall go home first
  scene.Run(25);
  // The step changes while the scene runs. The same hit that was ignored above now brings the
  // giant, so the step has to be looked up at the hit and not just on entering.
  GamePrefs::SetTutorialStep(8);
  g_lucky->OnBlockHit.Raise(Player().object());
  EXPECT_EQ(Giant().Chased(), &Player().object());
}

TEST_F(LuckyBlock, HeSeesHowLongHeMayCarryWhatHeHasFound) {
  EnterAlone();
  PlinthBaseBrainrot& creature = Give(Player());
  const Text& left = *Lucky_PlayerInteractUser::Instance->m_timeLeft;
  scene.Run(1.5f);
  EXPECT_EQ(left.GetText(), fmt::format("{}s", creature.RemainingTime));
  EXPECT_EQ(left.GetColour(), Colours::White);
  creature.RemainingTime = 4;
  scene.Frames(2);
  EXPECT_EQ(left.GetColour(), Colours::Red);
  // Five seconds outlast the four that are left, so the creature goes by itself.
  scene.Run(5);
  EXPECT_FALSE(Lucky_PlayerInteractUser::Instance->IsHolding());
  EXPECT_FALSE(left.object().ActiveSelf());
  std::string said;
  // The texts are joined, so it doesn't matter which line of the notice carries the words.
  for (const Text* text : UINotify::Instance->object().FindAllBelow<Text>(Search::All)) said += text->GetText();
  EXPECT_NE(said.find("has run away"), std::string::npos);
}

// --- Clocks ---

TEST_F(LuckyBlock, RareBlocksAndTheStormComeByTheirClocks) {
  EnterAlone();
  WatchedAds& ads = WatchedAds::Offer();
  using enum Lucky_BlockType;
  const Colour usual = Surroundings::Current().sky.top;
  EXPECT_EQ(Blocks().CountOf(Mythic), 0);
  scene.Run(215);
  // The click takes 210 seconds off the 420. With 215 already gone the storm is due at once, and
  // the three seconds below suffice.
  Map().boardEvent->Clicked({});  // half of the seven minutes
  EXPECT_EQ(ads.asked, std::vector{where::rw_lucky_reduce_time_event});
  scene.Run(3);
  ASSERT_TRUE(Map().EventRuns());
  EXPECT_FALSE(Map().boardEvent->IsOffered());
  const int before = Blocks().Count();
  EXPECT_EQ(before, 28 + 4);
  scene.Run(20);
  EXPECT_NE(Surroundings::Current().sky.top, usual);
  int marked = 0;
  for (const Lucky_Block* block : FindAllInScene<Lucky_Block>())
    marked += block->GetEventType() == Brainrot_EventAdminType::Rainbow;
  EXPECT_GE(marked, 4);
  // By now 158 seconds have passed since the click: the storm is over, the sky is back, and the
  // advertisement is offered for the next one.
  scene.Run(135);
  EXPECT_FALSE(Map().EventRuns());
  EXPECT_TRUE(Map().boardEvent->IsOffered());
  EXPECT_EQ(Surroundings::Current().sky.top, usual);
  EXPECT_GE(Blocks().CountOf(Mythic), 1);

  Date::SetNow(Date::Now().PlusDays(-1));  // somebody puts the clock back
  // A little more than seven minutes must do again. A clock that waited for the old date to come
  // round would take a whole day longer.
  scene.Run(425);
  EXPECT_TRUE(Map().EventRuns());
}

// --- Rebirth ---

TEST_F(LuckyBlock, ARebirthEmptiesTheBaseForGoodAndGivesSlots) {
  EnterAlone();
  auto& popup = *UIController::GetElement<RebirthScript>();
  const auto& needs = *popup.object().FindBelow<Lucky_RebirthRequirementPanel>(Search::All);
  Money().ResetMoney();
  Money().AddMoney(12345);
  // The money is there, the creatures aren't: both are needed.
  EXPECT_FALSE(popup.CanRebirth());
  // The creatures go into slots from index 3 on and are saved there, so that the rebirth has to
  // clear the saved records as well. Entering again below would otherwise bring them back.
  int slot = 3;
  for (const int id : needs.RequiredCreatures()) {
    BrainrotInteract& creature = Creatures().SpawnBrainrot(*Creatures().BrainrotDataSO->Find(id));
    Home().m_owningSlots[static_cast<std::size_t>(slot)]->PlaceBrainrot(creature);
    PlinthBrainrot_DataController::SaveSlot(*Home().m_owningSlots[static_cast<std::size_t>(slot++)]);
  }
  EXPECT_TRUE(popup.CanRebirth());
  popup.m_rebirthButton->OnClick.Raise();
  EXPECT_EQ(popup.CurrentRebirth(), 1);
  // The money is set to 5000, whatever he had. It isn't 12345 less a price.
  EXPECT_EQ(Money().m_totalMoney, 5000);
  EXPECT_EQ(Home().m_currentSlots, 12);
  EXPECT_EQ(Home().ProfitMultiplier, 2);
  EXPECT_EQ(needs.RequiredMoney(), 20000);

  EnterAlone();
  EXPECT_TRUE(Home().m_activeSlots.empty());
  EXPECT_EQ(Home().m_currentSlots, 12);
  EXPECT_EQ(Home().ProfitMultiplier, 2);
  // The popup is looked up again because the scene has been loaded anew since the first one was
  // fetched.
  auto& again = *UIController::GetElement<RebirthScript>();
  for (int i = 0; i < 9; ++i) again.Rebirth();  // beyond the last row, and beyond the last slot
  EXPECT_EQ(Home().m_currentSlots, 20);
  EXPECT_FALSE(again.CanRebirth());
}

// --- What nothing opens yet ---

TEST_F(LuckyBlock, TheSmallRebirthCountsForMoney) {
  EnterAlone();
  auto& popup = *UIController::GetElement<Lucky_RebirthPopup>();
  popup.Show();
  EXPECT_EQ(popup.Price(), 40);
  // The button is found by its place, as the last one below the popup. Another one behind it would
  // be pressed instead. From the 150 he starts with, 40 are paid, which leaves 110.
  popup.object().FindAllBelow<ButtonEffectLogic>().back()->OnClick.Raise();
  EXPECT_EQ(Lucky::RebirthCount(), 1);
  EXPECT_EQ(Money().m_totalMoney, 110);
  EXPECT_EQ(popup.Price(), 100);
}

// --- Bots ---

TEST_F(LuckyBlock, ABotWithACreatureGoesForNobody) {
  EnterAlone();
  auto& bot = *FindAllInScene<CheckpointBotBrain>(Search::All).front();
  bot.object().SetActive(true);
  scene.Run(0.5f);
  auto& fetch = bot.Get<Lucky_BotBlockState>();
  for (const int id : {0, 38})  // it doesn't care for one of the tiers
    Creatures().SpawnBrainrot(false, Brainrot_EventAdminType::None, id).transform().SetPosition({-20, 0, 8});
  for (int i = 0; i < 60 * 20 && fetch.State() != Lucky_BotBlockState::MiniState::GOING_HOME; ++i) scene.Frames();
  for (int i = 0; i < 60 * 12 && !bot.putBrainrotState->m_placed; ++i) {
    // The flag is set before each frame, so the bot is urged to hit somebody all the way. It has
    // to bring its creature home regardless.
    bot.IsHitting = true;
    scene.Frames();
  }
  EXPECT_EQ(bot.putBrainrotState->m_placed, 1);
}

TEST_F(LuckyBlock, ABotGoesRoundWhatStandsInItsWay) {
  EnterAlone();
  auto& bot = *FindAllInScene<CheckpointBotBrain>(Search::All).front();
  const Vec3 from{-24, 0, 0}, to{-24, 0, 8};
  // The board stands halfway between the bot and the creatures, 4.5 wide across the straight path.
  Add<Platform>("Board", {.at = {from.x, 5, 4}, .size = {4.5f, 5, 0.4f}});
  for (const int id : {0, 38})  // it doesn't care for one of the tiers
    Creatures().SpawnBrainrot(false, Brainrot_EventAdminType::None, id).transform().SetPosition(to);
  scene.Run(2);
  bot.object().SetActive(true);
  Put(bot.object(), from);
  scene.Run(0.3f);
  const auto& fetch = bot.Get<Lucky_BotBlockState>();
  int seconds = 0;
  // The loop goes on to 24 though 16 is already too long, so that a failure tells how long the way
  // round took.
  while (seconds < 24 && fetch.State() != Lucky_BotBlockState::MiniState::GOING_HOME) {
    scene.Run(1);
    ++seconds;
  }
  EXPECT_LT(seconds, 16);
}

TEST_F(LuckyBlock, IsAliveWithBotsAlone) {
  Enter();
  int least = 100, objects = 0, returns = 0;
  bool wasHome = true;
  const auto bots = FindAllInScene<CheckpointBotBrain>();
  const auto isAlive = [](const CheckpointBotBrain* bot) { return bot->putBrainrotState->m_placed >= 3; };
  // An unlucky one needs more than ten minutes.
  for (int second = 0; second < 600 || (second < 1800 && !std::ranges::all_of(bots, isAlive)); ++second) {
    scene.Run(1);
    // The count after five minutes is the measure for the end: by then the scene is in full swing,
    // and what grows by more than 150 from there on is piling up.
    if (second == 300) objects = Lifecycle::LiveObjects();
    least = std::min(least, Blocks().Count());
    // A return is counted when he is home now and wasn't a second ago, so standing at home counts
    // nothing.
    returns += Giant().IsHome() && !wasHome;
    wasHome = Giant().IsHome();
  }
  EXPECT_GE(least, 8);
  EXPECT_GE(returns, 2) << "of the giant";
  EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 150);
  EXPECT_EQ(bots.size(), 3u);
  for (const CheckpointBotBrain* bot : bots) EXPECT_TRUE(isAlive(bot)) << bot->object().Name();
}

}  // namespace
