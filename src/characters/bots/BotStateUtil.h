#pragma once

#include "engine/navigation/NavMesh.h"
#include "engine/navigation/NavPath.h"

// Measures and ways for bots.
class BotStateUtil {
 public:
  static void PlanarAndVerticalDistance(Vec3 a, Vec3 b, float& planar, float& vertical) {
    planar = FlatDistance(a, b);
    vertical = std::abs(a.y - b.y);
  }
  static float PlanarDistanceSquared(Vec3 a, Vec3 b) { return SquaredLength(Flat(a - b)); }
  static bool IsOnNavMesh(Vec3 point) { return NavMesh::Nearest(point, 1).has_value(); }
  // False when one end is further from the mesh than the radius.
  static bool CalculatePath(NavPath& path, Vec3 from, Vec3 to, float radius, const NavFilter& filter = {}) {
    return path.Find(from, to, filter, radius);
  }
};
