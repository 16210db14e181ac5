#pragma once

#include "characters/Joystick.h"

// Appears where the finger lands, and goes with it.
class ParkourJoystick : public Joystick {
 public:
  struct Settings {
    At at;
    Vec2 size{0};
  };
  void Build(const Settings& settings);

  static inline Ref<ParkourJoystick> Instance;

 protected:
  void Wake() override { Instance = *this; }
  void TakenHold(const Touch& touch) override;
  void LetGo() override;
};
