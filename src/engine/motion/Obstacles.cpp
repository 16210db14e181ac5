/*
 * Answers sweeps and overlap tests from a list of nearby solid colliders that pass a filter. Begin
 * sets the filter and empties the list, so it comes before the first query. Both queries go
 * through LookAround, which asks Space again only when the box reaches beyond the known one or the
 * count of departures has changed.
 */
#include "engine/motion/Obstacles.h"

#include "engine/physics/Space.h"

namespace {

constexpr float kTouching = 1e-3f;  // metres: what rests on something reaches into it no deeper
constexpr float kAtOnce = 1e-4f;    // metres between hits that count as one

}  // namespace

void Obstacles::Begin(Filter counts) {
  m_counts = std::move(counts);
  m_near.clear();
  m_known = {};
}

void Obstacles::LookAround(const Bounds& bounds) {
  const bool known = m_known.Contains(bounds.min) && m_known.Contains(bounds.max);
  if (known && m_departures == Space::Departures()) return;
  m_departures = Space::Departures();
  m_known.Add(bounds);
  m_near.clear();
  Space::ForEachNear(m_known, Space::kSolid, [this](Placed& placed) {
    if (m_counts(placed)) m_near.push_back(&placed);
  });
}

std::optional<Obstacles::Hit> Obstacles::Sweep(const Probe& probe, Vec3 motion, const Placed* without) {
  const float length = Length(motion);
  if (length == 0) return {};
  Bounds way = probe.GetBounds();
  way.Add(probe.Moved(motion).GetBounds());
  LookAround(way);
  Hit first;
  for (Placed* placed : m_near) {
    if (placed == without || !placed->bounds.Touches(way)) continue;
    // Hits up to 0.1 mm behind the best still compete, and the normal most against the motion
    // wins. For a motion of 2 m that is a share of 0.00005.
    float share = std::min(first.share + kAtOnce / length, 1.0f);
    Gap at;
    if (!placed->shape.Stops(probe, motion, share, at)) continue;
    const bool sooner = share < first.share - kAtOnce / length;
    if (first.placed && !sooner && dot(at.normal, motion) >= dot(first.normal, motion)) continue;
    first = {placed, at.normal, at.point, std::min(share, first.share)};
  }
  if (!first.placed) return {};
  return first;
}

Vec3 Obstacles::WayOut(const Probe& probe, std::vector<Ref<Collider>>* who) {
  Vec3 way{0};
  for (int turn = 0; turn < 4; ++turn) {
    const Probe there = probe.Moved(way);
    const Bounds bounds = there.GetBounds();
    LookAround(bounds);
    Gap deepest{-kTouching};
    for (Placed* placed : m_near) {
      if (!placed->bounds.Touches(bounds)) continue;
      const Gap gap = placed->shape.GapTo(there);
      if (gap.distance >= -kTouching) continue;
      if (turn == 0 && who) who->emplace_back(*placed->collider);
      if (gap.distance < deepest.distance) deepest = gap;
    }
    if (deepest.distance >= -kTouching) break;
    // The distance is negative here, so -0.03 moves the probe 0.03 along the normal. The next turn
    // measures again, since leaving one collider may lead into another.
    way -= deepest.normal * deepest.distance;
  }
  return way;
}
