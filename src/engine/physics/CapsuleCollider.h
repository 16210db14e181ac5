#pragma once

#include "engine/physics/Collider.h"

// Stands along its object's up.
class CapsuleCollider : public Collider {
 public:
  Vec3 Centre() const { return m_centre; }
  float Radius() const { return m_radius; }
  float Height() const { return m_height; }  // from end to end
  void SetCapsule(float radius, float height, Vec3 centre);

  Shape MakeShape() const override;

 private:
  Vec3 m_centre{0, 1, 0};
  float m_radius = 0.5f;
  float m_height = 2;
};
