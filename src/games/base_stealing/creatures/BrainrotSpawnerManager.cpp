/*
 * Decides what the belt brings next and keeps a list of the creatures that came from it. DrawId
 * chooses a kind by rarity, and Send takes it from the pool, gives it a mutation and starts its
 * ride. Timers only set flags or fill the queue; SendOther turns a flag into a block on the belt.
 * m_spawnCount drives both the fixed rarities and the fixed mutations, so changing when it grows
 * shifts both.
 */
#include "games/base_stealing/creatures/BrainrotSpawnerManager.h"

#include "engine/maths/Random.h"
#include "games/base_stealing/Pilferix_DataManager.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/creatures/Pilferix_BrainrotPool.h"

namespace {

// DrawId and ForceNext both leave out this number.
constexpr int kNeverRides = 12;

// Every so many creatures, the first that fits.
constexpr struct {
  // The first row that divides the count wins, so creature 91, a multiple of 7 and 13, becomes
  // Gold and not Diamond.
  int every;
  Brainrot_Mutation mutation;
} kMutations[] = {{7, Brainrot_Mutation::Gold}, {13, Brainrot_Mutation::Diamond}, {19, Brainrot_Mutation::RainBow}};

Brainrot_Mutation MutationOfFirst(int place) {
  // Luck stops growing at a ServerLucky of 10. At 5 it adds 0.1, so Gold needs a share above 0.75
  // and Diamond one above 0.85. A place divisible by both 5 and 7, such as 0 or 35, can't be
  // Diamond, because Gold is tested first with the lower limit.
  const float luck = std::min(0.2f, 0.02f * static_cast<float>(Pilferix_DataManager::ServerLucky));
  const float roll = Random::Share() + luck;
  if (place % 5 == 0 && roll > 0.85f) return Brainrot_Mutation::Gold;
  if (place % 7 == 0 && roll > 0.95f) return Brainrot_Mutation::Diamond;
  return Brainrot_Mutation::Default;
}

}  // namespace

Brainrot_Rarity BrainrotSpawnerManager::RarityOf(float roll, int sent) {
  constexpr std::array kUpTo{50, 66, 74, 82, 90, 96};  // of a hundred; the rest is Secret
  // The test for zero keeps the very first draw random. At 150 both rules fit and Divine wins.
  if (sent && sent % 50 == 0) return Brainrot_Rarity::Divine;
  if (sent && sent % 75 == 0) return Brainrot_Rarity::Secret;
  const float luck = std::min(10.0f, static_cast<float>(Pilferix_DataManager::ServerLucky - 1));
  // The index of the first limit above the sum is the rarity, so kUpTo must follow the order of
  // the enum. A roll of 70 without luck stops at 74, index 2, Elite; with 10 luck it stops at 82,
  // Legendary. If no limit fits, the index is 6, Secret.
  const auto found = std::ranges::find_if(kUpTo, [&](int limit) { return roll + luck < static_cast<float>(limit); });
  return static_cast<Brainrot_Rarity>(found - kUpTo.begin());
}

Brainrot_Mutation BrainrotSpawnerManager::MutationOf(int sent) {
  // Zero would count as a multiple of 7 and give Gold; Send raises the count first, so numbering
  // starts at 1.
  const auto found = std::ranges::find_if(kMutations, [sent](const auto& row) { return sent % row.every == 0; });
  return found == std::end(kMutations) ? Brainrot_Mutation::Default : found->mutation;
}

void BrainrotSpawnerManager::Wake() {
  Instance = *this;
  m_firstReach = 0.8f;
  Every(120, &BrainrotSpawnerManager::SpawnerGoldLuckyBlock, 60);
  Every(90, &BrainrotSpawnerManager::SpawnerWeatherBlock, 45);
}

void BrainrotSpawnerManager::Begin() {
  GoodsBelt::Begin();
  Start(CountDown(180, textLegendary, Brainrot_Rarity::Legendary));
  Start(CountDown(420, textAncient, Brainrot_Rarity::Ancient));
}

