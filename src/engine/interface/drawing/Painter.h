#pragma once

#include "engine/interface/drawing/Sheet.h"

#include <vector>

// A corner of a painted quad: where on the canvas or element, and where on its texture in pixels.
struct PaintedCorner {
  Vec3 at;
  Vec2 from;
  uint32_t ink;  // multiplied by its alpha
};

// Collects what a Graphic shows, as quads in the element's own units. The texture is the shared sheet, unless the
// graphic has one of its own.
class Painter {
 public:
  Painter(std::vector<PaintedCorner>& quads, float pixels) : m_quads(quads), m_pixels(pixels) {}

  float Pixels() const { return m_pixels; }  // to draw letters and shapes in, for each unit
  // For an element that is neither turned nor scaled: letters that rest go to whole pixels of the screen.
  void StandsAt(Vec2 pixel) {
    m_place = pixel;
    m_snaps = true;
  }
  // What is seen from anywhere: its letters and corners are drawn at few sizes, and stretched.
  void StandsInWorld() { m_inWorld = true; }

  void Quad(Vec2 min, Vec2 max, const Region& region, Colour bottom, Colour top);
  void Quad(Vec2 min, Vec2 max, const Region& region, Colour colour) { Quad(min, max, region, colour, colour); }
  // Any quad: its lower left corner first, then against the clock.
  void Corners(const Region& region, Vec2 a, Vec2 b, Vec2 c, Vec2 d, uint32_t ink);
  void Icon(Vec2 min, Vec2 max, Sprite sprite, Colour colour);
  void Letter(Vec2 origin, const Font& font, Font::Glyph glyph, float size, float outline, Colour colour,
              bool rests = true);
  void RoundBox(Vec2 min, Vec2 max, float radius, Colour bottom, Colour top);

  // Cuts away what has been painted beyond a line: only points with dot(point, inwards) >= distance stay.
  void Cut(Vec2 inwards, float distance);
  // Keeps a share of what has been painted, as a clock's hand sweeps over it from the top.
  void CutSector(Vec2 middle, float share, bool clockwise);

 private:
  float PixelsToDraw(float size) const;

  std::vector<PaintedCorner>& m_quads;
  float m_pixels;
  Vec2 m_place{0};
  bool m_snaps = false;
  bool m_inWorld = false;
};

// The same for quads that stand anywhere; they keep four corners each, some of which may fall together.
void CutQuads(std::vector<PaintedCorner>& quads, std::size_t first, Vec2 inwards, float distance);

uint32_t Faded(uint32_t ink, float alpha);
