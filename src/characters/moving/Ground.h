#pragma once

#include "characters/Layers.h"
#include "engine/physics/Physics.h"

// Whether whoever comes to stand here falls onto something, and not only onto somebody.
inline bool HasGround(Vec3 place) {
  return Physics::Raycast(place + kUp, -kUp, kInfinity, LayerMask::All().Without(kCharacterLayer)).has_value();
}
