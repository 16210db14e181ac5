#pragma once

#include "engine/data/Asset.h"
#include "games/boss_base/RarityPool.h"

// A house of the street, with who lives there. A row of assets/data/villain_houses.json, from home outwards; saved
// games know them by their places.
struct VillainHouse {
  std::string boss;    // his name
  std::string model;   // his in assets/models/bosses, and that of his house in assets/models/houses
  float voice = 0.5f;  // how high it is
  Colour colour;       // of his fence and pedestals
  float wayHome = 30;  // metres, from his plates to the player's door
  int64_t price = 0;
  float speed = 6;        // his, in metres a second
  int specialPlates = 0;  // of all those that he has
  int plates = 5;
  float luck = 1;  // see RarityPool
  std::vector<RarityChance> creatures;

  static const std::vector<VillainHouse>& All();
};
