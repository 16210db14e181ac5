#pragma once

#include "engine/interface/drawing/Curves.h"

#include <memory>
#include <string>
#include <vector>

struct FT_FaceRec_;

// The shapes of letters. All lengths are shares of the text size, until it comes to pixels.
class Font {
 public:
  // As assets/data/fonts.json names them; the game's own for an empty or unknown name.
  static const Font& Named(const std::string& name);

  struct Glyph {
    uint16_t face = 0;  // of those that the font is made of
    uint32_t index = 0;
    bool operator==(const Glyph&) const = default;
  };
  Glyph Find(char32_t letter) const;
  float Advance(Glyph glyph) const;
  float CapHeight() const { return m_capHeight; }  // of a capital letter

  // The letter, or its outline with all inside it when that has a thickness.
  Coverage Draw(Glyph glyph, float pixels, float outlinePixels = 0) const;

  int Number() const { return m_number; }

 private:
  struct Face {
    FT_FaceRec_* face;
    float units;  // in a text size
  };
  std::vector<Face> m_faces;  // what one doesn't have, the next may
  float m_boldness = 0;
  float m_capHeight = 0.7f;
  int m_number = 0;
};
