#pragma once

#include "engine/interface/Button.h"

// A bar with a knob to drag.
class Slider : public Control, public DragReceiver {
 public:
  struct Settings {
    At at;
    Vec2 size{0};
    float value = 0;
    Colour colour = Colours::Green;
    std::function<void(float)> change;
  };
  void Build(const Settings& settings);

  Event<float> OnChanged;  // also when code sets the value

  float Value() const { return m_value; }  // 0 to 1
  void SetValue(float value);
  Image& Bar() const { return *m_bar; }
  Image& Knob() const { return *m_knob; }

  void Pressed(const Touch& touch) override;
  void Dragged(const Touch& touch) override;

 private:
  float m_value = 0;
  Ref<Image> m_bar, m_knob;
};
