/*
 * Builds a small creature game with two bases and checks how creatures are spawned, carried,
 * delivered, placed, sold, stolen and saved. A creature goes from Spawn by TryTake onto a
 * carrier's head, by delivery into the toolbar, and by a plate onto a slot. Give skips the head.
 * Start throws the scene away and builds it again from what GamePrefs holds, so a second call
 * stands for leaving the game and coming back. After it, references taken from the old scene must
 * not be used; the fixture's own members are set anew.
 */
#include "TestScene.h"
#include "characters/Character.h"
#include "characters/bots/PlinthBrain.h"
#include "characters/moving/DeadMovementState.h"
#include "characters/moving/RagdollState.h"
#include "characters/player/PlinthPlayerStateSetup.h"
#include "core/UINotify.h"
#include "core/ads/WatchedAds.h"
#include "core/saves/GamePrefs.h"
#include "core/start/PersistentAppRoot.h"
#include "engine/maths/Random.h"
#include "engine/motion/CharacterMotor.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/creatures/BrainrotReturnToBase.h"
#include "gameplay/creatures/BrainrotSlotInteract.h"
#include "gameplay/creatures/BrainrotVisual.h"
#include "gameplay/creatures/Brainrot_Pool.h"
#include "gameplay/creatures/MutationZone.h"
#include "props/creatures/Creatures.h"
#include "props/creatures/MutationRain.h"
#include "ui/lessons/TutorialHandPointer.h"

#include <set>

namespace {

using Owned = std::multiset<std::tuple<int, Brainrot_Mutation, int>>;

// A game with one base for the player and one for a bot, which can be left and started again.
class Creatures : public testing::Test {
 protected:
  // The game's number comes before Start, which already reads saved creatures. The fixed seed
  // makes random picks the same in each run, so a failure can be repeated.
  Creatures() {
    GamePrefs::CurrentMinigame = 7;
    Random::Seed(3);
    Start();
  }
  // The setting outlives the fixture, so it is put back for whatever test runs next.
  ~Creatures() override { GamePrefs::CurrentMinigame = 0; }

  void Start() {
    Scene::Replace(std::make_unique<Scene>("game"));
    {
      const Building building;
      money = Add<MoneyController>("Money");
      creatures = AddCreatures({.kinds = {.tiers = {0, 2, 4}}, .money = money, .ahead = 4});
      home = AddCreatureBase(*creatures, {.floors = 2, .forPlayer = true});
      neighbour = AddCreatureBase(*creatures, {.at = {40, 0, 0}});
      player = AddCarrier(AddSomebody("Player", {0, 0, 3}), *home);
      player->object().SetTag(kPlayerTag);
      bot = AddCarrier(AddSomebody("Bot", {40, 0, 3}), *neighbour);
    }
    // The Building block has to be closed and both carriers have to be there before the bases are
    // set up, as this is where saved creatures come back to their slots and to the toolbar.
    creatures->BuildMutationTable();
    creatures->SetupBases();
    scene.Frames();
  }

  static Object& AddSomebody(const char* name, Vec3 at) {
    Object& character = AddCharacter(name, {.at = at});
    character.With<PlinthBrain>();
    character.With<PlinthPlayerStateSetup>();
    // GetOrAdd keeps a ragdoll state that is already there and does not add a second one.
    character.GetOrAdd<RagdollState>();
    return character;
  }
  BrainrotInteract& Spawn(int id = 0, Brainrot_Mutation mutation = Brainrot_Mutation::Default, int level = 0) {
    BrainrotInteract& creature = creatures->SpawnBrainrot(*creatures->BrainrotDataSO->Find(id), mutation, level);
    creature.m_brainrot->SetPaused(false);
    return creature;
  }
  // Puts a creature straight into the toolbar and into his hands, so that a plate can take it at
  // once.
  BrainrotInteract& Give(int id = 0) {
    BrainrotInteract& creature = Spawn(id);
    player->AddToToolbarAndEquip(creature);
    return creature;
  }
  Brainrot_BaseSlot& Slot(int index) const { return *home->m_owningSlots[static_cast<std::size_t>(index)]; }
  Brainrot_PlayerPlate& Plate(int index) const { return Slot(index).Plate->object().Get<Brainrot_PlayerPlate>(); }

