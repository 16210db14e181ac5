#pragma once

#include "games/base_stealing/Pilferix_DataManager.h"
#include "games/base_stealing/Pilferix_UIController.h"
#include "games/base_stealing/creatures/BrainrotSpawnerManager.h"
#include "ui/UIController.h"

// What there is around buying and stealing. The scene asks for each part while it is built.
class YardExtras {
 public:
  // What the shop sells, and how houses can look.
  static void AddOffers(Pilferix_DataManager& data);
  // All popups but the bag and the name.
  static void AddPopups(UIController& popups, Pilferix_UIController& screens);
  // The player's bag, his glove and his looks; these bots ride something.
  static void AddPlayerThings(Object& player, const std::vector<Ref<Object>>& riders);
  // Weather machines over the belt, blocks on it, and all that stands at the ends of the yard.
  static void AddMachines(BrainrotSpawnerManager& belt, const Pilferix_UIController& screens);
  static void AddPlaces();
};
