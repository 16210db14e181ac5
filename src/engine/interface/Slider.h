#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Control.h"
#include "engine/interface/Image.h"

#include <functional>

// A bar with a knob that follows the finger.
class Slider : public Control, public DragReceiver {
 public:
  struct Settings {
    At at;
    Vec2 size{0};  // 0: a usual one
    float value = 0;
    Colour colour = Colours::Green;
    std::function<void(float)> change;
  };
  void Build(const Settings& settings);

  Event<float> OnChanged;  // also when code sets the value

  float Value() const { return m_value; }  // 0 to 1
  void SetValue(float value);
  Image& Bar() const { return *m_bar; }  // the part that is full
  Image& Knob() const { return *m_knob; }

  void Pressed(const Touch& touch) override { Follow(touch); }
  void Dragged(const Touch& touch) override { Follow(touch); }

 private:
  void Follow(const Touch& touch);
  void Show();

  float m_value = 0;
  Ref<Image> m_bar, m_knob;
  Ref<Rect> m_way;  // of the knob's middle
};
