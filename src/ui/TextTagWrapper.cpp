/*
 * Puts shake or colour tags around a text; a type or colour that has no tag gets the text back as
 * a plain copy.
 */
#include "ui/TextTagWrapper.h"

#include <fmt/format.h>

std::string TextTagWrapper::WrapByType(std::string_view text, TextEffectType type) {
  return type == TextEffectType::Shake ? fmt::format("<shake>{}</shake>", text) : std::string(text);
}

std::string TextTagWrapper::WrapByColor(std::string_view text, Colour colour) {
  const char* name = colour == Colour(1, 0, 0) ? "red" : colour == Colour(0, 1, 0) ? "green" : nullptr;
  return name ? fmt::format("<color={}>{}</color>", name, text) : std::string(text);
}
