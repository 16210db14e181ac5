/*
 * Turns tagged UTF-8 text into placed letters in two stages. Read walks the text once and appends
 * letters and forced breaks to the members, while ReadTag keeps the open colours and effects.
 * Break then only gives the letters their places, so it can run again with another size or width
 * without reading the text anew. LayInto and Balance rely on this and search for a fitting size or
 * width by calling it repeatedly. Advances are kept in letter sizes and multiplied by the size
 * only while breaking and measuring.
 */
#include "engine/interface/drawing/TextLayout.h"

namespace {

constexpr float kLine = 1.2f;      // from one line to the next, in letter sizes
constexpr float kIcon = 1.1f;      // how high an icon stands
constexpr float kSmallest = 0.3f;  // a text is never shrunk to less of its size

struct EffectName {
  std::string_view name;
  TextLayout::Effect effect;
};
constexpr EffectName kEffects[] = {
    {"wave", TextLayout::kWave}, {"shake", TextLayout::kShake}, {"rainbow", TextLayout::kRainbow}};
// Shares m_open with the effect bits, so Read masks it out before a letter takes its effects.
constexpr uint8_t kPlain = 0x80;  // open beside the effects: from here on nothing is a tag

// One character of UTF-8; what isn't any is passed over byte by byte.
char32_t Next(std::string_view& text) {
  // Past the end this gives 0, which is no continuation byte, so a sequence cut off by the end of
  // the text fails the check below.
  const auto byte = [&text](std::size_t i) { return i < text.size() ? static_cast<uint8_t>(text[i]) : 0u; };
  const char32_t first = byte(0);
  // The top bits of the first byte give the length: 0xC3 >> 5 is 6, so two bytes. A stray
  // continuation byte matches nothing and gets 0.
  const std::size_t length = first < 0x80 ? 1 : first >> 5 == 6 ? 2 : first >> 4 == 14 ? 3 : first >> 3 == 30 ? 4 : 0;
  // Drops the length bits: 0xC3 0xA9 gives 3, then 3 << 6 | 0x29, which is 0xE9.
  char32_t letter = length <= 1 ? first : first & (0x7F >> length);
  for (std::size_t i = 1; i < length; ++i) {
    if (byte(i) >> 6 != 2) {
      // Only one byte goes, so a good character right after a broken one is still read.
      text.remove_prefix(1);
      return 0xFFFD;
    }
    letter = letter << 6 | (byte(i) & 63);
  }
  text.remove_prefix(std::max<std::size_t>(length, 1));
  return length == 0 ? 0xFFFD : letter;
}

char32_t Upper(char32_t letter) {
  // 0xF7 is the division sign, not a letter. The capital of 0xFF lies outside this block, so it
  // stays as it is.
  const bool latin = (letter >= 'a' && letter <= 'z') || (letter >= 0xE0 && letter <= 0xFE && letter != 0xF7);
  return latin ? letter - 32 : letter;
}

}  // namespace

// False for what isn't a tag: it is shown as it stands.
bool TextLayout::ReadTag(std::string_view tag, const Style& style) {
  // Only Lay clears this bit, so even a closing tag is shown as text from here on.
  if (m_open & kPlain) return false;
  if (tag == "plain") {
    m_open |= kPlain;
    return true;
  }
  const bool closes = tag.starts_with('/');
  if (closes) tag.remove_prefix(1);
  for (const EffectName& entry : kEffects)
    if (entry.name == tag) {
      // Effects are bits and don't nest: one closing tag ends an effect however often it was
      // opened. Colours are a stack and do nest.
      m_open = static_cast<uint8_t>(closes ? m_open & ~entry.effect : m_open | entry.effect);
      return true;
    }
  if (tag == "color" && closes) {
    if (!m_colours.empty()) m_colours.pop_back();
    return true;
  }
  if (tag.starts_with("color=")) {
    Colour colour;
    if (!Colour::Parse(tag.substr(6), colour)) return false;
    m_colours.push_back(colour);
    return true;
  }
  if (tag == "icon" || tag.starts_with("icon=")) {
    const Sprite icon = tag == "icon" ? style.icon : Sprite(tag.substr(5));
    if (!icon) return true;
    const Vec2 size = icon.Size();
    // The width follows the sprite's shape: 64 by 32 gives 1.1 * 2 = 2.2 letter sizes.
    m_letters.push_back({.icon = icon, .effects = m_open, .advance = kIcon * size.x / size.y});
    m_effects |= m_open;
    return true;
  }
  return false;
}

void TextLayout::Read(std::string_view text, const Style& style) {
  while (!text.empty()) {
    if (text.front() == '<') {
      const std::size_t end = text.find('>');
      if (end != std::string_view::npos && ReadTag(text.substr(1, end - 1), style)) {
        text.remove_prefix(end + 1);
        continue;
      }
    }
    char32_t code = Next(text);
    if (code == '\n') {
      // Stores the index of the letter to come. Two line ends in a row store it twice, which makes
      // an empty line.
      m_breaks.push_back(m_letters.size());
      continue;
    }
    if (style.upperCase) code = Upper(code);
    const auto effects = static_cast<uint8_t>(m_open & ~kPlain);
    Letter letter{.glyph = style.font->Find(code), .effects = effects, .space = code == ' '};
    letter.advance = style.font->Advance(letter.glyph);
    if (!m_colours.empty()) letter.colour = m_colours.back();
    m_effects |= effects;
    m_letters.push_back(letter);
  }
}

