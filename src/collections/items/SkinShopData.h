#pragma once

#include "collections/items/ShopItem.h"
#include "engine/data/Asset.h"

#include <vector>

// A look for the player. Its model is like the hero: whatever he does and carries goes on.
struct SkinShopData : ShopItem {
  bool m_wingAvailable = false;  // it has a back of its own, on which wings are not shown

  void Fields(const auto& visit) {
    ForEachField<ShopItem>(*this, visit);
    visit("ownBack", m_wingAvailable);
  }
};
using SO_ShopData = std::vector<SkinShopData>;

// Those of the home screen, worn in every game that has none of its own.
inline const Asset<SO_ShopData> kSkins("skins");
