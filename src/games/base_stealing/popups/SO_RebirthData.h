#pragma once

#include "engine/data/Asset.h"

#include <cstdint>
#include <vector>

namespace Pilferix {

// To give all up for a better start.
struct Rebirth {
  std::vector<int> brainRotRequired;  // must stand in the house
  std::vector<int> unlockShopItem;    // what the popup announces
  int64_t moneyRequired = 0;          // the player must have more
  float multiMoneyBonus = 0;          // of all income
  int startMoney = 0;                 // what is left
  int timeBaseLockBonus = 0;          // seconds
  int unlockSlot = 0;                 // the popup announces one if this is above 1
};

}  // namespace Pilferix

// assets/data/base_stealing_rebirths.json: the entry of the first rebirth is number 1.
struct SO_RebirthData {
  std::vector<Pilferix::Rebirth> rebirths;
};
