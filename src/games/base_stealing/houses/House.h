#pragma once

#include "games/base_stealing/houses/BaseManager.h"

struct HouseSettings {
  Vec3 at{0};  // the middle of its gate; it lies 20 m deep along its own +z, and is 13 m wide
  float yaw = 0;
  Colour colour = Colours::Blue;
  bool forPlayer = false;
};
BaseManager& AddHouse(const HouseSettings& settings);
