/*
 * Answers questions about the current scene's ground; having no ground and finding no spot near
 * enough both give an empty result.
 */
#include "engine/navigation/NavMesh.h"

#include "engine/navigation/NavGround.h"

bool NavMesh::Exists() { return NavGround::Current() != nullptr; }

std::optional<NavPoint> NavMesh::Nearest(Vec3 point, float within, NavAreas areas) {
  const NavGround* ground = NavGround::Current();
  if (!ground) return {};
  const NavGround::Spot spot = ground->Nearest(point, within, ToFilter(areas));
  if (!spot) return {};
  return NavPoint{spot.at, ground->AreaOf(spot)};
}
