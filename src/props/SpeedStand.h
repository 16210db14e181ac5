#pragma once

#include "collections/shops/TB_UIShopSpeed.h"

// A stall at which the player buys speed. Its front looks to +z.
class SpeedStand : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 0;
    Ref<TB_UIShopSpeed> shop;
    const char* model = "gear-stand";
  };
  void Build(const Settings& settings);
};