void TextLayout::Break(const Style& style, float width) {
  const float size = style.size, line = size * kLine * style.lineSpacing;
  // With size 10 and capitals of 0.7, the baseline is (12 + 7) / 2 = 9.5 down, leaving 2.5 above
  // and below them.
  const float baseline = (size * kLine + style.font->CapHeight() * size) / 2;  // capitals stand in the middle
  m_letterSize = size;
  m_lines = 0;
  m_size = {0, 0};
  std::size_t first = 0, nextBreak = 0;
  const auto endLine = [&](std::size_t end) {
    float x = 0;
    for (std::size_t i = first; i < end; ++i) {
      m_letters[i].at = {x, -baseline - line * static_cast<float>(m_lines)};
      x += m_letters[i].advance * size;
    }
    // Spaces at the end keep their places but don't count for the width, or centred lines would
    // sit too far left.
    std::size_t last = end;
    while (last > first && m_letters[last - 1].space) x -= m_letters[--last].advance * size;
    m_size.x = std::max(m_size.x, x);
    // Until the longest line is known, the first letter keeps the length of its own.
    const float share = style.align == Align::Left ? 0 : style.align == Align::Centre ? 0.5f : 1;
    for (std::size_t i = first; i < end; ++i) m_letters[i].at.x -= x * share;
    ++m_lines;
    first = end;
  };
  float x = 0;
  std::size_t word = 0;  // where the last one began
  // Runs one past the last letter, so that a line end closing the text still makes its empty line.
  for (std::size_t i = 0; i <= m_letters.size(); ++i) {
    while (nextBreak < m_breaks.size() && m_breaks[nextBreak] == i) {
      endLine(i);
      word = i;
      x = 0;
      ++nextBreak;
    }
    if (i == m_letters.size()) break;
    const Letter& letter = m_letters[i];
    if (i > 0 && m_letters[i - 1].space && !letter.space) word = i;
    x += letter.advance * size;
    // Spaces may hang over the edge, and a line takes at least one letter however narrow the width
    // is.
    if (width <= 0 || x <= width + 0.01f || letter.space || i == first) continue;
    // Breaks before the current word, or inside it when the word began the line.
    endLine(word > first ? word : i);
    x = 0;
    for (std::size_t j = first; j <= i; ++j) x += m_letters[j].advance * size;
  }
  endLine(m_letters.size());
  const float share = style.align == Align::Left ? 0 : style.align == Align::Centre ? 0.5f : 1;
  // Centred lines of 100 and 60 were moved to -50 and -30; adding 50 starts them at 0 and 20.
  for (Letter& letter : m_letters) letter.at.x += m_size.x * share;
  m_size.y = size * kLine + line * static_cast<float>(m_lines - 1);
}

void TextLayout::Lay(std::string_view tags, std::string_view text, const Style& style, float width) {
  m_letters.clear();
  m_breaks.clear();
  m_colours.clear();
  m_open = m_effects = 0;
  // Colours and effects opened here stay open for the text that follows.
  Read(tags, style);
  Read(text, style);
  Break(style, width);
}

void TextLayout::LayInto(Vec2 box, bool wrap, std::string_view tags, std::string_view text, Style style) {
  Lay(tags, text, style, wrap ? box.x : 0);
  const float smallest = style.size * kSmallest;
  if (!wrap) {
    if (box.x <= 0 || m_size.x <= box.x) return;
    // Without wrapping the width grows in step with the size, so one division is enough: 300 wide
    // in a box of 150 turns size 32 into 16.
    style.size = std::max(style.size * box.x / m_size.x, smallest);
    return Break(style, 0);
  }
  // Smaller letters also change where lines break, so the height can't be computed in one go and
  // the size is tried in steps of 7%.
  while (box.y > 0 && m_size.y > box.y + 0.01f && style.size > smallest) {
    style.size = std::max(style.size * 0.93f, smallest);
    Break(style, box.x);
  }
  if (m_lines > 1 && style.align == Align::Centre) Balance(style, box.x);
}

// The narrowest box that needs no further line.
void TextLayout::Balance(const Style& style, float width) {
  float longestWord = 0, word = 0;
  for (const Letter& letter : m_letters) {
    word = letter.space ? 0 : word + letter.advance * style.size;
    longestWord = std::max(longestWord, word);
  }
  const int lines = m_lines;
  // Halves the range between a width that may be too narrow and one known to keep the line count.
  // Seven rounds shrink a gap of 256 to 2.
  float tooNarrow = std::min(longestWord, width);
  for (int i = 0; i < 7; ++i) {
    const float middle = (tooNarrow + width) / 2;
    Break(style, middle);
    (m_lines > lines ? tooNarrow : width) = middle;
  }
  // The last try may have needed more lines, so the letters are placed again at the width that is
  // known to do.
  Break(style, width);
}
