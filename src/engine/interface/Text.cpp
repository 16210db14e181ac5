/*
 * Lays a tagged text out, fits its rectangle to it and paints it letter by letter. Setters store
 * their value and call TextChanged, which drops the kept layout and reports the change; Layout
 * makes a new one when somebody next asks. As the arranger of its own rectangle, a text also drops
 * the layout in Arrange and there sets the sides that were given as 0. Typing out and the moving
 * effects depend on real time and are worked out anew at every Paint.
 */
#include "engine/interface/Text.h"

#include "engine/data/Texts.h"
#include "engine/interface/drawing/Painter.h"
#include "engine/time/Time.h"

namespace {
constexpr float kSmallest = 0.1f;  // letters may grow out of nothing, but nothing has no proportions
}

Text::Text() {
  m_style.font = &Font::Named("");
  rect().SetArranger(this);
}

Text::Text(const Text& other)
    : Graphic(other),
      m_text(other.m_text),
      m_defaultTags(other.m_defaultTags),
      m_style(other.m_style),
      m_outline(other.m_outline),
      m_outlineColour(other.m_outlineColour),
      m_wrap(other.m_wrap),
      m_widest(other.m_widest),
      m_fitsWidth(other.m_fitsWidth),
      m_fitsHeight(other.m_fitsHeight) {
  // The copy must arrange its own rectangle. Its layout isn't copied and is made when first
  // needed; typing out isn't carried over either.
  rect().SetArranger(this);
}

void Text::Build(const Settings& settings) {
  m_text = settings.text;
  m_style.font = &Font::Named(settings.font);
  m_style.size = std::max(settings.textSize, kSmallest);
  m_style.align = settings.align;
  // Weighted brightness: white gives 1 and pure green 0.6, so both get an outline, while pure red
  // with 0.3 and pure blue with 0.1 get none. At a text size of 32 the usual outline is 2.72
  // thick. An outline of 0 in the settings is kept as none, since only kUsual asks for this
  // choice.
  const bool light = dot(Vec3(settings.colour), Vec3(0.3f, 0.6f, 0.1f)) > 0.4f;
  m_outline = settings.outline != kUsual ? settings.outline : light ? settings.textSize * 0.085f : 0;
  m_outlineColour = settings.outlineColour;
  m_wrap = settings.wrap;
  m_widest = settings.widest;
  SetColour(settings.colour);
  // A side follows the text only if it was given as 0 and isn't stretched by its parent.
  m_fitsWidth = settings.size.x == 0 && !settings.at.StretchesAcross();
  m_fitsHeight = settings.size.y == 0 && !settings.at.StretchesUpright();
  rect().Hang(settings.at, settings.size);
  TextChanged();
}

void Text::SetText(std::string_view text) {
  if (text == m_text) return;
  m_text = text;
  TextChanged();
}

void Text::FormatFrom(std::string_view format, fmt::format_args args) {
  // Shared by all texts, so that its memory is reused; SetText copies out of it. Not for several
  // threads at once.
  static std::string filled;
  FormatInto(filled, format, args);
  SetText(filled);
}

void Text::SetTextSize(float size) {
  size = std::max(size, kSmallest);
  if (size == m_style.size) return;
  // Keeps the outline in proportion: 2.72 at size 32 becomes 4.08 at 48. This has to come before
  // the old size is overwritten.
  m_outline *= size / m_style.size;
  m_style.size = size;
  TextChanged();
}
void Text::SetFont(const std::string& name) {
  m_style.font = &Font::Named(name);
  TextChanged();
}
void Text::SetAlign(Align align) {
  m_style.align = align;
  TextChanged();
}
void Text::SetOutline(float thickness, Colour colour) {
  m_outline = thickness;
  m_outlineColour = colour;
  TextChanged();
}
void Text::SetWrap(bool wrap) {
  m_wrap = wrap;
  TextChanged();
}
void Text::SetLineSpacing(float share) {
  m_style.lineSpacing = share;
  TextChanged();
}
void Text::SetUpperCase(bool upperCase) {
  m_style.upperCase = upperCase;
  TextChanged();
}
void Text::SetIcon(Sprite icon) {
  m_style.icon = icon;
  TextChanged();
}
void Text::SetDefaultTags(std::string tags) {
  m_defaultTags = std::move(tags);
  TextChanged();
}

void Text::TextChanged() {
  m_laidOut = false;
  Changed();
  rect().ContentsChanged();
}

// The own rectangle follows the text where it has no length of its own.
void Text::Arrange() {
  m_laidOut = false;
  if (!m_fitsWidth && !m_fitsHeight) return;
  const Vec2 needed = NeededSize(), size = rect().Size();
  rect().SetSize({m_fitsWidth ? needed.x : size.x, m_fitsHeight ? needed.y : size.y});
}

