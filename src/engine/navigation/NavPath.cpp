#include "engine/navigation/NavPath.h"

#include "engine/navigation/NavMesh.h"

bool NavPath::Find(Vec3 from, Vec3 to, const NavFilter& filter, float within) {
  Clear();
  return NavMesh::Nearest(from, within, filter.areas) && NavMesh::Nearest(to, within, filter.areas);
}

float NavPath::Length() const {
  float length = 0;
  for (std::size_t i = 1; i < m_corners.size(); ++i) length += Distance(m_corners[i - 1], m_corners[i]);
  return length;
}
