#pragma once

#include "engine/scenes/Scene.h"

// Throws characters up, each time equally high.
class SpringPad : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float speed = 15;  // upwards
  };
  void Build(const Settings& settings);
};

// Throws them as far as no jump can.
class JumpPad : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float factor = 1.75f;  // of a usual jump
  };
  void Build(const Settings& settings);
};
