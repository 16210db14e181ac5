#pragma once

#include "characters/player/Joystick.h"
#include "engine/interface/Image.h"

// Appears where the finger lands, and goes with it. A faint ring shows its place until the player has steered once.
class ParkourJoystick : public Joystick {
 public:
  struct Settings {
    At at;
    Vec2 size{0};
  };
  void Build(const Settings& settings);

  static inline Ref<ParkourJoystick> Instance;

 protected:
  void Wake() override {
    Joystick::Wake();
    Instance = *this;
  }
  void Frame() override;
  void TakenHold(const Touch& touch) override;
  void LetGo() override;

 private:
  void ForgetPlace();

  Ref<Image> m_place;
};
