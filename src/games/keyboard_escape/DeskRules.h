#pragma once

#include "engine/data/Asset.h"
#include "engine/graphics/Colour.h"

#include <cmath>
#include <vector>

// What designers tune.

struct DeskRoom {
  static constexpr float kFirstSpeed = 6, kSpeedPerLevel = 0.6f;  // metres a second

  float asked = 6;           // how fast one has to be to get through
  float chaser = 8;          // how fast who hunts there is
  bool waits = false;        // he gives one a few seconds
  int cups = 1;              // for getting through
  int price = 1;             // in cups, to be brought there
  float pit = 3;             // how long its pits are
  std::string model;         // of the chaser
  std::vector<Colour> keys;  // four

  int Level() const {  // of training, at which one is that fast
    return std::max(0, static_cast<int>(std::ceil((asked - kFirstSpeed) / kSpeedPerLevel - 0.01f)));
  }
};

struct DeskPlate {
  int cups = 0;   // who has so many
  int gives = 1;  // gains this much a step
};

struct DeskRules {
  std::vector<DeskRoom> rooms;
  std::vector<DeskPlate> pads;
  std::vector<int> rebirthLevels;
  double firstLevel = 20;  // points; each level takes more
  float levelGrowth = 1.3f;

  // Who got faster still would fly from pit to pit. Who is caught in the last room can train for it up to here.
  int FastestLevel() const { return rooms.back().Level() + 2; }
};

inline const Asset<DeskRules> kDeskRules("keyboard_escape");
