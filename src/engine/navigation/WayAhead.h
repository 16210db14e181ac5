#pragma once

#include "engine/navigation/NavPath.h"

// Shows somebody the way to a place, corner by corner.
class WayAhead {
 public:
  Vec3 Next(Vec3 from, Vec3 to);  // the next corner, or the place itself; as often as you like

 private:
  NavPath m_path;
  double m_plannedAt = -kInfinity;
};
