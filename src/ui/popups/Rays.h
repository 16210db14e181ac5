#pragma once

#include "engine/interface/Rect.h"

// Beams of light that turn slowly behind what matters.
class Rays : public Component {
 public:
  struct Settings {
    At at;
  };
  void Build(const Settings& settings);
};
