#pragma once

#include "engine/graphics/Colour.h"

#include <string>
#include <string_view>

enum class TextEffectType { Shake };

// Puts tags around a piece of text.
class TextTagWrapper {
 public:
  static std::string WrapByType(std::string_view text, TextEffectType type);
  static std::string WrapByColor(std::string_view text, Colour colour);  // pure red or green; others leave it as it is
};
