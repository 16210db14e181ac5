#pragma once

#include "engine/interface/Sprite.h"
#include "engine/interface/drawing/Font.h"

#include <optional>
#include <string_view>
#include <vector>

enum class Align : uint8_t { Left, Centre, Right };

// A text with its tags read, broken into lines and laid out, in the interface's units.
class TextLayout {
 public:
  enum Effect : uint8_t { kWave = 1, kShake = 2, kRainbow = 4 };
  struct Style {
    const Font* font = nullptr;
    float size = 32;
    float lineSpacing = 1;
    Align align = Align::Centre;
    bool upperCase = false;
    Sprite icon;  // for <icon>
  };
  struct Letter {
    Font::Glyph glyph;
    Sprite icon;  // in place of a glyph
    std::optional<Colour> colour;
    uint8_t effects = 0;
    bool space = false;
    float advance = 0;
    Vec2 at{0};  // its origin, from the top left of the text
  };

  // Lines no longer than the width, if there is one.
  void Lay(std::string_view tags, std::string_view text, const Style& style, float width);
  // The same, in smaller letters if the text is too large for the box. A length of 0 is no limit. Centred lines are
  // about equally long, so that no word is left alone.
  void LayInto(Vec2 box, bool wrap, std::string_view tags, std::string_view text, Style style);

  const std::vector<Letter>& Letters() const { return m_letters; }
  Vec2 Size() const { return m_size; }
  float LetterSize() const { return m_letterSize; }
  int LineCount() const { return m_lines; }
  bool HasEffects() const { return m_effects != 0; }

 private:
  void Read(std::string_view text, const Style& style);
  bool ReadTag(std::string_view tag, const Style& style);
  void Break(const Style& style, float width);
  void Balance(const Style& style, float width);

  std::vector<Letter> m_letters;
  std::vector<std::size_t> m_breaks;  // where lines end for good
  std::vector<Colour> m_colours;      // of the open tags
  Vec2 m_size{0};
  float m_letterSize = 0;
  int m_lines = 0;
  uint8_t m_open = 0;  // effects
  uint8_t m_effects = 0;
};
