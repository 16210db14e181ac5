#pragma once

#include "characters/player/Joystick.h"
#include "engine/interface/Image.h"
#include "engine/interface/TouchArea.h"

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
  void NoticeKeys();
  void ForgetPlace();

  Ref<TouchArea> m_area;
  Ref<Image> m_place;
  float m_keepsToKeys = 0;  // for so many seconds more
};
