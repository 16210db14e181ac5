#pragma once

#include "engine/scenes/Scene.h"

// A fan in the floor, above which characters float.
class LiftingFan : public Component {
 public:
  struct Settings {
    Vec3 at{0};
    float height = 5;  // to which it lifts
  };
  void Build(const Settings& settings);
};
