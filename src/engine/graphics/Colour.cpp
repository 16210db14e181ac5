/*
 * Reads colours from text, shades them and packs them into bytes. Named and ReadData both rely on
 * Parse and differ in how they treat a wrong text: a warning and white, or a failure reported at
 * its place in the data.
 */
#include "engine/graphics/Colour.h"

#include "engine/data/DataPlace.h"
#include "engine/program/Log.h"

#include <charconv>

namespace {

struct Name {
  std::string_view name;
  Colour colour;
};

constexpr Name kNames[] = {
    {"white", Colours::White},     {"cloud", Colours::Cloud}, {"silver", Colours::Silver}, {"grey", Colours::Grey},
    {"gray", Colours::Grey},       {"slate", Colours::Slate}, {"ink", Colours::Ink},       {"black", Colours::Black},
    {"red", Colours::Red},         {"coral", Colours::Coral}, {"orange", Colours::Orange}, {"amber", Colours::Amber},
    {"yellow", Colours::Yellow},   {"lime", Colours::Lime},   {"green", Colours::Green},   {"forest", Colours::Forest},
    {"mint", Colours::Mint},       {"teal", Colours::Teal},   {"cyan", Colours::Cyan},     {"sky", Colours::Sky},
    {"blue", Colours::Blue},       {"navy", Colours::Navy},   {"purple", Colours::Purple}, {"violet", Colours::Violet},
    {"magenta", Colours::Magenta}, {"pink", Colours::Pink},   {"skin", Colours::Skin},     {"sand", Colours::Sand},
    {"wood", Colours::Wood},       {"brown", Colours::Brown}, {"grass", Colours::Grass},   {"stone", Colours::Stone},
    {"gold", Colours::Gold},       {"clear", Colours::Clear},
};

}  // namespace

// Names are compared exactly, so capitals don't match; hex digits may be of either case.
bool Colour::Parse(std::string_view text, Colour& colour) {
  for (const Name& entry : kNames)
    if (entry.name == text) {
      colour = entry.colour;
      return true;
    }
  if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return false;
  uint32_t value = 0;
  const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
  // The conversion stops at the first character that isn't a hex digit, so the end must be checked
  // too: "#12x456" would otherwise pass as 0x12.
  if (error != std::errc() || end != text.data() + text.size()) return false;
  // In "#ff000080" the shift leaves ff0000 for the colour, and the last byte gives an alpha of 128
  // / 255.
  colour = text.size() == 7 ? Hex(value) : Hex(value >> 8).WithAlpha(static_cast<float>(value & 255) / 255);
  return true;
}

Colour Colour::Named(std::string_view text) {
  Colour colour;
  if (!Parse(text, colour)) Log::Warning("there is no colour '{}'", text);
  return colour;
}

// The target takes this colour's own alpha, so the blend leaves the alpha alone.
Colour Colour::Lighter(float amount) const { return Colour(Lerp(*this, Colours::White.WithAlpha(a), amount)); }

Colour Colour::Darker(float amount) const {
  // Squaring keeps the strong channels and drops the weak ones: darker and more saturated at once.
  const Vec3 deep = Vec3(*this) * Vec3(*this) * 0.45f;
  // At full amount a channel of 0.8 falls to 0.288 and one of 0.2 to 0.018.
  return Colour(Lerp(*this, Vec4(deep, a), amount));
}

uint32_t Colour::Packed() const {
  // Clamping keeps a value above 1 from spilling into the next channel's byte; the half rounds to
  // the nearest, so 0.5 becomes 128.
  const auto byte = [](float share) { return static_cast<uint32_t>(Clamp01(share) * 255 + 0.5f); };
  return byte(r) | byte(g) << 8 | byte(b) << 16 | byte(a) << 24;
}

void ReadData(const DataPlace& place, Colour& colour) {
  if (!Colour::Parse(place.Text(), colour)) place.Fail("there is no colour '" + place.Text() + "'");
}
