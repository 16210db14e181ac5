/*
 * Records the object's path as points that age, and draws them as bands narrowing with age. Draw
 * cuts the list wherever a point begins a new band and gives each piece to AddRibbon.
 */
#include "engine/effects/Trail.h"

#include "engine/effects/Ribbon.h"
#include "engine/time/Time.h"

void Trail::SetColours(Colour atObject, Colour atEnd) { m_gradient = {{0, atObject}, {1, atEnd}}; }

void Trail::Emit(bool emits) {
  // Only the change from off to on begins a new band; repeated calls don't cut it.
  if (emits && !m_emits) m_begins = true;
  m_emits = emits;
}

void Trail::TurnedOn() {
  Renderer::TurnedOn();
  Clear();
}

void Trail::LateFrame() {
  constexpr float kStep = 0.08f;  // metres between two points
  for (Point& point : m_points) point.age += Time::Delta();
  // The first of the old ones stays until its neighbour is old too: the band ends between them.
  std::size_t old = 0;
  while (old < m_points.size() && m_points[old].age >= m_seconds) ++old;
  if (old == m_points.size())
    m_points.clear();
  else if (old > 1)
    m_points.erase(m_points.begin(), m_points.begin() + static_cast<std::ptrdiff_t>(old - 1));

  if (!m_emits) return;
  const Vec3 here = Position();
  if (!m_points.empty() && Distance(m_points.back().at, here) > m_leap) Clear();
  // A band starts with two points, one fixed and one that follows the object, so the look at the
  // second to last below is valid.
  if (std::exchange(m_begins, false) || m_points.empty())
    m_points.insert(m_points.end(), {{here, 0, true}, {here, 0, false}});
  else if (Distance(m_points[m_points.size() - 2].at, here) > kStep)
    m_points.push_back({here, 0, false});
  else
    m_points.back() = {here, 0, false};
}

Bounds Trail::WorldBounds() const {
  Bounds bounds;
  for (const Point& point : m_points) bounds.Add(Bounds::Around(point.at, Vec3(m_width)));
  return bounds;
}

void Trail::Draw(DrawList& list) const {
  static std::vector<RibbonPoint> band;
  band.clear();
  const auto finish = [&] {
    AddRibbon(list, m_texture.get(), band, m_facing);
    band.clear();
  };
  for (const Point& point : m_points) {
    // For the very first point the band is still empty, which AddRibbon ignores.
    if (point.begins) finish();
    const float share = Clamp01(point.age / m_seconds);
    band.push_back({point.at, m_width * (1 - share), Colour(m_gradient.At(share)).Ink(), share});
  }
  finish();
}
