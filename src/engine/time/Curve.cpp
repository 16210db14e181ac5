/*
 * Gives values between hand-set keys: numbers on a smooth curve, colours on straight blends. The
 * constructor fixes a slope for each point, and At joins two neighbours with a cubic that meets
 * both slopes. Keys must be in rising order, since both lookups search by halving.
 */
#include "engine/time/Curve.h"

Curve::Curve(std::vector<Vec2> points) {
  m_keys.reserve(points.size());
  for (const Vec2 point : points) m_keys.push_back({point.x, point.y, 0});
  const auto rise = [this](std::size_t i) {
    const Key &a = m_keys[i], &b = m_keys[i + 1];
    return b.x > a.x ? (b.y - a.y) / (b.x - a.x) : 0;
  };
  for (std::size_t i = 0; i < m_keys.size() && m_keys.size() > 1; ++i) {
    // An end point has one neighbour, so its rise counts twice. Elsewhere the harmonic mean leans
    // to the flatter side: rises of 1 and 3 give 1.5.
    const float before = rise(i > 0 ? i - 1 : 0), after = rise(i + 1 < m_keys.size() ? i : i - 1);
    // Level at a peak, and never so steep that the curve would pass the next point.
    m_keys[i].slope = before * after > 0 ? 2 * before * after / (before + after) : 0;
  }
}

float Curve::At(float x) const {
  if (m_keys.empty()) return 0;
  if (x <= m_keys.front().x) return m_keys.front().y;
  // The key found lies strictly after x, so the width below is never 0, even where two keys share
  // an x.
  const auto next = std::ranges::upper_bound(m_keys, x, {}, &Key::x);
  if (next == m_keys.end()) return m_keys.back().y;
  const Key &a = next[-1], &b = *next;
  const float width = b.x - a.x, t = (x - a.x) / width;
  const float back = 1 - t;
  return (1 + 2 * t) * back * back * a.y + t * back * back * width * a.slope + t * t * (3 - 2 * t) * b.y -
         t * t * back * width * b.slope;
}

Vec4 Gradient::At(float share) const {
  if (m_keys.empty()) return Vec4(1);
  const auto next = std::ranges::upper_bound(m_keys, share, {}, &Key::at);
  if (next == m_keys.begin()) return next->color;
  if (next == m_keys.end()) return m_keys.back().color;
  return Lerp(next[-1].color, next->color, InverseLerp(next[-1].at, next->at, share));
}
