#pragma once

#include "engine/scenes/Scene.h"

// A ladder to climb.
class Truss : public Component {
 public:
  struct Settings {
    Vec3 at{0};  // its foot
    int height = 4;
    float yaw = 0;
  };
  void Build(const Settings& settings);
};
