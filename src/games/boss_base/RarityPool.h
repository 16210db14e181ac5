#pragma once

#include "ui/CollectibleRarity_SO.h"

// How often something of this rarity comes, against the others of its pool.
struct RarityChance {
  CollectibleRarityEnum rarity = CollectibleRarityEnum::COMMON;
  int weight = 1;
};

// Draws how rare the next creature is.
class RarityPool {
 public:
  RarityPool() = default;
  explicit RarityPool(std::vector<RarityChance> chances);

  // Luck 1 keeps to the weights. Above 1 it favours what comes often anyway, below 1 what is seldom.
  CollectibleRarityEnum Pick(float luck = 1) const;
  CollectibleRarityEnum At(int roll, float luck) const;  // a roll from 0 to below the sum of all weights

 private:
  std::vector<RarityChance> m_rarityChances;  // the seldom ones first
  int m_totalWeight = 0;
};
