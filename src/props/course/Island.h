#pragma once

#include "engine/scenes/Scene.h"

// A piece of meadow that floats.
class Island : public Component {
 public:
  struct Settings {
    Vec3 at{0};  // the middle of its top
    Vec2 size{7};
  };
  void Build(const Settings& settings);
};
