#pragma once

#include "engine/graphics/Colour.h"

#include <array>

// What a weather machine brings, by its number. A new one is a row.
struct Weather {
  const char* name;
  Colour colour;
  Colour sky, horizon;
  const char* falls;      // an effect
  float machineAt;        // along the belt; its pad stands as far beside it
  const char* tags = "";  // for its name
};
inline constexpr auto kWeathers = std::to_array<Weather>(
    {{"Slime Rain", Colours::Lime, Colours::Forest, Colours::Mint, "slime-rain", -10},
     {"Gold Dust", Colours::Yellow, Colours::Amber, Colour::Hex(0xFFF0B8), "gold-dust", -4.5f},
     {"Snow", Colours::Cyan, Colours::Blue, Colour::Hex(0xD9FBFF), "snow", 4.5f},
     {"Rainbow", Colours::Pink, Colours::Purple, Colours::Pink, "rainbow-drops", 10, "<rainbow>"}});
