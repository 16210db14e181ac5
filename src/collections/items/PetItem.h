#pragma once

#include "collections/items/ShopItem.h"
#include "engine/data/Asset.h"

#include <vector>

// A pet. Its file says how strong and how rare it is; what it costs follows from that, unless the file says so.
struct PetItem : ShopItem {
  double m_baseMultiplier = 0;  // is added to what its owner earns: 0.1 is 10 % more
  int m_rarityIndex = 0;        // see SO_Rarity
  int m_gemPrice = 0;           // where a map sells it
  int m_cupPrice = 0;

  void Fields(const auto& visit) {
    ForEachField<ShopItem>(*this, visit);
    visit("multiplier", m_baseMultiplier);
    visit("rarity", m_rarityIndex);
    visit("gemPrice", m_gemPrice);
    visit("cupPrice", m_cupPrice);
  }
  void Loaded();
};
using SO_PetItemDataV2 = std::vector<PetItem>;

inline const Asset<SO_PetItemDataV2> kPets("pets");  // five for each egg, then those that hatch from none
