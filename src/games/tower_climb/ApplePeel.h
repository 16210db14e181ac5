#pragma once

#include "engine/graphics/MeshRenderer.h"

#include <span>

// What the way up the tower is made of: slabs of peel, with the flesh on top and pale undersides.
struct PeelPiece {
  Vec3 at{0};  // the middle of its top
  Vec3 size{0};
  Vec3 turn{0};
};

// They are solid, and below the object that is being built. Where each has the same pieces, they share a mesh.
MeshRenderer& AddPeel(const char* name, Vec3 at, std::span<const PeelPiece> pieces, Colour tint);
