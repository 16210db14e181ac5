#pragma once

#include "collections/zones/MapLayout.h"
#include "engine/graphics/Colour.h"

// A round lawn with a fence, and places on it: a half circle before the player, and stands at the fence.
struct LawnLook {
  const char* name;
  Colour grass, path, fence;
  const char* tree;
};
MapLayout& AddLawn(const LawnLook& look);

constexpr float kLawnRadius = 25;
Vec3 OnLawn(float degrees, float radius);  // 0 is straight ahead of the player, 90 to his right
