/*
 * Gives points along a line; distances are true lengths only while the direction has length 1.
 */
#pragma once

#include "engine/maths/Maths.h"

struct Ray {
  Vec3 from{0};
  Vec3 direction = kForward;  // of length 1

  Vec3 At(float distance) const { return from + direction * distance; }
};
