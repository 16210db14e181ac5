#pragma once

#include "characters/gear/GearTemplate.h"
#include "engine/data/Asset.h"
#include "engine/interface/Sprite.h"
#include "ui/CollectibleRarity_SO.h"

// A gear as the toolbar and the shop show it.
struct GearToolData {
  GearTemplate m_gearTemplate;
  Sprite m_icon;
  std::string m_name;
  std::string m_content;  // what it does, in a few words
  int m_adAmount = 1;     // advertisements that unlock it
  bool Unlocked = false;  // from the start
};

// A gear that a mode sells or hands out.
struct GearData_SO {
  std::string id;       // in the saved game: it never changes
  Sprite iconInteract;  // on the action button while it is worn
  std::optional<CollectibleRarityEnum> rarity;
  double price = 0;
  GearToolData gearsData;
};

// All gears of a mode: assets/data/gears_NAME.json.
struct GearDataManager_SO {
  std::vector<GearData_SO> gearsData;
};

// A gear of the current mode, and whether the player has it.
struct GearEntry {
  bool IsUnlocked = false;
  const GearData_SO* Data = nullptr;  // lives as long as the program
};
