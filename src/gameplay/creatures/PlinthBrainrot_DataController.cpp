/*
 * Loads the player's stored progress, furnishes the bots' bases by chance, makes creatures and
 * writes them back as records. Wake reads the stored counts and adds up the mutation weights,
 * which the later rolls depend on. The creatures made here come from SpawnBrainrot, which takes
 * one from the pool and sets its kind, then its mutation, then its event. RecordOf turns a
 * creature into what GamePrefs stores, and RestorePlayerBase goes the opposite way.
 */
#include "gameplay/creatures/PlinthBrainrot_DataController.h"

#include "core/GameConstants.h"
#include "core/GlobalGameSettings.h"
#include "core/saves/GamePrefs.h"
#include "engine/maths/Random.h"
#include "gameplay/creatures/BrainrotInteractUsers.h"
#include "gameplay/creatures/BrainrotVisual.h"
#include "gameplay/creatures/Brainrot_PlayerPlate.h"
#include "gameplay/creatures/Brainrot_Pool.h"
#include "gameplay/gear/GearDataManager.h"
#include "ui/GameUtils.h"

namespace {

constexpr int kLeastRoll = 1;
constexpr int kBotSlots = 10;
constexpr int kPickedFrom = 20;  // a bot's creatures stand on the first slots

// A creature without a mutation is stored as Default. CurDataEvent is read unchecked, which is why
// it starts as None and Forget puts None back instead of null.
BrainrotRecord RecordOf(const PlinthBaseBrainrot& creature) {
  return {.id = creature.BrainrotId,
          .mutation = creature.Mutation ? creature.Mutation->MutationEnum : Brainrot_Mutation::Default,
          .level = creature.Level,
          .eventType = creature.CurDataEvent->eventAdminType};
}

// Walks down the list, taking each weight off the roll until the rest fits. With weights 70, 20
// and 10, a roll of 85 leaves 15 after the first entry and so picks the second. A roll beyond the
// sum falls back to the first entry, so the list must not be empty.
const Mutation_DataSO& Roll(int roll, const Mutation_DataPoolSO& pool) {
  for (const MutationAndChance& entry : pool.DataList) {
    if (roll <= entry.m_weight) return *entry.MutationSO;
    roll -= entry.m_weight;
  }
  return *pool.DataList.front().MutationSO;
}

}  // namespace

void PlinthBrainrot_DataController::Wake() {
  Instance = *this;
  GlobalGameSettings::LoadBestRecord();
  HighestFloor = GamePrefs::GetBaseHighestFloor();
  SlotCount = GamePrefs::GetBaseSlotCount();
  // A negative count means that none has been stored yet. The default is saved before the player's
  // base reads SlotCount on the next line.
  if (SlotCount < 0) SaveSlotCount(m_defaultSlots);
  if (m_playerBase) m_playerBase->m_currentSlots = SlotCount;
  Brainrot_PlayerPlate::m_pitch = 1;
  m_totalMutationWeight = MutationPoolSO.GetTotalWeight();
  InitGearData();
  NameBots();
}

void PlinthBrainrot_DataController::InitGearData() {
  if (!m_gearDataController) return;  // the toolbar may have read them already
  GearDataManager::Init();
  m_gearDataController->Reload();
}

void PlinthBrainrot_DataController::NameBots() {
  const auto names = static_cast<int>(GameConstants::BotNames.size());
  // Distinct picks keep two bots from sharing a name. If there are more bots than names, the last
  // ones keep the text they have.
  const std::vector<int> picks = Random::Distinct(std::min(static_cast<int>(m_botBases.size()), names), names);
  for (std::size_t i = 0; i < picks.size(); ++i)
    if (m_botBases[i]) m_botBases[i]->SetText(GameConstants::BotNames[static_cast<std::size_t>(picks[i])]);
}

// --- The start of a game ---

void PlinthBrainrot_DataController::BuildMutationTable() {
  // The effects are registered before SetupBases spawns the first creatures, which ask the pool
  // for them.
  Brainrot_Pool& pool = *Brainrot_Pool::Instance;
  pool.RegisterBrainrotParticles(*BrainrotDataSO);
  for (const MutationAndChance& entry : MutationPoolSO.DataList) pool.RegisterMutationEffect(*entry.MutationSO);
}

void PlinthBrainrot_DataController::SetupBases() {
  // Two of the bots have got farther than the rest.
  const auto bots = static_cast<int>(m_allBases.size());
  const std::vector<int> rich = Random::Distinct(std::min(2, bots), bots);
  for (int i = 0; i < bots; ++i) {
    Brainrot_BaseManager& base = *m_allBases[static_cast<std::size_t>(i)];
    const bool isRich = std::ranges::find(rich, i) != rich.end();
    // The range starts far below zero on purpose: every roll up to 10 ends as 10, so more than
    // half of the ordinary bots have just the least number of slots.
    base.m_currentSlots = isRich ? Random::Between(12, 19) : std::max(kBotSlots, Random::Between(-15, 29));
  }
  for (const auto& base : m_allBases) {
    base->Init();
    // Multipliers go in steps of a half, from 1 up to 7 at most.
    base->SetProfitMultiplier(0.5f * static_cast<float>(Random::Between(2, 14)));
  }
  if (m_playerBase) {
    m_playerBase->Init();
    RestorePlayerBase();
  }
  FillBotBases();
}

