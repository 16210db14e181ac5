#pragma once

#include "engine/graphics/DrawList.h"

#include <span>

// A band through the world that shows its flat side to the eye, or always to one direction. The texture's upward
// direction runs along it.
struct RibbonPoint {
  Vec3 at;
  float width;
  uint32_t ink;
  float along;  // in textures
};

void AddRibbon(DrawList& list, const Texture* texture, std::span<const RibbonPoint> points, Vec3 facing = Vec3(0));
