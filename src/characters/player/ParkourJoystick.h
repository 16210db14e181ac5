#pragma once

#include "characters/player/Joystick.h"
#include "characters/player/PlinthDragLookInput.h"
#include "engine/interface/Image.h"

// Appears where the finger lands, and goes with it. A faint ring shows its place until the player has steered once.
class ParkourJoystick : public Joystick {
 public:
  struct Settings {
    At at;
    Vec2 size{0};
    Ref<PlinthDragLookInput> look;  // gets the mouse of who steers with keys
  };
  void Build(const Settings& settings);

  static inline Ref<ParkourJoystick> Instance;

  void Pressed(const Touch& touch) override;
  void Dragged(const Touch& touch) override;
  void DragEnded(const Touch& touch) override;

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
  bool Looks(const Touch& touch) const;
  void ForgetPlace();

  Ref<PlinthDragLookInput> m_look;
  Ref<Image> m_place;
  float m_sparesMouse = 0;    // for so many seconds more
  bool m_mouseLooks = false;  // since it came down
};
