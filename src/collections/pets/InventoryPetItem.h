#pragma once

#include "collections/items/PetItem.h"
#include "engine/interface/Text.h"

#include <compare>

// A kind of pet that the player has: three of one level make one of the next.
struct PetItemStruct {
  const PetItem* m_petItem = nullptr;
  int m_level = 0;
  auto operator<=>(const PetItemStruct&) const = default;
};

struct InventoryPetItem : DisplayItem {
  static constexpr int kHighestLevel = 2, kForTheNextLevel = 3;

  explicit InventoryPetItem(const PetItemStruct& key)
      : DisplayItem{key.m_petItem->m_displayIcon},
        m_key(key),
        m_currentMultiplier(key.m_petItem->m_baseMultiplier * (1 + 0.2 * key.m_level)) {}

  const PetItem& Pet() const { return *m_key.m_petItem; }
  bool CanCraft() const { return m_amount >= kForTheNextLevel && m_key.m_level < kHighestLevel; }

  PetItemStruct m_key;
  int m_amount = 0;
  double m_currentMultiplier;
};

// One of them.
struct OwnedPet {
  const InventoryPetItem* kind;
  bool worn = false;
  bool locked = false;  // can't be let go
};

// Writes "+15 %" for 0.15; as a number, for games that count so: "+1.5".
void ShowPetMultiplier(Text& text, double multiplier, bool percent = true);
