#pragma once

#include "engine/maths/Maths.h"

#include <cstdint>
#include <string_view>

class DataPlace;

// Red, green, blue and alpha, each 0 to 1, just as they are to appear on the screen.
struct Colour : Vec4 {
  constexpr Colour() : Vec4(1) {}
  constexpr Colour(float red, float green, float blue, float alpha = 1) : Vec4(red, green, blue, alpha) {}
  constexpr Colour(Vec4 rgba) : Vec4(rgba) {}
  static constexpr Colour Hex(uint32_t rgb) {
    return {static_cast<float>(rgb >> 16 & 255) / 255, static_cast<float>(rgb >> 8 & 255) / 255,
            static_cast<float>(rgb & 255) / 255};
  }
  // "red", "#rrggbb" or "#rrggbbaa"; white, with a log line, for anything else.
  static Colour Named(std::string_view text);
  static bool Parse(std::string_view text, Colour& colour);  // false: left as it was

  constexpr Colour WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  Colour Lighter(float amount) const;  // towards white, 0 to 1
  Colour Darker(float amount) const;   // towards a deep shade of itself, not towards grey
  uint32_t Packed() const;             // a byte each, red first in memory
  // To be laid over others: multiplied by its alpha. One that glows adds its light and hides nothing.
  uint32_t Ink(bool glows = false) const { return Colour(r * a, g * a, b * a, glows ? 0 : a).Packed(); }
};

void ReadData(const DataPlace& place, Colour& colour);  // as Named, but a wrong one is an error

// One palette for the whole game, so that its scenes belong together.
struct Colours {
  static constexpr Colour White = Colour::Hex(0xFFFFFF);
  static constexpr Colour Cloud = Colour::Hex(0xE9F1F9);
  static constexpr Colour Silver = Colour::Hex(0xB7C3D4);
  static constexpr Colour Grey = Colour::Hex(0x7D8BA1);
  static constexpr Colour Slate = Colour::Hex(0x46536B);
  static constexpr Colour Ink = Colour::Hex(0x1D2436);
  static constexpr Colour Black = Colour::Hex(0x0B0E17);

  static constexpr Colour Red = Colour::Hex(0xF9423F);
  static constexpr Colour Coral = Colour::Hex(0xFF7A66);
  static constexpr Colour Orange = Colour::Hex(0xFF8A1F);
  static constexpr Colour Amber = Colour::Hex(0xFFB01F);
  static constexpr Colour Yellow = Colour::Hex(0xFFD93B);
  static constexpr Colour Lime = Colour::Hex(0xA6E22E);
  static constexpr Colour Green = Colour::Hex(0x3CCB4F);
  static constexpr Colour Forest = Colour::Hex(0x1E8E4D);
  static constexpr Colour Mint = Colour::Hex(0x62E6B5);
  static constexpr Colour Teal = Colour::Hex(0x16B5A8);
  static constexpr Colour Cyan = Colour::Hex(0x35D3F2);
  static constexpr Colour Sky = Colour::Hex(0x6FC3FF);
  static constexpr Colour Blue = Colour::Hex(0x2C7BF6);
  static constexpr Colour Navy = Colour::Hex(0x24418E);
  static constexpr Colour Purple = Colour::Hex(0x8B5CF6);
  static constexpr Colour Violet = Colour::Hex(0xB77BFF);
  static constexpr Colour Magenta = Colour::Hex(0xE63FC4);
  static constexpr Colour Pink = Colour::Hex(0xFF86C0);

  static constexpr Colour Skin = Colour::Hex(0xFFCC9F);
  static constexpr Colour Sand = Colour::Hex(0xF6D9A0);
  static constexpr Colour Wood = Colour::Hex(0xC4813F);
  static constexpr Colour Brown = Colour::Hex(0x8A5430);
  static constexpr Colour Grass = Colour::Hex(0x7ED348);
  static constexpr Colour Stone = Colour::Hex(0xA9AFC0);
  static constexpr Colour Gold = Colour::Hex(0xFFC928);

  static constexpr Colour Clear{0, 0, 0, 0};

  // What a colour tells the player, the same in every game.
  static constexpr Colour Deadly = Red;
  static constexpr Colour Moving = Orange;
  static constexpr Colour Pays = Gold;
  static constexpr Colour Usable = Cyan;
};
