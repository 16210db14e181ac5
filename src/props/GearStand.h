#pragma once

#include "gameplay/gear/GearData.h"

// A stall at which the player buys tools. The first three stand on its counter. Its front looks to +z.
class GearStand : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 0;
    Asset<GearDataManager_SO> gears;
  };
  void Build(const Settings& settings);
};
