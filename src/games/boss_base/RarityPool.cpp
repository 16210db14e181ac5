/*
 * Draws a rarity by laying the weights end to end, seldom ones first, and seeing in which of them
 * the roll falls once luck has stretched it.
 */
#include "games/boss_base/RarityPool.h"

#include "engine/maths/Random.h"

RarityPool::RarityPool(std::vector<RarityChance> chances) : m_rarityChances(std::move(chances)) {
  std::ranges::stable_sort(m_rarityChances, {}, &RarityChance::weight);
  for (const RarityChance& chance : m_rarityChances) m_totalWeight += chance.weight;
}

CollectibleRarityEnum RarityPool::Pick(float luck) const { return At(Random::Below(0, m_totalWeight), luck); }

CollectibleRarityEnum RarityPool::At(int roll, float luck) const {
  const int lucky = ToInt(std::floor(static_cast<float>(roll) * luck));
  int sum = 0;
  for (const RarityChance& chance : m_rarityChances)
    if ((sum += chance.weight) > lucky) return chance.rarity;
  // Luck can carry a roll past the end: weights 1 and 9, roll 6, luck 2 give 12.
  return m_rarityChances.empty() ? CollectibleRarityEnum::COMMON : m_rarityChances.back().rarity;
}