void PlinthBrainrot_DataController::RestorePlayerBase() {
  for (Brainrot_PlayerPlate* plate : m_playerBase->object().FindAllBelow<Brainrot_PlayerPlate>(Search::All))
    plate->m_cash = m_cashMoney;
  // A record whose id belongs to no kind gives null, and its place stays empty. A negative stored
  // level counts as 0.
  const auto spawn = [this](const BrainrotRecord& record) -> BrainrotInteract* {
    const TsunamiBrainrot_Data* kind = BrainrotDataSO->Find(record.id);
    return kind ? &SpawnBrainrot(*kind, record.mutation, std::max(record.level, 0), record.eventType) : nullptr;
  };
  for (std::size_t i = 0; i < m_playerBase->m_owningSlots.size(); ++i) {
    const auto id = static_cast<int>(i);
    if (BrainrotInteract* creature = spawn(GamePrefs::GetBaseSlotRecord(id)))
      m_playerBase->m_owningSlots[i]->Init(id, creature);
  }

  BrainrotCarrier* player = BrainrotInteractUsers::Player();
  if (!player) return;
  // The toolbar may hold fewer than were stored, and those beyond its limit are not brought back.
  const int held = std::min(GamePrefs::GetHeldBrainrotCount(), player->MaxBrainrotOnToolbar);
  BrainrotInteract* last = nullptr;
  for (int i = 0; i < held; ++i) {
    BrainrotInteract* creature = spawn(GamePrefs::GetHeldBrainrotRecord(i));
    if (creature) player->AddToToolbar(*(last = creature));
  }
  if (!last) return;
  player->Wear(*last);
  // Saving inside the loop would overwrite the count and records still to be read. Doing it now
  // also closes the gaps left by records that gave no creature.
  SaveHeldBrainrots();  // not before all are back
}

void PlinthBrainrot_DataController::FillBotBases() {
  std::vector<int> living;
  // All tiers go into one list, so a creature's chance depends on how often its id is listed and
  // not on the weight of its tier.
  for (const auto& tier : BrainrotDataSO->m_rarityWeights)
    living.insert(living.end(), tier.RarityWeight.m_ids.begin(), tier.RarityWeight.m_ids.end());
  if (living.empty()) return;
  for (const auto& base : m_allBases) {
    const int count = base->m_currentSlots > kBotSlots ? Random::Between(6, 14) : Random::Between(0, 9);
    for (const int slot : Random::Distinct(std::min(count, kPickedFrom), kPickedFrom)) {
      // Slots are drawn from the first 20 even if the base has fewer, and those it lacks are
      // dropped. A base with 10 slots and a count of 8 therefore gets about 4 creatures.
      if (slot >= base->m_currentSlots) continue;
      const TsunamiBrainrot_Data& kind = *BrainrotDataSO->Find(*Random::Pick(living));
      BrainrotInteract& creature = SpawnBrainrot(kind, PickMutation().MutationEnum);
      base->m_owningSlots[static_cast<std::size_t>(slot)]->Init(slot, &creature);
    }
  }
}

// --- New creatures ---

BrainrotInteract& PlinthBrainrot_DataController::SpawnBrainrot(const TsunamiBrainrot_Data& data,
                                                               Brainrot_Mutation mutation, int level,
                                                               Brainrot_EventAdminType eventType) {
  BrainrotVisual& visual = Brainrot_Pool::Instance->Get();
  visual.ApplyData(data, level);
  PlinthBaseBrainrot& creature = *visual.m_brainrot;
  creature.m_interactComponent->SetInteractable(false);
  // The kind has to be set by now, since SetMutation reads Data->BasePrice.
  ApplyMutation(creature, Mutation_DataSO::Of(mutation));
  creature.SetTimerVisible(false);
  creature.SetEventAdminType(eventType);
  return *creature.m_interactComponent;
}

BrainrotInteract* PlinthBrainrot_DataController::SpawnRandomOfRarity(CollectibleRarityEnum rarity) {
  return SpawnRandomOfRarityWithMutation(rarity, Mutation_DataSO::Of(Brainrot_Mutation::Default));
}