  // Kind, mutation and level tell creatures apart, not the object. As the set may hold equals, a
  // doubled creature shows up as well as a lost one.
  static void Note(Owned& all, const PlinthBaseBrainrot& creature) {
    all.emplace(creature.BrainrotId, creature.Mutation->MutationEnum, creature.Level);
  }
  // Counts what stands on slots and what is in the toolbar. What he still carries on his head is
  // left out, as it is not his until it is delivered.
  Owned PlayersCreatures() const {
    Owned all;
    for (const auto& slot : home->m_activeSlots) Note(all, *slot->Creature());
    for (const auto& creature : player->m_currentHoldingBrainrots) Note(all, *creature->m_brainrot);
    return all;
  }

  TestScene scene;
  Ref<MoneyController> money;
  Ref<PlinthBrainrot_DataController> creatures;
  Ref<Brainrot_BaseManager> home, neighbour;
  Ref<BrainrotCarrier> player, bot;
};

// --- The way home ---

TEST_F(Creatures, AreAtHomeWhicheverWayTheyCome) {
  for (const Vec3 from : {Vec3(0, 0, -4), Vec3(9, 0, 12), Vec3(0, 0, 25)}) {
    auto& motor = player->Get<CharacterMotor>();
    motor.SetPosition(from);
    ASSERT_TRUE(Spawn().Take(0));
    scene.Run(0.2f);
    EXPECT_FALSE(player->m_stackedCarrierGear->m_brainrots.empty());
    // The three starts lead to (0, 0, 1), (5.4, 0, 12) and (0, 0, 21), so he enters from the
    // front, the side and the back. Nobody presses anything: being inside has to empty his head.
    motor.SetPosition({from.x * 0.6f, 0, std::clamp(from.z, 1.0f, 21.0f)});
    scene.Run(0.2f);
    EXPECT_TRUE(player->m_stackedCarrierGear->m_brainrots.empty()) << from.x << " " << from.z;
  }
  EXPECT_EQ(player->m_currentHoldingBrainrots.size(), 3u);
}

// --- Values ---

TEST_F(Creatures, EarnAndCostByKindLevelAndMutation) {
  const Brainrot_BaseData hundred{.Name = "A", .BasePrice = 100, .Rarity = &CollectibleRarity_SO::Of({})};
  const Brainrot_BaseData thousand{.Name = "B", .BasePrice = 1000, .Rarity = &CollectibleRarity_SO::Of({})};
  PlinthBaseBrainrot& creature = *Spawn().m_brainrot;
  // The numbers follow from 1.25 a level for profit and 1.5 for upgrades: 100 * 1.25 * 1.25 is cut
  // to 156, and 100 * 1.5 * 1.5 = 225. Gold doubles profit and price, Blood makes them 2.5 times
  // as much, and neither touches the upgrade. The level does not change the price.
  const struct {
    const Brainrot_BaseData& data;
    Brainrot_Mutation mutation;
    int level;
    int64_t profit, upgrade, price;
  } cases[] = {{hundred, Brainrot_Mutation::Default, 0, 100, 100, 100},
               {hundred, Brainrot_Mutation::Default, 2, 156, 225, 100},
               {thousand, Brainrot_Mutation::Gold, 1, 2500, 1500, 2000},
               {thousand, Brainrot_Mutation::Blood, 0, 2500, 1000, 2500}};
  for (const auto& [data, mutation, level, profit, upgrade, price] : cases) {
    // One creature serves all cases, so it has to forget the last one before it gets new data.
    creature.Forget();
    creature.SetData(data);
    creature.ApplyData(data);
    creature.SetLevel(0);
    creature.SetMutation(Mutation_DataSO::Of(mutation));
    for (int i = 0; i < level; ++i) creature.LevelUp();
    EXPECT_EQ(creature.Profit, profit);
    EXPECT_EQ(creature.UpgradePrice, upgrade);
    EXPECT_EQ(creature.Price, price);
    // Setting a level at once, as loading does, has to give the same values as climbing to it step
    // by step.
    creature.SetLevel(level);
    EXPECT_EQ(creature.Profit, profit);
    EXPECT_EQ(creature.UpgradePrice, upgrade);
  }
  // At 1.5 a level this would be far more than an int64_t holds, so the price has to stop at some
  // limit and not turn negative.
  creature.SetLevel(150);
  EXPECT_GT(creature.UpgradePrice, 0);
  EXPECT_FLOAT_EQ(PlinthBaseBrainrot::SizeAt(150), 13);
}

TEST_F(Creatures, AreWorthMoreFromTierToTier) {
  // Each tier earns about 1.7 times as much as the one before, as in 8, 14, 23. The tier is used
  // as an index, so a new tier needs a number here.
  const int64_t usual[] = {8, 14, 23, 39, 67, 114, 193, 328, 558, 949, 1613, 2742, 4661, 7924};
  int64_t cheapest = 1'000'000'000, dearest = 0;
  for (const Creature& creature : Creature::All()) {
    const auto income = static_cast<double>(creature.Income());
    const auto tier = static_cast<double>(usual[static_cast<int>(creature.tier)]);
    // The extra 1 leaves room for rounding in the low tiers: for 8 the range is 6.2 to 10.2.
    EXPECT_GE(income, 0.9 * tier - 1) << creature.name;
    EXPECT_LE(income, 1.15 * tier + 1) << creature.name;
    cheapest = std::min(cheapest, creature.Price());
    dearest = std::max(dearest, creature.Price());
  }
  EXPECT_NEAR(static_cast<double>(cheapest), 200, 30);
  EXPECT_NEAR(static_cast<double>(dearest), 1.2e6, 2.5e5);
  // Saved games know them by these places.
  ASSERT_GE(Creature::All().size(), 56u);
  // Three samples from the list. A new creature has to go to the end, because one put in between
  // would turn saved creatures into others.
  EXPECT_EQ(Creature::All()[0].name, "Soggy Sock");
  EXPECT_EQ(Creature::All()[23].name, "Candle Moth");
  EXPECT_EQ(Creature::All()[55].name, "Clockwork Tortoise");
}

TEST_F(Creatures, HaveModelsThatAllClipsFitAndManyCanBeDrawn) {
  const auto& parts = Model::Named("creatures/soggy-sock").Parts();
  for (const Creature& creature : Creature::All()) {
    const Model& model = Model::Named("creatures/" + creature.model);
    // Names are compared in their order, so a part that is renamed, added or moved to another
    // place fails here.
    EXPECT_TRUE(std::ranges::equal(parts, model.Parts(), {}, &Model::Part::name, &Model::Part::name)) << creature.name;
    EXPECT_LE(model.GetMesh()->Data().indices.size() / 3, 850u) << creature.name;
    EXPECT_LE(model.GetMesh()->GetBounds().Size().y, 1.7f) << creature.name;
  }
}

TEST_F(Creatures, MutateByTheirWeights) {
  using enum Brainrot_Mutation;
  const Mutation_DataPoolSO pool({{Gold, 100}, {Lava, 300}});
  creatures->SetMutationPool(pool);
  std::map<Brainrot_Mutation, int> picked, weighted;
  // Gold has 100 of 400, so 2000 of 8000 picks are expected. The usual spread is about 39, and 150
  // leaves ample room for chance.
  for (int i = 0; i < 8000; ++i) {
    ++picked[creatures->PickMutation().MutationEnum];
    ++weighted[PlinthBrainrot_DataController::PickWeightedMutation(pool.GetTotalWeight(), pool).MutationEnum];
  }
  // The size is read before picked[Gold] below, because operator[] adds a key that is not there.
  EXPECT_EQ(picked.size(), 2u);  // those without a weight never come
  EXPECT_NEAR(picked[Gold], 2000, 150);
  EXPECT_NEAR(weighted[Gold], 2000, 150);
  EXPECT_NEAR(weighted[Default], 20, 20);  // a roll of 0 is the first one's, whatever its weight
}

TEST_F(Creatures, AreNewWhenTheyAreUsedAgain) {
  BrainrotInteract& first = Spawn(1, Brainrot_Mutation::Gold, 5);
  const int64_t price = first.m_brainrot->Price;
  // The object stays alive in the pool, so it can still be read here.
  Brainrot_Pool::Instance->Return(*first.m_brainrot);
  EXPECT_EQ(first.m_brainrot->Price, price);  // who sells it asks after that
  for (int i = 0; i < 4; ++i) {               // one of these is the same again
    const BrainrotInteract& next = Spawn(1, Brainrot_Mutation::Gold);
    EXPECT_EQ(next.m_brainrot->Price, price);
    // The first one had level 5, and none of that may be left. The price is the same only because
    // it does not depend on the level.
    EXPECT_EQ(next.m_brainrot->Level, 0);
    EXPECT_EQ(next.object().Parent(), nullptr);
    EXPECT_TRUE(next.object().Active());
  }
}

// --- Carrying ---

TEST_F(Creatures, AreCarriedAsFarAsThereIsRoom) {
  // There is room for three on a head. The fourth is refused to the player but stays free for the
  // bot. In the calls below 0 is the player and 1 the bot.
  BrainrotInteract* field[] = {&Spawn(0), &Spawn(1), &Spawn(2), &Spawn(3)};
  for (int i = 0; i < 3; ++i) EXPECT_TRUE(field[i]->TryTake(0));
  EXPECT_FALSE(field[0]->m_brainrot->m_statInfos->object().Active());  // he has to see where he runs
  EXPECT_FALSE(field[3]->TryTake(0));
  EXPECT_TRUE(field[3]->m_interact->Enabled());
  EXPECT_FALSE(field[3]->m_interact->CanShowPrompt());  // nobody is asked to press in vain
  EXPECT_FALSE(field[0]->TryTake(1));                   // somebody has it
  EXPECT_TRUE(field[3]->TryTake(1));

  // Putting the stack away lays all three on the ground, where they can be taken again at once.
  player->UnequipCarrierIfEquipped();
  EXPECT_TRUE(player->m_gearController->CanEquip);
  for (int i = 0; i < 3; ++i) {
    EXPECT_LT(field[i]->Position().y, 0.5f);  // on the ground
    EXPECT_TRUE(field[i]->TryTake(0)) << i;
  }
}

TEST_F(Creatures, KeepTheirSizeOnASquashedHead) {
  BrainrotInteract& creature = Spawn();
  creature.TryTake(0);
  // The creature hangs below a squashed object. If it kept the size it has in the world when it is
  // let go, it would stay squashed for good.
  creature.object().Parent()->Parent()->transform().SetLocalScale({1.2f, 0.7f, 1.2f});  // it has just landed
  player->UnequipCarrierIfEquipped();
  EXPECT_EQ(creature.transform().LocalScale(), Vec3(1));
}

TEST_F(Creatures, FallWhenTheirCarrierDies) {
  BrainrotInteract& creature = Spawn();
  creature.TryTake(0);
  // The event is raised by hand and no frame runs before the checks, so the creature has to fall
  // within the event itself.
  player->m_deathEvent->OnDeadChanged.Raise(true);
  EXPECT_FALSE(creature.m_brainrot->IsTaken());
  EXPECT_FALSE(creature.TryTake(0));  // not by the dead
  player->m_deathEvent->OnDeadChanged.Raise(false);
  EXPECT_TRUE(creature.TryTake(0));
}

TEST_F(Creatures, FallWhenTheirCarrierIsKnockedDown) {
  BrainrotInteract& creature = Spawn();
  creature.TryTake(0);
  auto& ragdoll = player->Get<RagdollState>();
  // A knock-down is a separate signal from death, so dropping and refusing are checked for it as
  // well.
  ragdoll.OnRagdollChanged.Raise(true);
  EXPECT_FALSE(creature.m_brainrot->IsTaken());
  EXPECT_FALSE(creature.TryTake(0));
  ragdoll.OnRagdollChanged.Raise(false);
  EXPECT_TRUE(creature.TryTake(0));
}

TEST_F(Creatures, LeaveTheStackWhenTheirTimeIsOver) {
  player->StopCount = false;
  int emptied = 0;
  // The event may come only when the last creature has left the stack, not for each one that goes.
  player->OnPlaceBrainrotPlate.Add([&emptied] { ++emptied; });
  BrainrotInteract &first = Spawn(0), &second = Spawn(1);
  first.TryTake(0);
  second.TryTake(0);
  Brainrot_Pool::Instance->Return(*first.m_brainrot);
  EXPECT_EQ(player->m_stackedCarrierGear->m_brainrots.size(), 1u);
  EXPECT_EQ(emptied, 0);
  Brainrot_Pool::Instance->Return(*second.m_brainrot);
  EXPECT_EQ(emptied, 1);
  EXPECT_FALSE(player->m_stackedCarrierGear->IsEquipped());
}

TEST_F(Creatures, DriveTheOldestFromAFullToolbar) {
  // The toolbar holds five. Four are there and three arrive, so the two oldest, 0 and 1, have to
  // go. The last to arrive is in his hands, and the saved records move up so that number 0 is the
  // kind 2.
  for (const int id : {0, 1, 2, 3}) Give(id);
  for (const int id : {8, 9, 10}) Spawn(id).TryTake(0);
  player->DeliverCarried();
  std::vector<int> ids;
  for (const auto& creature : player->m_currentHoldingBrainrots) ids.push_back(creature->m_brainrot->BrainrotId);
  EXPECT_EQ(ids, (std::vector{2, 3, 8, 9, 10}));
  EXPECT_EQ(player->GetEquippedBrainrot()->m_brainrot->BrainrotId, 10);
  EXPECT_EQ(GamePrefs::GetHeldBrainrotCount(), 5);
  EXPECT_EQ(GamePrefs::GetHeldBrainrotRecord(0).id, 2);
}

TEST_F(Creatures, TellWhoHasToGoAndWhereThereIsRoom) {
  // The notices are read through UINotify::Instance, so the app root is made first and gets a
  // frame.
  PersistentAppRoot::Ensure();
  scene.Frames();
  std::string said;
  const auto listen = [&said] {
    for (const Text* text : UINotify::Instance->object().FindAllBelow<Text>()) said += text->GetText();
  };
  // The sixth creature drives out the first. It is the only one of kind 1, so its name in the
  // notice can mean no other.
  for (const int id : {1, 0, 0, 0, 0, 0}) Give(id);
  listen();
  EXPECT_NE(said.find(creatures->BrainrotDataSO->Find(1)->Data.Name), std::string::npos) << said;
  EXPECT_NE(said.find("room at your base"), std::string::npos) << said;
}

// --- Slots ---

TEST_F(Creatures, EarnOnTheirSlots) {
  Give(9);
  Plate(0).PlaceOrTake();
  ASSERT_FALSE(Slot(0).isEmpty);
  Slot(0).SetMultiplier(1.5f);
  // The product is cut to whole coins at each step, so two steps bring 2 * income and not the cut
  // of the doubled sum.
  const auto income = static_cast<int64_t>(1.5f * static_cast<float>(Slot(0).Creature()->Profit));
  for (int i = 0; i < 6; ++i) Slot(0).Tick(0.4f);  // one step at 1.2 s, one at 2.4 s
  EXPECT_EQ(Slot(0).m_earned, 2 * income);

  auto& foot = Add<BoxCollider>("Foot");
  // A foot without the player's tag collects nothing, and the earnings stay on the slot for the
  // next one.
  Plate(0).Collect(foot);
  EXPECT_EQ(money->m_totalMoney, 0);
  foot.object().SetTag(kPlayerTag);
  Plate(0).Collect(foot);
  EXPECT_EQ(money->m_totalMoney, 2 * income);

  const int64_t price = Slot(0).Creature()->UpgradePrice;
  // One coin short buys nothing, and the exact price is enough and leaves 0. The slot's income has
  // to follow the new level and keep its factor of 1.5.
  money->m_totalMoney = static_cast<double>(price - 1);
  Plate(0).Upgrade();
  EXPECT_EQ(Slot(0).Creature()->Level, 0);
  money->m_totalMoney = static_cast<double>(price);
  Plate(0).Upgrade();
  EXPECT_EQ(Slot(0).Creature()->Level, 1);
  EXPECT_EQ(money->m_totalMoney, 0);
  EXPECT_EQ(Slot(0)._profit, static_cast<int64_t>(1.5f * static_cast<float>(Slot(0).Creature()->Profit)));
  Plate(1).Upgrade();  // nobody there
}

TEST_F(Creatures, GoOnTurningAfterTheyHaveHopped) {
  Give(9);
  Plate(0).PlaceOrTake();
  auto& foot = Add<BoxCollider>("Foot");
  foot.object().SetTag(kPlayerTag);
  // There has to be something to collect, as the collecting is what makes the creature hop.
  Slot(0).SetEarned(5);
  Plate(0).Collect(foot);
  scene.Run(1);
  EXPECT_TRUE(Slot(0).m_animSequence.Running());
}

TEST_F(Creatures, AppearWhereTheyArePutAlsoWhenTheyWereSoldInAHop) {
  money->m_totalMoney = 1e9;
  const BrainrotInteract& sold = Give(9);
  Plate(0).PlaceOrTake();
  // The upgrade starts a hop, and three frames later the creature is sold in the middle of it.
  Plate(0).Upgrade();
  scene.Frames(3);
  Plate(0).Sell();
  BrainrotInteract* next = nullptr;
  // Spawns until the pool hands out the very object that was sold. The limit of 100 keeps the loop
  // from running for ever.
  for (int i = 0; i < 100 && next != &sold; ++i) next = &Spawn();
  ASSERT_EQ(next, &sold);
  next->transform().SetPosition({5, 0, -7});
  scene.Run(1);
  // The position has to be exact: a rest of the old hop would still move the creature during this
  // second.
  EXPECT_EQ(next->Position(), Vec3(5, 0, -7));
}

TEST_F(Creatures, AreAlsoBroughtHomeToAnUpperFloor) {
  // The eleventh slot opens the second floor, and the creature has to count as delivered up there
  // too.
  creatures->UnlockNextSlot();
  Spawn().TryTake(0);
  player->Get<CharacterMotor>().SetPosition(home->transform().ToWorld({0, 6.3f, 1}));  // up a ladder
  scene.Frames(4);
  EXPECT_EQ(player->m_currentHoldingBrainrots.size(), 1u);
}

TEST_F(Creatures, MoveIntoBasesThatGrow) {
  EXPECT_EQ(GamePrefs::GetBaseSlotCount(), 10);
  EXPECT_FALSE(home->m_floors[1]->ActiveSelf());
  // 10 + 12 would be 22, but the base ends at 20 slots on two floors. Floors are counted from 0,
  // so the highest is 1.
  for (int i = 0; i < 12; ++i) creatures->UnlockNextSlot();  // two more than there are
  EXPECT_TRUE(home->m_floors[1]->ActiveSelf());
  EXPECT_EQ(home->m_currentSlots, 20);
  EXPECT_TRUE(Slot(19).object().Active());
  EXPECT_EQ(GamePrefs::GetBaseHighestFloor(), 1);
}

TEST_F(Creatures, AreStolenForAdvertisements) {
  const struct {
    int64_t profit;
    int ads;
  } cases[] = {{99'999, 1}, {100'000, 2}, {999'999, 4}, {4'999'999, 8}, {5'000'000, 10}, {10'000'000, 15}};
  Brainrot_BaseSlot& slot = *neighbour->m_owningSlots[0];
  // The neighbour may have got a creature when the game started, so one is put there only if the
  // slot is empty.
  if (slot.isEmpty) slot.PlaceBrainrot(Spawn(8));
  auto& stealing = slot.Get<BrainrotSlotInteract>();
  for (const auto& [profit, ads] : cases) {
    slot.Creature()->Profit = profit;
    EXPECT_EQ(stealing.GetRequiredAds(), ads) << profit;
  }
  // With two to watch, the first advertisement changes nothing yet and the second brings the
  // creature into the player's toolbar.
  stealing.m_requiredAds = 2;
  stealing.OnStealAdWatched();
  EXPECT_FALSE(slot.isEmpty);
  stealing.OnStealAdWatched();
  EXPECT_TRUE(slot.isEmpty);
  EXPECT_EQ(player->m_currentHoldingBrainrots.size(), 1u);
  EXPECT_FALSE(stealing.m_interact->Enabled());
}

TEST_F(Creatures, StayWhereTheyAreWhenTheGameWasLeftMeanwhile) {
  class SlowAds : public WatchedAds {
   public:
    // The reward is kept and not called, so the test decides when an advertisement ends and what
    // happens before that.
    Action reward;
    void ShowRewarded(where, const std::string&, Action onReward, Action) override { reward = std::move(onReward); }
  };
  Add<AdsManager>("Ads");
  auto& ads = Add<SlowAds>("Network");
  AdsManager::Instance->adapter = ads;
  BrainrotInteract& creature = Spawn(3);
  creature.m_interact->m_hasAds = true;
  // False means only that he has to watch first. When the reward comes, the bot has the creature,
  // and it must stay there.
  EXPECT_FALSE(creature.TryTake(0));
  EXPECT_TRUE(creature.TryTake(1));  // a bot is quicker
  ads.reward();
  EXPECT_TRUE(bot->m_stackedCarrierGear->Holds(creature));

  Brainrot_BaseSlot& slot = *neighbour->m_owningSlots[0];
  if (slot.isEmpty) slot.PlaceBrainrot(Spawn(8));
  slot.Get<BrainrotSlotInteract>().WatchStealAd();
  // Copied, because the object that keeps it goes away with the scene that Start replaces.
  const auto reward = ads.reward;
  Start();
  // The slot and the base that this reward was meant for are gone, so it has to end without
  // touching them or giving anything to the new player.
  reward();
  EXPECT_TRUE(player->m_currentHoldingBrainrots.empty());
}

TEST_F(Creatures, StepOntoPlatesThatTakeThemByThemselves) {
  Brainrot_PlayerPlate& plate = Plate(3);
  plate.autoAssign = true;
  plate.Init();
  // Leaves the plate's range and enters it again without moving the player, then tells whether the
  // slot is filled.
  const auto come = [&](float afterSeconds) {
    plate.m_interact->OnExitRange();
    scene.Run(afterSeconds);
    plate.m_interact->OnEnterRange();
    return !Slot(3).isEmpty;
  };
  Give(9);
  EXPECT_TRUE(come(0));
  plate.PlaceOrTake();
  // Without a pause the plate would take back at once what he has just picked up. After 1 s it
  // still waits, and 2.2 s later it takes the creature.
  EXPECT_FALSE(come(1));  // he has just taken it
  EXPECT_TRUE(come(2.2f));
}

TEST_F(Creatures, ChangeInTheRainAndStayChanged) {
  MutationZone* rain = nullptr;
  {
    const Building building;
    rain = &Add<MutationZone>("Rain");
    rain->Controller = creatures;
    rain->m_mutationList = Mutation_DataPoolSO({{Brainrot_Mutation::Galaxy, 1'000'000}});
    // The only place for the rain is the player himself, so he stands in it from the start.
    rain->m_spawnLocations = {player->transform()};
    rain->m_collider = rain->With<BoxCollider>();
    rain->m_collider->SetSize(Vec3(6));
    rain->m_collider->SetTrigger();
  }
  const PlinthBaseBrainrot& worn = *Give(8).m_brainrot;
  rain->Start(rain->CycleRoutine());
  scene.Run(5.5f);
  EXPECT_EQ(worn.Mutation->MutationEnum, Brainrot_Mutation::Default);
  scene.Run(1);
  EXPECT_EQ(worn.Mutation->MutationEnum, Brainrot_Mutation::Galaxy);
  // Copied before Start, after which the creature held by reference above must not be read any
  // more.
  const Owned before = PlayersCreatures();
  Start();
  EXPECT_EQ(PlayersCreatures(), before);
}

// Who has come with empty hands waits for nothing.
TEST_F(Creatures, AreFetchedByWhoStandsInTheRainWithoutOne) {
  MutationZone& rain = AddMutationRain(*creatures, Add<G67_NotifyManager>("Notices"), {{0, 0, -20}});
  // His hands are empty and his only creature stands on a slot, so the pointer has something to
  // send him back for.
  Slot(3).PlaceBrainrot(Spawn());
  rain.Start(rain.CycleRoutine());
  scene.Run(5);
  const auto leadsTo = [] { return TutorialHandPointer::Instance->m_line->m_end.Get(); };
  EXPECT_EQ(leadsTo(), &rain.transform());
  scene.Run(3);
  player->Get<CharacterMotor>().SetPosition({0, 0, -20});
  scene.Run(0.2f);
  // He is in the rain with nothing to change, so the line now leads to the plate. It has to stay
  // there when he arrives, and turn back to the rain only once he has the creature.
  EXPECT_EQ(leadsTo(), Slot(3).Plate.Get());
  player->Get<CharacterMotor>().SetPosition(Slot(3).Plate->Position());
  scene.Run(0.2f);
  EXPECT_EQ(leadsTo(), Slot(3).Plate.Get());
  Plate(3).PlaceOrTake();
  scene.Run(0.2f);
  EXPECT_EQ(leadsTo(), &rain.transform());
}

// --- What is kept ---

// Whoever ends the program after any press finds what he had, neither less nor more.
TEST_F(Creatures, AreNeitherDoubledNorLostByAStop) {
  money->m_totalMoney = 1e9;
  for (int press = 0; press < 300; ++press) {
    // The upper bound is not included: ten slots, eight kinds of press and 56 creatures.
    const int slot = Random::Below(0, 10);
    switch (Random::Below(0, 8)) {
      case 0: Spawn(Random::Below(0, 56), creatures->PickMutation().MutationEnum, 1).TryTake(0); break;
      case 1: player->DeliverCarried(); break;
      case 2:
      case 3: Plate(slot).PlaceOrTake(); break;
      case 4: Plate(slot).Upgrade(); break;
      case 5:
        // Selling is kept rare, so that he does not run out of creatures to lose or to double.
        if (Random::Chance(0.3f)) Plate(slot).Sell();
        break;
      case 6: player->UnequipCarrierIfEquipped(); break;
      case 7: neighbour->m_owningSlots[static_cast<std::size_t>(slot)]->TakeBrainrot(0); break;
    }
    // Up to two frames pass, so a press often comes while the one before is still being carried
    // out.
    scene.Frames(Random::Below(0, 3));
    // The game is started again after press 0, 7, 14 and so on, 43 times in all.
    if (press % 7) continue;
    const Owned before = PlayersCreatures();
    Start();
    // The new game has a new money controller, and without coins the upgrades would stop.
    money->m_totalMoney = 1e9;
    ASSERT_EQ(PlayersCreatures(), before) << "after press " << press;
  }
  // Comparing nothing with nothing would pass as well, so there has to be something left at the
  // end.
  EXPECT_FALSE(PlayersCreatures().empty());
}

TEST_F(Creatures, SurviveADamagedSave) {
  // A kind that does not exist leaves the slot empty. A known kind with an odd mutation and level
  // is kept and falls back to the default mutation.
  GamePrefs::SetBaseSlotRecord(0, {.id = 5000, .level = 3});
  GamePrefs::SetBaseSlotRecord(1, {.id = 3, .mutation = static_cast<Brainrot_Mutation>(99), .level = -4});
  // The saved count must not decide how many are loaded. Only record 1 holds a creature here, so
  // one comes back and the count is put right to 1.
  GamePrefs::SetHeldBrainrotCount(1'000'000'000);
  GamePrefs::SetHeldBrainrotRecord(1, {.id = 4});
  Start();
  EXPECT_TRUE(Slot(0).isEmpty);
  ASSERT_FALSE(Slot(1).isEmpty);
  EXPECT_EQ(Slot(1).Creature()->Mutation->MutationEnum, Brainrot_Mutation::Default);
  ASSERT_EQ(player->m_currentHoldingBrainrots.size(), 1u);
  EXPECT_EQ(GamePrefs::GetHeldBrainrotCount(), 1);
}

}  // namespace
