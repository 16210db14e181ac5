#pragma once

#include "engine/graphics/Texture.h"
#include "engine/interface/Sprite.h"
#include "engine/interface/drawing/Font.h"

// A part of the sheet, in its pixels.
struct Region {
  Vec2 min{0};
  Vec2 size{0};
  Vec2 Middle() const { return min + size * 0.5f; }
};

struct LetterPicture {
  Region region;
  Vec2 corner{0};  // its bottom left, from the letter's origin, in pixels
};

// Every letter, icon and rounded corner that the interface shows, drawn once for each size in pixels and kept on one
// texture: so all of it is drawn together.
class Sheet {
 public:
  static const LetterPicture& Letter(const Font& font, Font::Glyph glyph, float pixels, float outlinePixels);
  // Pictures of models take their time: a little is drawn in each frame, and they are missing until they are whole.
  static const Region& Icon(Sprite sprite, int width, int height);
  static int MissingCount();  // how often one was missing
  // The upper right quarter, with a clear pixel around it; the middle is a pixel from the lower left corner.
  static const Region& Disc(float radius);
  static const Region& White();

  static const Texture& GetTexture();
  // Grows when the sheet begins anew, as it was full or another scene comes: what was taken from it before is void.
  static int Generation();
};
