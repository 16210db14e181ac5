#pragma once

#include "engine/maths/Random.h"
#include "engine/objects/Object.h"

// Where bots stroll and appear: a ball around its place.
class SphereZone : public Component {
 public:
  float Radius = 5;

  Vec3 RandomPoint() const { return Position() + Radius * Random::InBall(); }
};

// The same as a box in the world.
class BoundsZone : public Component {
 public:
  Bounds m_bounds;

  Vec3 RandomPoint() const { return Random::InBox(m_bounds); }
};
