#pragma once

#include "gameplay/waves/GTS_TsunamiPool.h"

// Turns about its own middle while it rolls.
class RotateWood : public Component {
 public:
  bool _rotationX = false, _rotationY = false, _rotationZ = false;
  float _rotationSpeed = 30;  // degrees a second

 protected:
  void Frame() override;
};

// A trunk that rolls towards +z over whoever stands there. It comes in the same kinds as waves.
class RollingLog : public Component {
 public:
  static constexpr float kRadius = 1.5f;

  struct Settings {
    GTS_TsunamiType type = GTS_TsunamiType::_normal;
    float length = 32;
  };
  void Build(const Settings& settings);
};

GTS_TsunamiPool& AddLogs();
