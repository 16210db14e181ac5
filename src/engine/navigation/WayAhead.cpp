#include "engine/navigation/WayAhead.h"

#include "engine/time/Time.h"

// One that he has all but reached is behind him.
Vec3 WayAhead::Next(Vec3 from, Vec3 to) {
  constexpr float kReached = 1, kPlansEvery = 0.2f;
  if (Time::Now() > m_plannedAt + kPlansEvery) {
    m_plannedAt = Time::Now();
    m_path.Find(from, to);
  }
  const std::span<const Vec3> corners = m_path.Corners();
  for (std::size_t i = 1; i + 1 < corners.size(); ++i)
    if (FlatDistance(corners[i], from) > kReached) return corners[i];
  return to;
}
