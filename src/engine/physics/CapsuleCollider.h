#pragma once

#include "engine/physics/Collider.h"

// Stands along its object's up.
class CapsuleCollider : public Collider {
 public:
  Vec3 Centre() const { return m_centre; }
  float Radius() const { return m_radius; }
  float Height() const { return m_height; }  // from end to end
  void SetCentre(Vec3 centre) { m_centre = centre; }
  void SetSize(float radius, float height) {
    m_radius = radius;
    m_height = height;
  }

 private:
  Vec3 m_centre{0};
  float m_radius = 0.5f;
  float m_height = 2;
};
