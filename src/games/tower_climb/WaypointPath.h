#pragma once

#include "engine/objects/Object.h"

#include <algorithm>
#include <vector>

// A way through the scene, point by point. Past its ends the last point counts, and for a missing one its own place.
class WaypointPath : public Component {
 public:
  std::vector<Ref<Transform>> Points;

  int LastIndex() const { return std::max(0, static_cast<int>(Points.size()) - 1); }
  Vec3 PointAt(int index) const {
    if (Points.empty()) return Position();
    const Ref<Transform>& point = Points[static_cast<std::size_t>(std::clamp(index, 0, LastIndex()))];
    return point ? point->Position() : Position();
  }
};
