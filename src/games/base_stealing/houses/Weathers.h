#pragma once

#include "engine/graphics/Colour.h"

#include <array>

// What a weather machine brings, by its number.
struct Weather {
  const char* name;
  Colour colour;
};
inline constexpr std::array<Weather, 4> kWeathers{{{"Slime Rain", Colours::Lime},
                                                   {"Gold Dust", Colours::Yellow},
                                                   {"Snow", Colours::Cyan},
                                                   {"Rainbow", Colours::Pink}}};
