/*
 * Works out whatever advertisement, gem and cup prices are still 0 after loading.
 */
#include "collections/items/PetItem.h"

#include <cmath>

void PetItem::Loaded() {
  constexpr int kAds[] = {1, 1, 2, 3, 4};  // by rarity
  if (!m_itemAdAmount) m_itemAdAmount = kAds[m_rarityIndex];
  if (!m_gemPrice) m_gemPrice = static_cast<int>(std::lround(30 * std::pow(m_baseMultiplier, 0.7)));
  // A multiplier of 0.01 would round to 0 cups, so 1 is the least.
  if (!m_cupPrice) m_cupPrice = std::max(1, static_cast<int>(std::lround(10 * m_baseMultiplier)));
}
