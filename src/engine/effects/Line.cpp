/*
 * Draws a ribbon between two points in world space; the object's own transform plays no part.
 */
#include "engine/effects/Line.h"

#include "engine/effects/Ribbon.h"

void Line::SetEnds(Vec3 from, Vec3 to) {
  m_from = from;
  m_to = to;
}

Material& Line::OwnMaterial() {
  // Copies when the material isn't the copy made here, so changes don't reach others that share
  // it. Assigning another material leads to a new copy.
  if (m_own != m_material.get()) m_material = std::make_shared<Material>(*m_material);
  m_own = m_material.get();
  return *m_material;
}

Bounds Line::WorldBounds() const {
  Bounds bounds;
  const Vec3 half(m_width / 2);
  bounds.Add({glm::min(m_from, m_to) - half, glm::max(m_from, m_to) + half});
  return bounds;
}

void Line::Draw(DrawList& list) const {
  const Look look(*m_material);
  // Repeats of the texture: 4 long and 0.5 wide with a tiling of 1 gives 8. The lower limit avoids
  // dividing by a width of zero.
  const float length = Distance(m_from, m_to) / std::max(m_width, 1e-3f) * look.tiling.x;
  const uint32_t ink = look.colour.Ink(look.glow > 0);
  // A few pieces, so that a long one doesn't bend its texture towards the eye.
  constexpr int kPieces = 8;
  RibbonPoint points[kPieces + 1];
  for (int i = 0; i <= kPieces; ++i) {
    const float share = static_cast<float>(i) / kPieces;
    points[i] = {Lerp(m_from, m_to, share), m_width, ink, length * share + look.tiling.z};
  }
  AddRibbon(list, look.texture, points);
}
