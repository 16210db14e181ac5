#pragma once

#include "collections/items/ShopItem.h"
#include "engine/interface/Text.h"

// Writes an item's name as it deserves: the more it costs, the more colourful; the best names move.
inline void ShowItemName(Text& text, const ShopItem& item, bool moves) {
  constexpr Colour kColours[] = {Colours::White, Colours::White, Colours::Gold, Colours::Cyan};
  if (moves) return text.Format("<rainbow><wave>{0}</wave></rainbow>", item.m_itemName);
  text.SetColour(kColours[std::clamp(item.m_itemAdAmount, 0, 3)]);
  text.SetText(item.m_itemName);
}

inline bool IsPrecious(const ShopItem& item) { return item.m_itemPrice > 100000 || item.m_itemAdAmount > 3; }