int BrainrotSpawnerManager::DrawId() {
  constexpr int kTries = 10;
  // The count here is that of creatures already sent: after 50 the next draw is Divine, while Send
  // then uses 51 for its mutation.
  const Brainrot_Rarity rarity = RarityOf(Random::Between(0.0f, 100.0f), m_spawnCount);
  const SO_BrainrotData::Range& range = Pilferix_DataManager::Instance->brainrotData.Of(rarity);
  for (int i = 0; i < kTries; ++i)
    if (const int id = Random::Below(range.first, range.end); id != kNeverRides) return id;
  return range.first;
}

void BrainrotSpawnerManager::Send(int id, Vec3 from, int place) {
  BaseBrainrot& creature = Pilferix_BrainrotPool::Instance->GetBrainrot(id);
  // A place of zero or more takes the random mutation and leaves m_spawnCount alone, so such
  // creatures don't move the fixed rows.
  creature.Init(place >= 0 ? MutationOfFirst(place) : MutationOf(++m_spawnCount));
  AddToConveyor(creature);
  creature.MoveAlongConveyor(endPos->Position(), from);
}

bool BrainrotSpawnerManager::SendOther() {
  ConveyorBlock* block = nullptr;
  // One block goes out per call. If both flags are set, the weather flag stays for a later call. A
  // flag is used up even when its block is missing, and then false is returned.
  if (std::exchange(spawnGoldBlock, false))
    block = luckyBlock.Get();
  else if (std::exchange(spawnWeatherBlock, false))
    block = weatherLucky.Get();
  if (!block) return false;
  block->object().SetParent(brainrotContainer.Get());
  block->Prepare();
  block->object().SetActive(true);
  block->MoveAlong(endPos->Position(), startPos->Position());
  return true;
}

void BrainrotSpawnerManager::AddToConveyor(BaseBrainrot& brainrot) {
  // A creature added twice is listed once, so one removal is enough.
  if (std::ranges::find(m_spawned, &brainrot) == m_spawned.end()) m_spawned.emplace_back(brainrot);
  brainrot.object().SetParent(brainrotContainer.Get());
  brainrot.object().SetActive(true);
}
void BrainrotSpawnerManager::RemoveFromConveyor(BaseBrainrot& brainrot) { std::erase(m_spawned, &brainrot); }

BaseBrainrot* BrainrotSpawnerManager::FindNearest(const std::function<bool(const BaseBrainrot&)>& suits) const {
  const Vec3 here = Pilferix::Player::Instance->Position();
  BaseBrainrot* nearest = nullptr;
  for (const auto& creature : m_spawned)
    if (creature->IsInState(Brainrot_State::MovingInConveyor) && suits(*creature) &&
        (!nearest || Distance(creature->Position(), here) < Distance(nearest->Position(), here)))
      nearest = creature.Get();
  return nearest;
}

BaseBrainrot* BrainrotSpawnerManager::NearestAffordable() const {
  return FindNearest([](const auto& creature) { return creature.CurrentPrice() <= Pilferix_DataManager::GetMoney(); });
}

void BrainrotSpawnerManager::ForceNext(Brainrot_Rarity rarity) {
  const SO_BrainrotData::Range& range = Pilferix_DataManager::Instance->brainrotData.Of(rarity);
  // A number already waiting at the front is replaced, not pushed back. The loop needs a range
  // that holds some number besides kNeverRides.
  if (m_queue.empty()) m_queue.emplace_back();
  do m_queue.front() = Random::Below(range.first, range.end);
  while (m_queue.front() == kNeverRides);
}

Routine BrainrotSpawnerManager::CountDown(int seconds, Ref<Text> sign, Brainrot_Rarity rarity) {
  while (true) {
    // For 180 seconds the sign runs from 03:00 to 00:01, then the rarity is queued and the count
    // starts again. It keeps time without a sign as well.
    for (int left = seconds; left > 0; --left) {
      if (sign) sign->Format("{:02}:{:02}", left / 60, left % 60);
      co_await Seconds(1);
    }
    ForceNext(rarity);
  }
}
