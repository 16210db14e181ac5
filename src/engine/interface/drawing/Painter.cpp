/*
 * Turns icons, letters and rounded boxes into quads that take their pixels from the shared sheet.
 * Each shape is converted from units to pixels, limited to the sizes worth drawing, looked up in
 * the sheet and appended as four corners, against the clock from the lower left. Cutting works
 * afterwards on what has been collected, so it has to follow the painting that it should affect.
 * Colours are multiplied by their alpha before they go into a corner.
 */
#include "engine/interface/drawing/Painter.h"

#include <array>
#include <cmath>

namespace {

uint32_t Ink(Colour colour) {
  return Colour(colour.r * colour.a, colour.g * colour.a, colour.b * colour.a, colour.a).Packed();
}

uint32_t Mixed(uint32_t a, uint32_t b, float t) {
  if (a == b) return a;
  uint32_t mixed = 0;
  for (int shift = 0; shift < 32; shift += 8) {
    const float from = static_cast<float>(a >> shift & 255), to = static_cast<float>(b >> shift & 255);
    mixed |= static_cast<uint32_t>(from + (to - from) * t + 0.5f) << shift;
  }
  return mixed;
}

// Icons are drawn at few sizes, so that one which grows or shrinks doesn't fill the sheet.
int DrawnSize(float pixels, int largest) {
  // Rounded up in steps of 1, 8 or 32: 100 becomes 104, 300 becomes 320, and 1100 would be 1120
  // but stops at the largest.
  const int size = std::max(1, static_cast<int>(std::lround(pixels)));
  const int step = size <= 96 ? 1 : size <= 256 ? 8 : 32;
  return std::min((size + step - 1) / step * step, largest);
}

// In pixels; what is larger is stretched.
constexpr int kLargestIcon = 1024, kLargestIconInWorld = 256;
constexpr float kLargestLetter = 512, kLargestLetterInWorld = 96;  // corners, too

}  // namespace

// Scales two channels at a time, so that each has 8 spare bits for its product. Alpha shrinks with
// the colours, as they are multiplied by it: at 0.5 the share is 128, and 255 becomes 127.
uint32_t Faded(uint32_t ink, float alpha) {
  if (alpha >= 1) return ink;
  const uint32_t share = static_cast<uint32_t>(std::max(alpha, 0.0f) * 256);
  return ((ink & 0xFF00FF) * share >> 8 & 0xFF00FF) | ((ink >> 8 & 0xFF00FF) * share & 0xFF00FF00);
}

void Painter::Quad(Vec2 min, Vec2 max, const Region& region, Colour bottom, Colour top) {
  const uint32_t low = Ink(bottom), high = Ink(top);
  const Vec2 from = region.min, to = region.min + region.size;  // its first row is the upper one
  m_quads.insert(m_quads.end(), {{Vec3(min, 0), {from.x, to.y}, low},
                                 {Vec3(max.x, min.y, 0), to, low},
                                 {Vec3(max, 0), {to.x, from.y}, high},
                                 {Vec3(min.x, max.y, 0), from, high}});
}

void Painter::Corners(const Region& region, Vec2 a, Vec2 b, Vec2 c, Vec2 d, uint32_t ink) {
  const Vec2 from = region.min, to = region.min + region.size;
  m_quads.insert(m_quads.end(), {{Vec3(a, 0), {from.x, to.y}, ink},
                                 {Vec3(b, 0), to, ink},
                                 {Vec3(c, 0), {to.x, from.y}, ink},
                                 {Vec3(d, 0), from, ink}});
}

void Painter::Icon(Vec2 min, Vec2 max, Sprite sprite, Colour colour) {
  const Vec2 pixels = (max - min) * m_pixels;
  if (pixels.x <= 0 || pixels.y <= 0) return;
  const int largest = m_inWorld ? kLargestIconInWorld : kLargestIcon;
  const Region& icon = Sheet::Icon(sprite, DrawnSize(pixels.x, largest), DrawnSize(pixels.y, largest));
  // The region is empty while the portrait of a model isn't finished, and nothing is painted until
  // it is.
  if (icon.size.x > 0) Quad(min, max, icon, colour);
}

// In the world the sizes are half powers of two: 40 has the logarithm 5.32, which is rounded to
// 5.5, so it is drawn at 45.3 pixels.
float Painter::PixelsToDraw(float size) const {
  if (!m_inWorld) return std::min(size, kLargestLetter);
  return std::exp2(std::round(std::log2(std::min(size, kLargestLetterInWorld)) * 2) / 2);
}

void Painter::Letter(Vec2 origin, const Font& font, Font::Glyph glyph, float size, float outline, Colour colour,
                     bool rests) {
  // Pixels of the sheet for each unit. Size 10 at 100 pixels a unit would need 1000 but stops at
  // 512, which makes 51.2; dividing by that below stretches the letter to its full size.
  const float pixels = PixelsToDraw(size * m_pixels) / size;
  const LetterPicture& letter = Sheet::Letter(font, glyph, size * pixels, outline * pixels);
  if (letter.region.size.x == 0) return;
  // The element's own place counts as well: with that at 0.3 and the origin at 10.4 pixels, 10.7
  // is rounded to 11, and the origin becomes 10.7.
  if (m_snaps && rests) origin = (round(origin * m_pixels + m_place) - m_place) / m_pixels;
  const Vec2 min = origin + letter.corner / pixels;
  Quad(min, min + letter.region.size / pixels, letter.region, colour);
}

