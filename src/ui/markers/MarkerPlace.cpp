#include "ui/markers/MarkerPlace.h"

MarkerPlace MarkerPlace::Of(Vec3 viewportPoint, Vec2 canvas, Vec2 marker) {
  Vec2 way = (Vec2(viewportPoint) - 0.5f) * canvas;
  const bool behind = viewportPoint.z <= 0;
  if (behind) way = -way;                       // it appears on the opposite side
  if (behind && way == Vec2(0)) way = {0, -1};  // straight behind: no side is better than another
  const Vec2 room = max((canvas - marker) * 0.5f, Vec2(1));
  const Vec2 reach = abs(way) / room;  // 1 at the edge
  MarkerPlace place{.at = way, .angle = std::atan2(way.y, way.x) * kDegrees - 90};
  const float farthest = std::max(reach.x, reach.y);
  if (!behind && farthest <= 1) return place;
  place.at = way / farthest;
  place.edge = reach.x > reach.y ? Vec2(std::copysign(1.0f, way.x), 0) : Vec2(0, std::copysign(1.0f, way.y));
  return place;
}
