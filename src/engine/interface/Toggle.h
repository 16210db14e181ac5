#pragma once

#include "engine/interface/Button.h"

// A switch that is on or off.
class Toggle : public Control {
 public:
  struct Settings {
    At at;
    Vec2 size{0};
    bool on = false;
    Colour colour = Colours::Green;
    std::function<void(bool)> change;
  };
  void Build(const Settings& settings);

  Event<bool> OnChanged;  // also when code sets it

  bool On() const { return m_on; }
  void Set(bool on);

  void Clicked(const Touch& touch) override;

 private:
  bool m_on = false;
  Ref<Image> m_track, m_knob;
};
