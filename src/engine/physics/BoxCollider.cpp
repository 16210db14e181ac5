/*
 * Keeps a box in its object's own space and turns it into a world shape on demand.
 */
#include "engine/physics/BoxCollider.h"

#include "engine/physics/Shape.h"

void BoxCollider::Build(const Settings& settings) {
  transform().SetLocalPosition(settings.at);
  transform().SetLocalEulerAngles(settings.turn);
  transform().SetLocalScale(settings.scale);
  m_size = settings.size;
  m_centre = settings.centre;
  SetTrigger(settings.trigger);
}

void BoxCollider::SetCentre(Vec3 centre) {
  m_centre = centre;
  Reshape();
}

void BoxCollider::SetSize(Vec3 size) {
  m_size = size;
  Reshape();
}

// The half size is made positive, as a mirrored object has a negative scale: size 2 at scale -3
// gives 3.
Shape BoxCollider::MakeShape() const {
  const Transform& place = transform();
  return {.kind = Shape::Kind::Box,
          .centre = place.ToWorld(m_centre),
          .axes = glm::mat3_cast(place.Rotation()),
          .half = glm::abs(m_size * place.Scale()) * 0.5f};
}
