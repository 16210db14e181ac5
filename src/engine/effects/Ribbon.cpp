/*
 * Builds a band from a line of points, with one quad between each two neighbours.
 */
#include "engine/effects/Ribbon.h"

void AddRibbon(DrawList& list, const Texture* texture, std::span<const RibbonPoint> points, Vec3 facing) {
  if (points.size() < 2) return;
  const Vec3 eye = list.GetView().position;
  const std::size_t count = points.size();
  auto quads = list.AddQuads(texture, static_cast<int>(count) - 1, points[count / 2].at);
  Vec3 side = kRight;
  for (std::size_t i = 0; i < count; ++i) {
    const RibbonPoint& point = points[i];
    const Vec3 along = points[std::min(i + 1, count - 1)].at - points[i ? i - 1 : 0].at;
    const Vec3 front = facing == kZero ? eye - point.at : facing;
    // Where the points coincide or the band runs straight at the eye, there is no sideways
    // direction; the previous one is kept.
    if (const Vec3 across = Normalized(cross(along, front)); across != kZero) side = across;
    const LooseVertex left{point.at - side * (point.width / 2), {0, 1 - point.along}, point.ink};
    const LooseVertex right{point.at + side * (point.width / 2), {1, 1 - point.along}, point.ink};
    // Each inner point closes one quad and opens the next: point 1 fills corners 2 and 3, then 4
    // and 5.
    if (i > 0) {
      quads[i * 4 - 2] = right;
      quads[i * 4 - 1] = left;
    }
    if (i + 1 < count) {
      quads[i * 4] = left;
      quads[i * 4 + 1] = right;
    }
  }
}