BrainrotInteract* PlinthBrainrot_DataController::SpawnRandomOfRarityWithMutation(CollectibleRarityEnum rarity,
                                                                                 const Mutation_DataSO& mutation) {
  const TsunamiBrainrot_Data* data = PickRandomData(rarity);
  // These start at level 1, while SpawnBrainrot alone starts at 0.
  return data ? &SpawnBrainrot(*data, mutation.MutationEnum, 1) : nullptr;
}

const TsunamiBrainrot_Data* PlinthBrainrot_DataController::PickRandomData(CollectibleRarityEnum rarity) const {
  const CollectibleRarity_SO* found = nullptr;
  return PickRandomDataWithRarity(rarity, found);
}

const TsunamiBrainrot_Data* PlinthBrainrot_DataController::PickRandomDataWithRarity(
    CollectibleRarityEnum rarity, const CollectibleRarity_SO*& found) const {
  const auto& tiers = BrainrotDataSO->m_rarityWeights;
  const auto tier =
      std::ranges::find(tiers, rarity, [](const auto& entry) { return entry.RarityWeight.m_rarity->m_enum; });
  // The rarity is reported as soon as its tier exists, even if no kind can be picked from it.
  // Callers have to check the returned data and not just found.
  found = tier == tiers.end() ? nullptr : tier->RarityWeight.m_rarity;
  const int* id = found ? Random::Pick(tier->RarityWeight.m_ids) : nullptr;
  return id ? BrainrotDataSO->Find(*id) : nullptr;
}

// --- Mutations ---

const Mutation_DataSO& PlinthBrainrot_DataController::PickMutation() {
  // Starting at 1 gives each entry as many rolls as its weight, and an entry of weight 0 none.
  return Roll(Random::Between(kLeastRoll, m_totalMutationWeight), MutationPoolSO);
}

const Mutation_DataSO& PlinthBrainrot_DataController::PickWeightedMutation(int totalWeight,
                                                                           const Mutation_DataPoolSO& pool) {
  // The weight has to be the sum for this very pool: a larger one sends the surplus rolls to the
  // first entry, a smaller one cuts off the end of the list.
  return Roll(Random::Between(0, totalWeight), pool);
}

void PlinthBrainrot_DataController::SetMutationPool(const Mutation_DataPoolSO& pool) {
  MutationPoolSO = pool;
  // Pool and sum change together, because PickMutation draws its roll from the one and walks
  // through the other.
  m_totalMutationWeight = pool.GetTotalWeight();
}

void PlinthBrainrot_DataController::ApplyMutation(PlinthBaseBrainrot& creature, const Mutation_DataSO& mutation) {
  if (creature.Mutation == &mutation) return;
  creature.SetMutation(mutation);
  creature.m_meshComponent->SetFinish(mutation.finish);
}

// --- What is kept ---

void PlinthBrainrot_DataController::UnlockNextSlot() {
  // The base can't grow beyond the slots it really has. SaveSlotCount has already raised SlotCount
  // when the base is told, and the highest floor is written just when it grows.
  if (SlotCount >= static_cast<int>(m_playerBase->m_owningSlots.size())) return;
  SaveSlotCount(SlotCount + 1);
  m_playerBase->SetSlotCount(SlotCount);
  if (HighestFloor < m_playerBase->m_currentFloor) SaveHighestFloor(m_playerBase->m_currentFloor);
}

void PlinthBrainrot_DataController::SaveSlotCount(int count) { GamePrefs::SetBaseSlotCount(SlotCount = count); }
void PlinthBrainrot_DataController::SaveHighestFloor(int floor) {
  GamePrefs::SetBaseHighestFloor(HighestFloor = floor);
}

void PlinthBrainrot_DataController::SaveSlot(const Brainrot_BaseSlot& slot) {
  const PlinthBaseBrainrot* creature = slot.Creature();
  // An empty slot is written as an empty record, which replaces the creature that stood there
  // before; otherwise it would be back at the next start.
  GamePrefs::SetBaseSlotRecord(slot.slotID, creature ? RecordOf(*creature) : BrainrotRecord{});
}

void PlinthBrainrot_DataController::SaveHeldBrainrots() {
  const BrainrotCarrier* player = BrainrotInteractUsers::Player();
  if (!player) return;
  const auto held = static_cast<int>(player->m_currentHoldingBrainrots.size());
  // Older records past this count are not cleared here. RestorePlayerBase reads no farther than
  // the count, so they stay unused.
  GamePrefs::SetHeldBrainrotCount(held);
  for (int i = 0; i < held; ++i) SaveHeldBrainrot(i);
}

void PlinthBrainrot_DataController::SaveHeldBrainrot(int index) {
  // There has to be a player, and the index has to be one of those he holds now; neither is
  // checked here.
  const auto& creature = BrainrotInteractUsers::Player()->m_currentHoldingBrainrots[static_cast<std::size_t>(index)];
  GamePrefs::SetHeldBrainrotRecord(index, RecordOf(*creature->m_brainrot));
}
