#pragma once

#include "engine/data/Asset.h"
#include "ui/CollectibleRarity_SO.h"
#include "ui/lessons/TutorialCondition.h"

// A tool of which there are ever stronger ones: a pickaxe, a barbell. Its place in the list is its id, which saved
// games know.
struct Lucky_PickaxeData {
  std::string pickaxeName;
  std::string model;
  CollectibleRarityEnum rarity = CollectibleRarityEnum::COMMON;
  double price = 0;
  int dmg = 1;
  std::string effect;  // particles around it; none: ""
  bool forAd = false;  // an advertisement pays for it, too, where the game's shop goes by this
};
struct Lucky_PickaxeData_SO {
  std::vector<Lucky_PickaxeData> pickaxeData;
};

struct Lucky_PickaxeRecord {
  bool unlocked = false;
  const Lucky_PickaxeData* data = nullptr;
};

// Knows which of them the player owns in the current mini-game, and keeps it. A mode calls Init when it starts, then
// Load. The first one counts as used, not as bought, so it isn't owned until somebody buys it.
class Lucky_PickaxeDataController {
 public:
  static void Init();
  static void Load(const Asset<Lucky_PickaxeData_SO>& pickaxes);
  static const Lucky_PickaxeRecord* GetPickaxe(int id);  // none for an id that the list doesn't have
  static void Unlock(int id);
};

// The first one has been bought.
class FirstPickaxeCondition : public TutorialCondition {
 public:
  bool IsMet() override {
    const auto* first = Lucky_PickaxeDataController::GetPickaxe(0);
    return first && first->unlocked;
  }
};
