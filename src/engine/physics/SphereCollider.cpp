/*
 * Makes the shape of a ball, a capsule for which no more than centre, axes and radius are given.
 * Both setters end in Reshape(). Radius 0.5 under scale (1, -3, 2) becomes 1.5.
 */
#include "engine/physics/SphereCollider.h"

#include "engine/physics/Shape.h"

void SphereCollider::SetCentre(Vec3 centre) {
  m_centre = centre;
  Reshape();
}

void SphereCollider::SetRadius(float radius) {
  m_radius = radius;
  Reshape();
}

// It stays round: the largest scale counts.
Shape SphereCollider::MakeShape() const {
  const Transform& place = transform();
  const Vec3 scale = glm::abs(place.Scale());
  return {.kind = Shape::Kind::Capsule,
          .centre = place.ToWorld(m_centre),
          .axes = glm::mat3_cast(place.Rotation()),
          .radius = m_radius * std::max({scale.x, scale.y, scale.z})};
}
