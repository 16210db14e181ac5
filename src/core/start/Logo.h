#pragma once

#include "engine/interface/Lists.h"

// The game's name, a word a line.
class Logo : public Column {
 public:
  struct Settings {
    At at;
    float textSize = 138;
    float align = 0.5f;  // 0: all words begin at the left
  };
  void Build(const Settings& settings);
};
