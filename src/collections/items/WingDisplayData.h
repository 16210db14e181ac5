#pragma once

#include "collections/items/ShopItem.h"
#include "engine/data/Asset.h"

#include <vector>

// Wings for the player's back. With them he climbs faster.
struct WingDisplayData : ShopItem {
  float m_climbSpeed = 0;  // is added to that of the wearer
  int m_gemPrice = 0;      // where a map sells them

  void Fields(const auto& visit) {
    ForEachField<ShopItem>(*this, visit);
    visit("climbSpeed", m_climbSpeed);
    visit("gemPrice", m_gemPrice);
  }
};
using SO_WingShopData = std::vector<WingDisplayData>;

inline const Asset<SO_WingShopData> kWings("wings");  // the whole game has these
