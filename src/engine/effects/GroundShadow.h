#pragma once

#include "engine/graphics/Renderer.h"

// A soft dark spot right below a character, which tells where it will land even where the sun's shadow falls far away.
// Hang it at the feet.
class GroundShadow : public Renderer {
 public:
  Vec3 m_size{1};  // across, and along z; as high as it is thick

  Bounds WorldBounds() const override;
  void Draw(DrawList& list) const override;
};
