/*
 * Moves both ends to the mesh, has the ground plan the polygons between them, and lets Detour pull
 * the way taut into corners.
 */
#include "engine/navigation/NavPath.h"

#include "engine/navigation/NavGround.h"

bool NavPath::Find(Vec3 from, Vec3 to, const NavFilter& filter, float within) {
  Clear();
  m_reaches = false;
  const NavGround* ground = NavGround::Current();
  if (!ground) return false;
  const dtQueryFilter allowed = ToFilter(filter);
  const NavGround::Spot start = ground->Nearest(from, within, allowed);
  NavGround::Spot goal = ground->Nearest(to, within, allowed);
  if (!start || !goal) return false;

  // Kept because Plan changes the goal when it can't be reached; a different polygon afterwards
  // means that the path falls short.
  const dtPolyRef wanted = goal.polygon;
  const auto way = ground->Plan(start, goal, allowed);
  m_reaches = goal.polygon == wanted;
  // Room for the start, the goal and a corner for each polygon; then cut to what was found.
  m_corners.resize(way.size() + 2);
  int count = 0;
  ground->Query().findStraightPath(&start.at.x, &goal.at.x, way.data(), static_cast<int>(way.size()), &m_corners[0].x,
                                   nullptr, nullptr, &count, static_cast<int>(m_corners.size()));
  m_corners.resize(static_cast<std::size_t>(count));
  return true;
}

float NavPath::Length() const {
  float length = 0;
  for (std::size_t i = 1; i < m_corners.size(); ++i) length += Distance(m_corners[i - 1], m_corners[i]);
  return length;
}
