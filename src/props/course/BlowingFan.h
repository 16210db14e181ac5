#pragma once

#include "engine/scenes/Scene.h"

// A fan with the wind that it makes before it.
class BlowingFan : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float yaw = 0;
    float reach = 6;     // metres
    float speed = 2.5f;  // at which it moves who doesn't steer against it
  };
  void Build(const Settings& settings);
};
