#pragma once

#include "engine/data/Asset.h"
#include "engine/interface/Sprite.h"

#include <string>
#include <vector>

enum class ItemType { HandItem, Buff, Key };

// A thing that the player can have in a game with a bag. Its behaviour is a template of the scene with the same name.
struct ItemInfo {
  std::string itemName;
  std::string describe;
  Sprite icon;
  bool canRoll = false;  // may come for an advertisement
  ItemType itemType = ItemType::HandItem;
};

struct ItemDatabase {
  std::vector<ItemInfo> items;

  const ItemInfo* FindItem(const std::string& name) const;  // the first with this name; none is told to the log
};