// That the box has room for; 0: any.
float Text::LineLength() const {
  const float width = m_fitsWidth ? m_widest : rect().Width();
  // The outline sticks out on both sides: a box of 300 with an outline of 3 leaves 294 for the
  // letters. NeededSize adds the same amount back.
  return width > 0 ? width - 2 * m_outline : 0;
}

Vec2 Text::NeededSize() const {
  // A layout of its own for measuring, so that the one kept for painting stays as it is.
  static TextLayout layout;
  if (m_fitsWidth && m_wrap)
    layout.LayInto({LineLength(), 0}, true, m_defaultTags, m_text, m_style);
  else
    layout.Lay(m_defaultTags, m_text, m_style, m_wrap ? LineLength() : 0);
  return layout.Size() + Vec2(2 * m_outline, 0);
}

const TextLayout& Text::Layout() const {
  if (!m_laidOut) {
    // A side that follows the text is passed as 0, no limit, or else the text would be fitted to a
    // size that comes from itself.
    const Vec2 box{m_fitsWidth && !m_wrap ? 0 : LineLength(), m_fitsHeight ? 0 : rect().Height()};
    m_layout.LayInto(box, m_wrap, m_defaultTags, m_text, m_style);
    m_laidOut = true;
  }
  return m_layout;
}

void Text::TypeOut(float lettersASecond) {
  m_typingSince = Time::RealNow();  // a popup that pauses the game has something to say, too
  m_typingSpeed = lettersASecond;
}

bool Text::TypingOut() const {
  // At 30 letters a second, 60 letters take two seconds. Setting another text doesn't restart the
  // clock; only TypeOut does.
  return m_typingSpeed > 0 &&
         (Time::RealNow() - m_typingSince) * m_typingSpeed < static_cast<double>(Layout().Letters().size());
}

void Text::Paint(Painter& painter) {
  const TextLayout& layout = Layout();
  const float share = m_style.align == Align::Left ? 0 : m_style.align == Align::Centre ? 0.5f : 1;
  const Vec2 min = rect().Min(), room = rect().Size() - layout.Size();
  // Moves the text inwards by the outline: to the right if it is aligned left, to the left if
  // aligned right, not at all in the middle.
  const float edge = m_outline * (1 - 2 * share);
  // The top of the text, with y growing upwards. A text 40 high in a box of 100 leaves 60 of room,
  // so it starts 70 above the lower edge.
  const Vec2 corner{min.x + room.x * share + edge, min.y + layout.Size().y + room.y / 2};
  const auto& letters = layout.Letters();
  const std::size_t count =
      TypingOut() ? static_cast<std::size_t>((Time::RealNow() - m_typingSince) * m_typingSpeed) : letters.size();
  // A float grows coarse with large numbers and the effects would stutter after hours; the
  // remainder stays below 1000.
  const auto now = static_cast<float>(std::fmod(Time::RealNow(), 1000));
  const float size = layout.LetterSize();

  const auto place = [&](std::size_t i) {
    Vec2 at = corner + letters[i].at;
    const auto number = static_cast<float>(i);
    if (letters[i].effects & TextLayout::kWave) at.y += std::sin(now * 6 - number * 0.6f) * size * 0.12f;
    if (letters[i].effects & TextLayout::kShake)
      at += Vec2(std::sin(now * 47 + number * 13), std::sin(now * 53 + number * 29)) * (size * 0.045f);
    return at;
  };
  // All outlines come before all letters, so that no outline covers the letter beside it.
  for (std::size_t i = 0; m_outline > 0 && i < count; ++i)
    if (!letters[i].icon && !letters[i].space)
      painter.Letter(place(i), *m_style.font, letters[i].glyph, size, m_outline, m_outlineColour.WithAlpha(Alpha()),
                     !letters[i].effects);
  for (std::size_t i = 0; i < count; ++i) {
    const TextLayout::Letter& letter = letters[i];
    if (letter.icon) {
      // The icon's middle is put at half the height of a capital letter, so that it sits level
      // with the words.
      const float height = size * 1.1f, middle = m_style.font->CapHeight() * size / 2;
      const Vec2 low = place(i) + Vec2(0, middle - height / 2);
      painter.Icon(low, low + Vec2(letter.advance * size, height), letter.icon, Colours::White.WithAlpha(Alpha()));
      continue;
    }
    if (letter.space) continue;
    Colour colour = letter.colour ? letter.colour->WithAlpha(letter.colour->a * Alpha()) : GetColour();
    if (letter.effects & TextLayout::kRainbow) {
      const float hue = now * 2.5f - static_cast<float>(i) * 0.5f;
      // The channels are a third of a turn apart (2.094) and swing between 0.32 and 1, so letters
      // never go black. Alpha stays as it was.
      for (int channel = 0; channel < 3; ++channel)
        colour[channel] = 0.66f + 0.34f * std::sin(hue + static_cast<float>(channel) * 2.094f);
    }
    painter.Letter(place(i), *m_style.font, letter.glyph, size, 0, colour, !letter.effects);
  }
}
