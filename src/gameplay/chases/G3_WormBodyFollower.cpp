/*
 * Records the head's way as a list of points and, after each frame's movement, draws every link
 * towards the point that lies its own distance back along that way. After a leap, or at the start,
 * the way is laid out anew as a straight line.
 */
#include "gameplay/chases/G3_WormBodyFollower.h"

#include "engine/time/Time.h"

// Behind it, as if it had come from there.
void G3_WormBodyFollower::LayStraight() {
  m_path.clear();
  const float length = segmentSpacing * static_cast<float>(segments.size());
  m_path = {Position(), Position() - transform().Forward() * length};
  for (std::size_t i = 0; i < segments.size(); ++i)
    if (segments[i])
      segments[i]->Place(PointAtDistance(segmentSpacing * static_cast<float>(i + 1)), transform().Rotation());
}

void G3_WormBodyFollower::LateFrame() {
  constexpr float kLeap = 2;  // farther than it crawls in a frame
  if (m_path.empty() || Distance(m_path.front(), Position()) > kLeap) LayStraight();
  if (Distance(m_path.front(), Position()) >= recordDistance) m_path.push_front(Position());
  // At most one point is added a frame, so removing one is enough. 600 points at least 0.05 apart
  // reach back about 30 metres.
  if (m_path.size() > maxPathPoints) m_path.pop_back();

  const float dt = Time::Delta();
  float back = 0;
  for (const Ref<Transform>& segment : segments) {
    // Counted before the check, so that a missing link leaves a gap and the others keep their
    // distance.
    back += segmentSpacing;
    if (!segment) continue;
    const Vec3 target = PointAtDistance(back);
    segment->SetPosition(Lerp(segment->Position(), target, Clamp01(followSpeed * dt)));
    const Vec3 way = target - segment->Position();
    // Within a centimetre of its target the direction means little, and it keeps its rotation.
    if (SquaredLength(way) > 1e-4f)
      segment->SetRotation(Slerp(segment->Rotation(), LookRotation(way), Clamp01(rotationSpeed * dt)));
  }
  if (headVisual)
    headVisual->SetLocalRotation(Yaw(headSwayAngle * std::sin(static_cast<float>(Time::Now()) * headSwaySpeed)));
}

Vec3 G3_WormBodyFollower::PointAtDistance(float distance) const {
  for (std::size_t i = 1; i < m_path.size(); ++i) {
    const float piece = Distance(m_path[i - 1], m_path[i]);
    // For 0.6 with pieces of 0.5 and 0.4, 0.1 is left after the first, a quarter of the second.
    if (distance <= piece) return Lerp(m_path[i - 1], m_path[i], distance / piece);
    distance -= piece;
  }
  return m_path.back();
}
