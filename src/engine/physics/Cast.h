#pragma once

#include "engine/physics/HitPoint.h"
#include "engine/physics/Shape.h"

#include <optional>

// A probe on its way: it passes through what it starts in, and remembers the first thing that it meets.
class Cast {
 public:
  Cast(const Probe& probe, Vec3 direction, float length)
      : m_probe(probe), m_length(std::min(length, kFarthest)), m_motion(Normalized(direction) * m_length) {}

  const Probe& GetProbe() const { return m_probe; }
  Vec3 Motion() const { return m_motion; }
  void Meet(const Shape& shape, Collider& collider) {
    float share = m_share;
    Gap at;
    if (!shape.Stops(m_probe, m_motion, share, at) || (share == 0 && at.distance < -kInside)) return;
    m_share = share;
    m_hit = {at.point, at.normal, share * m_length, &collider};
  }
  std::optional<HitPoint> Hit() const { return m_hit.collider ? std::optional(m_hit) : std::nullopt; }

 private:
  static constexpr float kFarthest = 10000;
  static constexpr float kInside = 1e-3f;  // what stands on a floor still meets the floor

  Probe m_probe;
  float m_length;
  Vec3 m_motion;
  float m_share = 1;
  HitPoint m_hit;
};
