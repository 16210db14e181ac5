/*
 * Turns a capsule's settings into a world shape.
 */
#include "engine/physics/CapsuleCollider.h"

#include "engine/physics/Shape.h"

void CapsuleCollider::SetCapsule(float radius, float height, Vec3 centre) {
  m_radius = radius;
  m_height = height;
  m_centre = centre;
  Reshape();
}

Shape CapsuleCollider::MakeShape() const {
  const Transform& place = transform();
  const Vec3 scale = glm::abs(place.Scale());
  // The wider of x and z keeps it round. Radius 0.5 and height 2 leave a half length of 0.5; a
  // height below the diameter leaves a ball.
  const float radius = m_radius * std::max(scale.x, scale.z);
  return {.kind = Shape::Kind::Capsule,
          .centre = place.ToWorld(m_centre),
          .axes = glm::mat3_cast(place.Rotation()),
          .half = {0, std::max(m_height * scale.y * 0.5f - radius, 0.0f), 0},
          .radius = radius};
}
