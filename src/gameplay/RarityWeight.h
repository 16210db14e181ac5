#pragma once

#include "ui/CollectibleRarity_SO.h"

#include <vector>

// The things of one rarity, and how often one of them comes.
struct RarityWeight {
  int m_weight = 1;
  const CollectibleRarity_SO* m_rarity = nullptr;
  std::vector<int> m_ids;
};
