#pragma once

#include "engine/interface/Touch.h"
#include "ui/buttons/ButtonIndicator.h"

// The round one that is tapped.
class ButtonClickIndicator : public ButtonIndicator, public TapsOnly {
 public:
  struct Settings {
    At at;
    Sprite icon = "hand";
    Colour colour = Colours::Usable;
  };
  void Build(const Settings& settings);

  std::vector<Ref<Text>> m_subNames;  // more about what it does, below its name: a price
};
