#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Control.h"
#include "engine/interface/Image.h"

#include <functional>

// A switch that is on or off.
class Toggle : public Control {
 public:
  struct Settings {
    At at;
    Vec2 size{0};  // 0: a usual one
    bool on = false;
    Colour colour = Colours::Green;
    std::function<void(bool)> change;
  };
  void Build(const Settings& settings);

  Event<bool> OnChanged;  // also when code switches it

  bool On() const { return m_on; }
  void Switch(bool on);

  void Clicked(const Touch& touch) override;

 private:
  void Show(float seconds);

  bool m_on = false;
  Colour m_colour;
  Ref<Image> m_track, m_knob;
};
