/*
 * Draws one flat, dark quad around the object's origin, which turns and scales with the object.
 */
#include "engine/effects/GroundShadow.h"

#include "engine/effects/SpriteRenderer.h"
#include "engine/graphics/DrawList.h"

Bounds GroundShadow::WorldBounds() const {
  return Bounds::Around(kZero, {m_size.x, 0.1f, m_size.z}).Placed(transform().Matrix());
}

void GroundShadow::Draw(DrawList& list) const {
  static const TextureRef spot = TextureOf("particles/soft");
  constexpr float kAbove = 0.03f;  // the ground
  const uint32_t ink = Colours::Ink.WithAlpha(0.45f).Ink();
  // Lifted a little so that it doesn't lie in the same plane as the ground.
  const Mat4& matrix = transform().Matrix();
  auto quad = list.AddQuads(spot.get(), 1, Vec3(matrix[3]));
  int i = 0;
  for (const Vec2 at : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)})
    quad[i++] = {TransformPoint(matrix, Vec3((at.x - 0.5f) * m_size.x, kAbove, (at.y - 0.5f) * m_size.z)), at, ink};
}
