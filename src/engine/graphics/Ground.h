#pragma once

#include "engine/graphics/Texture.h"

// What large floors are made of. A pale texture of 4 m, multiplied with the colour below it: snow may be made of sand,
// and moss of grass.
enum class Ground {
  Tiles,   // faint squares, for toys, plates and machines
  Boards,  // they run along x
  Slabs,
  Grass,
  Sand,
  Rock,  // cracked
};

TextureRef PaintGround(Ground ground);
