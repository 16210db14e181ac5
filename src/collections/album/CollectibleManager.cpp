/*
 * Keeps which creatures have been found and draws new ones by rarity. The database is put together
 * once, on first use, and an id is a creature's position in its m_data. PickWeightedId only
 * chooses an id; Unlock is what records it and tells the others.
 */
#include "collections/album/CollectibleManager.h"

#include "collections/album/UnlockCollectiblePopup.h"
#include "core/UINotify.h"
#include "core/saves/MiniGamePrefs.h"
#include "core/sound/AudioManager.h"
#include "engine/maths/Random.h"
#include "gameplay/creatures/Brainrot_DataSO.h"

namespace {

constexpr int kMarks = 300;
constexpr int kCommonest = 8192;  // each rarity comes half as often as the one before

constexpr OwnedItems::Place kFound{
    [](int) { return MiniGamePrefs::GetFlagsFor("album", GamePrefs::CurrentMinigame, kMarks); },
    [](const std::string& flags, int) { MiniGamePrefs::SetTextFor("album", GamePrefs::CurrentMinigame, flags); }};

}  // namespace

const CollectibleDatas_SO& CollectibleDatas_SO::Creatures() {
  static const CollectibleDatas_SO all = [] {
    CollectibleDatas_SO data;
    for (const CollectibleRarity_SO& rarity : *kRarities) data.m_rarityWeights.push_back({.m_rarity = &rarity});
    for (const Creature& creature : Creature::All()) {
      RarityWeight& tier = data.m_rarityWeights[static_cast<std::size_t>(creature.tier)];
      tier.m_ids.push_back(static_cast<int>(data.m_data.size()));
      data.m_data.push_back({creature.name, "model/creatures/" + creature.model, tier.m_rarity});
    }
    // Not before this point, since creature.tier is an index into the full list above. An empty
    // tier must not get a weight, or a draw could land where there is no id to pick.
    std::erase_if(data.m_rarityWeights, [](const RarityWeight& tier) { return tier.m_ids.empty(); });
    int weight = kCommonest;
    // The tiers that remain get 8192, 4096, 2048 and so on, but never less than 1.
    for (RarityWeight& tier : data.m_rarityWeights) tier.m_weight = std::exchange(weight, std::max(1, weight / 2));
    return data;
  }();
  return all;
}

void CollectibleManager::Wake() {
  Instance = *this;
  m_found = OwnedItems(kFound);
}

void CollectibleManager::Unlock(int id) {
  if (IsUnlocked(id)) {
    if (UINotify::Instance) UINotify::Instance->ShowNotify("You have found this one already!");
    return;
  }
  // Recorded before the event is raised, so listeners that ask IsUnlocked get the new state, as
  // the album does when it selects the creature.
  m_found.Add(id);
  AudioManager::Play("pet-unlocked");
  if (UnlockCollectiblePopup::Instance) UnlockCollectiblePopup::Instance->ShowFor(id);
  OnBrainrotUnlocked.Raise(id);
}

int CollectibleManager::PickWeightedId(float luck) const {
  int total = 0;
  for (const RarityWeight& tier : m_collectibleData->m_rarityWeights) total += tier.m_weight;
  if (total <= 0) return -1;
  // Luck above 1 pushes the number towards the later, rarer tiers. With weights 8192 and 4096, a
  // draw of 5000 falls into the first; with a luck of 2 it becomes 10000, and the 1808 left after
  // the first tier falls into the second. The clamp keeps the number within the total, so the loop
  // finds a tier.
  int number = std::clamp(ToInt(static_cast<float>(Random::Between(1, total)) * luck), 1, total);
  for (const RarityWeight& tier : m_collectibleData->m_rarityWeights) {
    if (number <= tier.m_weight) return *Random::Pick(tier.m_ids);
    number -= tier.m_weight;
  }
  return -1;
}
