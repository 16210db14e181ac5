#pragma once

#include "engine/maths/Maths.h"
#include "engine/navigation/NavArea.h"

#include <span>
#include <vector>

// A way over the mesh. Keep one and plan with it again and again: it allocates once.
class NavPath {
 public:
  // Both ends are first moved to the mesh. False, and no corners, when one is further from it than `within`.
  // Where the goal can't be reached, the path leads as near to it as there is a way.
  bool Find(Vec3 from, Vec3 to, const NavFilter& filter = {}, float within = 2);
  void Clear() { m_corners.clear(); }

  std::span<const Vec3> Corners() const { return m_corners; }  // the first is the start
  bool Reaches() const { return m_reaches; }                   // the goal itself
  float Length() const;

 private:
  std::vector<Vec3> m_corners;
  bool m_reaches = false;
};
