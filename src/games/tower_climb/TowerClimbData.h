/*
 * Settings of the climb behind one shared asset handle: the reward at the top, and the bots with
 * their models and speeds.
 */
#pragma once

#include "engine/data/Asset.h"

#include <string>
#include <vector>

struct TowerClimbData {
  struct Bot {
    std::string model;
    float speed = 6;  // metres a second
  };
  int topPays = 120;
  std::vector<Bot> bots;
};
inline const Asset<TowerClimbData> kTowerClimb("tower_climb");
