#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Text.h"

// A bar that fills from left to right, with a text on it if wanted.
class ProgressBar : public Component {
 public:
  struct Settings {
    At at;
    Vec2 size{0};  // 0: a usual one
    float value = 0;
    Colour colour = Colours::Green;
    std::string text;
  };
  void Build(const Settings& settings);
  Rect& rect() const { return *object().rect(); }

  float Value() const { return m_bar ? m_bar->Fill() : 0; }  // 0 to 1
  void SetValue(float value) {
    if (m_bar) m_bar->SetFill(value);
  }
  Image& Bar() const { return *m_bar; }
  Text& Label() const { return *m_label; }

 private:
  Ref<Image> m_bar;
  Ref<Text> m_label;
};
