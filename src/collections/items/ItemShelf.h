#pragma once

#include "collections/items/OwnedItems.h"
#include "gameplay/using/AdUnlockTracker.h"

// Things to wear: what the player gets is his for good, and he puts it on at once.
class ItemShelf : public AdUnlockTracker {
 public:
  OwnedItems m_items;

 protected:
  void OnUnlocked(int item, AdUnlockListener* by) override;
};
