#pragma once

#include "collections/items/OwnedItems.h"
#include "collections/items/TrailItem.h"
#include "engine/data/Asset.h"

using SO_TrailItemShopData = std::vector<TrailItem>;

inline const Asset<SO_TrailItemShopData> kTrails("trails");

// The trails of a shop: which the player has in the current mini-game, and which he draws behind himself.
class TrailController {
 public:
  Asset<SO_TrailItemShopData> m_trailData = kTrails;
  int m_id = 0;             // of the shop: each has its own
  bool UnlockFirst = true;  // the first one is a gift
  Event<int> OnTrailUnlocked;

  void Load();
  bool IsTrailUnlocked(int trail) const { return m_items.Has(trail); }
  std::vector<int> LockedItems() const;
  int FirstLocked() const;    // -1: he has all
  int SelectedIndex() const;  // -1: none
  void Select(int trail) { m_items.Select(trail); }
  void Unlock(int trail);  // and selects it
  const TrailItem& At(int trail) const { return m_trailData->at(static_cast<std::size_t>(trail)); }

 private:
  OwnedItems m_items;
};
