/*
 * Keeps a ball's centre in the object's own space, and its radius; MakeShape() derives the world
 * shape.
 */
#pragma once

#include "engine/physics/Collider.h"

class SphereCollider : public Collider {
 public:
  Vec3 Centre() const { return m_centre; }
  float Radius() const { return m_radius; }
  void SetCentre(Vec3 centre);
  void SetRadius(float radius);

  Shape MakeShape() const override;

 private:
  Vec3 m_centre{0};
  float m_radius = 0.5f;
};
