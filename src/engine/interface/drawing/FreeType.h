#pragma once

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

// The library that draws letters and curves; there as long as the program runs.
inline FT_Library FreeType() {
  static const FT_Library library = [] {
    FT_Library made = nullptr;
    FT_Init_FreeType(&made);
    return made;
  }();
  return library;
}

inline FT_Pos Subpixels(float pixels) { return static_cast<FT_Pos>(pixels * 64 + (pixels < 0 ? -0.5f : 0.5f)); }
