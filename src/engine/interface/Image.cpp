/*
 * Paints a texture, a sprite or, with neither, a rounded box with rim, lip and gloss. The setters
 * call Changed so that the canvas paints the image anew. For a partial fill, Paint first tries
 * ShortenBar, which makes a rounded bar shorter, and otherwise paints the whole shape and cuts it.
 */
#include "engine/interface/Image.h"

#include "engine/interface/drawing/Painter.h"

namespace {

// A darker shade; that of white and grey is a little blue, so that it looks like a shadow and not like dirt.
Colour LipOf(Colour colour) {
  const auto [least, most] = std::minmax({colour.r, colour.g, colour.b});
  // Light grey of 0.9 has no spread between its channels and becomes about (0.59, 0.67, 0.78).
  return most - least > 0.15f ? colour.Darker(0.55f) : Colour(Vec4(colour) * Vec4(0.66f, 0.74f, 0.87f, 1));
}

}  // namespace

void Image::Build(const Settings& settings) {
  m_sprite = settings.sprite;
  m_box = settings.box;
  SetColour(settings.colour);
  CatchPointers(settings.catchesPointers);
  const Vec2 own = m_sprite.Size();
  // A width or height of 0 is taken from the sprite, each on its own.
  rect().Hang(settings.at, {settings.size.x ? settings.size.x : own.x, settings.size.y ? settings.size.y : own.y});
}

void Image::SetSprite(Sprite sprite) {
  if (sprite == m_sprite) return;
  m_sprite = sprite;
  Changed();
}

void Image::SetTexture(TextureRef texture) {
  m_texture = std::move(texture);
  Changed();
}

void Image::SetBox(const Box& box) {
  m_box = box;
  Changed();
}

void Image::SetFill(float fill) {
  if (fill == m_fill) return;
  m_fill = fill;
  Changed();
}

void Image::SetFilling(Filling filling) {
  m_filling = filling;
  Changed();
}

void Image::FitInto(Vec2 box, float scale) {
  const Vec2 own = m_texture ? Vec2(m_texture->Width(), m_texture->Height()) : m_sprite.Size();
  // Keeps the proportions: 200 by 100 into a box of 100 by 100 takes the factor 0.5 and becomes
  // 100 by 50. The check avoids a division by zero.
  if (own.x > 0 && own.y > 0) rect().SetSize(own * (std::min(box.x / own.x, box.y / own.y) * scale));
}

// A bar goes from a ball to its whole length; anything else is cut.
bool Image::ShortenBar(Vec2& min, Vec2& max) const {
  // The comparison relies on the straight directions standing before Clockwise in the enum.
  if (m_texture || m_sprite || m_filling >= Filling::Clockwise) return false;
  const int along = m_filling == Filling::LeftToRight || m_filling == Filling::RightToLeft ? 0 : 1;
  const Vec2 size = max - min;
  const float thickness = size[1 - along];
  // Only a bar whose ends are full half circles, and which is at least as long as thick, can
  // shrink to a ball.
  if (2 * m_box.round < thickness || size[along] < thickness) return false;
  // A bar 200 long and 40 thick at 0.25 loses 0.75 * 160 = 120 and stays 80 long; near 0 it
  // approaches 40, the ball.
  const float missing = (1 - m_fill) * (size[along] - thickness);
  const bool fromLow = m_filling == Filling::LeftToRight || m_filling == Filling::BottomToTop;
  (fromLow ? max : min)[along] += fromLow ? -missing : missing;
  return true;
}

void Image::Paint(Painter& painter) {
  Vec2 min = rect().Min(), max = rect().Max();
  if (m_fill <= 0) return;
  // ShortenBar changes min and max when it succeeds, and then nothing is left to cut.
  const bool isWhole = m_fill >= 1 || ShortenBar(min, max);
  if (m_texture)
    painter.Quad(min, max, {Vec2(0), Vec2(m_texture->Width(), m_texture->Height())}, GetColour());
  else if (m_sprite)
    painter.Icon(min, max, m_sprite, GetColour());
  else
    PaintBox(painter, min, max);
  if (isWhole) return;
  const Vec2 size = max - min;
  switch (m_filling) {
    case Filling::LeftToRight:
      // The normal points to the part that stays, and the second value is the edge measured along
      // it: from x 100 to 300 at 0.25 the edge is x = 150, given as -150.
      return painter.Cut({-1, 0}, -(min.x + size.x * m_fill));
    case Filling::RightToLeft:
      return painter.Cut({1, 0}, max.x - size.x * m_fill);
    case Filling::BottomToTop:
      return painter.Cut({0, -1}, -(min.y + size.y * m_fill));
    case Filling::TopToBottom:
      return painter.Cut({0, 1}, max.y - size.y * m_fill);
    case Filling::Clockwise:
    case Filling::Anticlockwise:
      return painter.CutSector((min + max) * 0.5f, m_fill, m_filling == Filling::Clockwise);
  }
}

void Image::PaintBox(Painter& painter, Vec2 min, Vec2 max) const {
  const Colour colour = GetColour();
  float round = m_box.round;
  if (m_box.rim > 0) {
    const Colour rim = m_box.rimColour.WithAlpha(m_box.rimColour.a * colour.a);
    // The rim is a whole box beneath; what follows is painted over it, smaller by the rim and with
    // less rounding.
    painter.RoundBox(min, max, round, rim, rim);
    min += Vec2(m_box.rim);
    max -= Vec2(m_box.rim);
    round = std::max(round - m_box.rim, 0.0f);
  }
  if (m_box.depth > 0) {
    const Colour lip = m_box.lipColour.a > 0 ? m_box.lipColour.WithAlpha(colour.a) : LipOf(colour);
    // The lip reaches up behind the rounded lower corners of the face, which would otherwise show
    // a gap. From y 0 to 100 with depth 10 and round 20 it ends at 50.
    const float top = std::min(min.y + m_box.depth + 2 * std::max(round, 1.0f), max.y - m_box.depth);
    painter.RoundBox(min, {max.x, top}, round, lip, lip);
    min.y += m_box.depth;
  }
  painter.RoundBox(min, max, round, colour, colour.Lighter(m_box.shine * 0.35f));
  if (m_box.shine <= 0) return;
  const float inset = std::min((max.y - min.y) * 0.07f, 7.0f);
  // The gloss covers the upper part: at a height of 100 the inset is 7, and it runs from 54 to 93.
  const Vec2 low{min.x + inset, min.y + (max.y - min.y) * 0.54f}, high = max - Vec2(inset);
  const Colour gloss = Colours::White.WithAlpha(colour.a * m_box.shine * 0.5f);
  painter.RoundBox(low, high, round - inset, gloss.WithAlpha(gloss.a * 0.35f), gloss);
}
