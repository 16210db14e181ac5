#pragma once

#include "engine/models/Figure.h"

// On a figure of the fair: its two kinds of bulbs shine in turn.
class BlinkingBulbs : public Component {
 public:
  float m_seconds = 0.6f;

 protected:
  void Wake() override {
    Every(m_seconds, [this] {
      m_first = !m_first;
      Light("bulbs", m_first);
      Light("other bulbs", !m_first);
    });
  }

 private:
  void Light(const char* bulbs, bool on) const {
    auto& figure = Get<Figure>();
    const int slot = figure.GetModel()->MaterialSlot(bulbs);
    if (slot >= 0) figure.OwnMaterial(slot).SetColour(on ? Colour::Hex(0xFFF9D0) : Colour::Hex(0xC56A9E));
  }

  bool m_first = false;
};
