#pragma once

#include "engine/scenes/Scene.h"

// A belt that carries characters along its forward direction.
class Belt : public Component {
 public:
  struct Settings {
    Vec3 at{0};  // the middle of its top
    Vec2 size{4, 6};
    float yaw = 0;
    float speed = 3;  // metres a second
  };
  void Build(const Settings& settings);
};
