#pragma once

#include "engine/data/Asset.h"
#include "engine/graphics/Colour.h"

#include <vector>

// What a training level gives its player.
struct SpeedTrainingItemData {
  float movementSpeed = 6;   // metres a second, on the first map
  float increaseSpeed = 2;   // speed points for each tick on the treadmill
  double maxSpeedValue = 0;  // the points that end it
  Colour belt;               // of the treadmill
};
using SO_SpeedTrainingData = std::vector<SpeedTrainingItemData>;
