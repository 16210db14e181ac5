#pragma once

#include "engine/graphics/Material.h"
#include "engine/graphics/Renderer.h"

// A band between two points of the world, such as a rope or a guide to the next goal. Its material's texture runs
// along it, repeated in its own proportions; the texture offset's x moves it on.
class Line : public Renderer {
 public:
  void SetEnds(Vec3 from, Vec3 to);
  Vec3 From() const { return m_from; }
  Vec3 To() const { return m_to; }

  float m_width = 0.2f;
  MaterialRef m_material = Material::Plain();
  Material& OwnMaterial();  // made when first asked for

  Bounds WorldBounds() const override;
  void Draw(DrawList& list) const override;

 private:
  Vec3 m_from{0}, m_to{0};
  const Material* m_own = nullptr;
};