void Painter::RoundBox(Vec2 min, Vec2 max, float radius, Colour bottom, Colour top) {
  radius = std::min({radius, (max.x - min.x) / 2, (max.y - min.y) / 2});
  const float pixels = std::round(radius * m_pixels * 4) / 4;
  if (max.x <= min.x || max.y <= min.y) return;
  const Region& white = Sheet::White();
  // A region without a size, within the white patch, gives all four corners the same point of the
  // texture.
  if (pixels < 1) return Quad(min, max, {white.Middle(), Vec2(0)}, bottom, top);
  // A disc pulled apart; the pixel around it keeps the straight edges smooth as well.
  const float drawn = std::round(PixelsToDraw(pixels) * 4) / 4;
  const Region& disc = Sheet::Disc(drawn);
  const float corner = pixels / m_pixels, rim = corner / drawn;
  const std::array<float, 4> x{min.x - rim, min.x + corner, max.x - corner, max.x + rim};
  const std::array<float, 4> y{min.y - rim, min.y + corner, max.y - corner, max.y + rim};
  const Vec2 middle = disc.min + Vec2(1, disc.size.y - 1);
  // Distances from the disc's middle. The sheet holds only a quarter of the disc: going down from
  // drawn + 1 to 0 and up again mirrors it, and the strips between the corners stretch a single
  // line of it.
  const std::array<float, 4> reach{drawn + 1, 0, 0, drawn + 1};
  const auto shade = [&](float height) { return Colour(Lerp(bottom, top, (height - min.y) / (max.y - min.y))); };
  for (std::size_t row = 0; row < 3; ++row)
    for (std::size_t column = 0; column < 3; ++column) {
      // A radius of half the width leaves no middle column.
      if (x[column] >= x[column + 1] || y[row] >= y[row + 1]) continue;
      const Region part{middle + Vec2(reach[column], -reach[row + 1]),
                        {reach[column + 1] - reach[column], reach[row + 1] - reach[row]}};
      Quad({x[column], y[row]}, {x[column + 1], y[row + 1]}, part, shade(y[row]), shade(y[row + 1]));
    }
}

// Walks round each quad, keeps the corners that are inside and adds one where an edge crosses the
// line. Quads before first stay as they are.
void CutQuads(std::vector<PaintedCorner>& quads, std::size_t first, Vec2 inwards, float distance) {
  thread_local std::vector<PaintedCorner> kept;
  kept.clear();
  for (std::size_t quad = first; quad + 4 <= quads.size(); quad += 4) {
    std::array<PaintedCorner, 8> left;
    std::size_t count = 0;
    for (std::size_t i = 0; i < 4; ++i) {
      const PaintedCorner& a = quads[quad + i];
      const PaintedCorner& b = quads[quad + (i + 1) % 4];
      const float insideA = dot(Vec2(a.at), inwards) - distance, insideB = dot(Vec2(b.at), inwards) - distance;
      if (insideA >= 0) left[count++] = a;
      if ((insideA >= 0) != (insideB >= 0)) {
        // With A 3 inside and B 1 outside, t is 0.75. The two lie on different sides, so the
        // divisor is never 0.
        const float t = insideA / (insideA - insideB);
        left[count++] = {glm::mix(a.at, b.at, t), glm::mix(a.from, b.from, t), Mixed(a.ink, b.ink, t)};
      }
    }
    if (count < 3) continue;
    // A fan from the first corner: three corners become 0 1 2 2, and five become 0 1 2 3 and 0 3 4
    // 4.
    for (std::size_t i = 1; i + 1 < count; i += 2)
      kept.insert(kept.end(), {left[0], left[i], left[i + 1], left[std::min(i + 2, count - 1)]});
  }
  quads.resize(first);
  quads.insert(quads.end(), kept.begin(), kept.end());
}

void Painter::Cut(Vec2 inwards, float distance) { CutQuads(m_quads, 0, inwards, distance); }

// Each cut keeps one side of a line through the middle. Up to a half, the sector is what two such
// cuts leave: a quarter clockwise has its hand at (1, 0) and behind at (0, 1), so the upper right
// stays. Beyond a half, it is one whole side and a part of the other.
void Painter::CutSector(Vec2 middle, float share, bool clockwise) {
  if (share >= 1) return;
  if (share <= 0) return m_quads.clear();
  const float side = clockwise ? 1.0f : -1.0f;  // the half that is swept first
  const float angle = share * 2 * std::numbers::pi_v<float>;
  const Vec2 hand{std::sin(angle) * side, std::cos(angle)};
  const Vec2 behind = Vec2(-hand.y, hand.x) * side;  // towards where the hand came from
  const auto cut = [middle](std::vector<PaintedCorner>& quads, Vec2 inwards) {
    CutQuads(quads, 0, inwards, dot(middle, inwards));
  };
  std::vector<PaintedCorner> second;
  if (share > 0.5f) {
    // Copied before m_quads is cut, as that cut removes the side which the copy is needed for.
    second = m_quads;
    cut(second, {-side, 0});
    cut(second, behind);
  }
  cut(m_quads, {side, 0});
  if (share < 0.5f) cut(m_quads, behind);
  m_quads.insert(m_quads.end(), second.begin(), second.end());
}
