#pragma once

#include "collections/ValueReceiveDisplay.h"

// A bar at the left edge with what the player has trained. Amounts fly into it all the time, without a sound.
class GainBar : public ValueReceiveDisplay {
 public:
  struct Settings {
    At at;
    Sprite icon = "speed";
    Colour colour = Colours::Cyan;
    float freeAtRight = 8;  // where no number goes
  };
  void Build(const Settings& settings);

 protected:
  Ref<Image> m_ground;  // of the bar, behind what fills it
};
