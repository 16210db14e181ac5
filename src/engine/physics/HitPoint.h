#pragma once

#include "engine/maths/Maths.h"

class Collider;

// Where a ray or a moving shape met a collider.
struct HitPoint {
  Vec3 point{0};
  Vec3 normal = kUp;   // out of the collider
  float distance = 0;  // moved until then
  Collider* collider = nullptr;
};
