#pragma once

#include "engine/maths/Random.h"

// Chance for those who walk about.
class WaypointUtil {
 public:
  static inline float m_randomOffset = 1;  // how far from a waypoint bots may aim

  static Vec3 RandomPlanarDirection() { return Yaw(Random::Between(0.0f, 360.0f)) * kForward; }
  static Vec3 RandomPointInBounds(const Bounds& bounds) { return Random::InBox(bounds); }
  static float PlanarDistance(Vec3 a, Vec3 b) { return FlatDistance(a, b); }
  static float RandomOffset(float a, float b, float c, float d);  // from a to b, or as often from c to d
  // From [0, range), in random order; all of them, with a log line, when there are fewer than asked for.
  static std::vector<int> RandomDistinctIndices(int count, int range);
};
