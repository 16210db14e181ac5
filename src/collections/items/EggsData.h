#pragma once

#include "collections/items/ShopItem.h"

#include <cstdint>
#include <vector>

struct EggInfo {
  std::string m_name;
  Sprite m_icon;  // its model, as of any item
  int64_t m_price = 0;
};

// The eggs of a map. Each holds five pets of the list, one after another.
struct EggsData {
  static constexpr int kPetsInAnEgg = 5;

  int m_currentEggStart = 0;  // the first pet of the first egg
  std::vector<EggInfo> m_eggs;

  int FirstPet(int egg) const { return m_currentEggStart + egg * kPetsInAnEgg; }
};
