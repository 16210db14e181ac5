#pragma once

#include "engine/data/Asset.h"

#include <string>
#include <vector>

struct KeyboardTowerData {
  struct Bot {
    std::string model;
    float speed = 6;  // metres a second
  };
  int flagPays = 10;
  float switchSeconds = 4, carpetSeconds = 75;
  std::vector<std::string> storeys;  // what stands on their sides
  std::vector<int> tune;             // of the sweets, in the order of the way
  std::vector<Bot> bots;
};
inline const Asset<KeyboardTowerData> kKeyboardTower("keyboard_tower");
