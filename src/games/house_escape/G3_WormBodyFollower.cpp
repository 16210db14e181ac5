/*
 * Makes a worm's body trail its head along the way the head really went. Each late frame records
 * the head's position, then draws every segment towards the point that lies its share of the
 * spacing back on that path.
 */
#include "games/house_escape/G3_WormBodyFollower.h"

#include "engine/time/Time.h"

void G3_WormBodyFollower::LateFrame() {
  if (m_path.empty() || Distance(m_path.front(), Position()) >= recordDistance) m_path.push_front(Position());
  if (m_path.size() > maxPathPoints) m_path.pop_back();

  const float dt = Time::Delta();
  float back = 0;
  for (const Ref<Transform>& segment : segments) {
    // Counted before the null check, so a missing segment leaves a gap and the rest keep their
    // places.
    back += segmentSpacing;
    if (!segment) continue;
    const Vec3 target = PointAtDistance(back);
    segment->SetPosition(Lerp(segment->Position(), target, Clamp01(followSpeed * dt)));
    const Vec3 way = target - segment->Position();
    if (SquaredLength(way) > 1e-4f)
      segment->SetRotation(Slerp(segment->Rotation(), LookRotation(way), Clamp01(rotationSpeed * dt)));
  }
  if (headVisual)
    headVisual->SetLocalRotation(Yaw(headSwayAngle * std::sin(static_cast<float>(Time::Now()) * headSwaySpeed)));
}

Vec3 G3_WormBodyFollower::PointAtDistance(float distance) const {
  for (std::size_t i = 1; i < m_path.size(); ++i) {
    const float piece = Distance(m_path[i - 1], m_path[i]);
    // With pieces of 0.5, a distance of 0.6 leaves 0.1 for the second piece, a fifth of the way
    // along it.
    if (distance <= piece) return Lerp(m_path[i - 1], m_path[i], distance / piece);
    distance -= piece;
  }
  // While the path is still shorter than the body, the hindmost segments gather at its oldest
  // point.
  return m_path.back();
}
