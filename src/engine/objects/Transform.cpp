/*
 * Computes places in the world only when they are asked for. Setters change the local values and
 * mark the subtree stale; Matrix() then refreshes from the topmost stale parent down. World
 * setters convert into the parent's space and end in the local ones.
 */
#include "engine/objects/Transform.h"

#include "engine/objects/Object.h"

#include <glm/gtc/matrix_inverse.hpp>

const Transform* Transform::ParentTransform() const {
  return m_object.Parent() ? &m_object.Parent()->transform() : nullptr;
}

// What stands below a stale place is stale too, so a second change costs nothing.
void Transform::Changed() {
  if (m_stale) return;
  m_stale = true;
  // Counts only the step from fresh to stale: two setters without a reading between them raise it
  // by one.
  ++m_version;
  for (Object* child : m_object.m_children) child->m_transform.Changed();
}

const Mat4& Transform::Matrix() const {
  if (!m_stale) return m_matrix;
  m_matrix = Placement(m_position, m_rotation, m_scale);
  m_worldRotation = m_rotation;
  if (const Transform* parent = ParentTransform()) {
    // This call also refreshes the parent's m_worldRotation, which the next line reads directly,
    // so it must come first.
    m_matrix = parent->Matrix() * m_matrix;
    m_worldRotation = parent->m_worldRotation * m_rotation;
  }
  m_stale = false;
  return m_matrix;
}

Quat Transform::Rotation() const {
  Matrix();
  return m_worldRotation;
}

Vec3 Transform::Scale() const {
  const Transform* parent = ParentTransform();
  if (!parent) return m_scale;
  const Vec3 above = parent->Scale();
  // Here the scales simply multiply per axis: (2, 2, 2) above and an own (1, 3, 1) give (2, 6, 2).
  if (m_rotation == kNoRotation || (above.x == above.y && above.y == above.z)) return above * m_scale;
  // Turned below a scaled parent, it is stretched along the parent's axes: what counts is how long its own are now.
  const Mat4& matrix = Matrix();
  const glm::mat3 axes = glm::mat3_cast(m_worldRotation);
  Vec3 scale;
  for (int axis = 0; axis < 3; ++axis) {
    const Vec3 own(matrix[axis]);
    // A length has no sign, so a column that points against its turned axis marks a mirrored one:
    // length 2 becomes -2.
    scale[axis] = std::copysign(Length(own), dot(own, axes[axis]));
  }
  return scale;
}

void Transform::SetLocalPosition(Vec3 position) {
  m_position = position;
  Changed();
}

void Transform::SetLocalRotation(Quat rotation) {
  m_rotation = glm::normalize(rotation);
  Changed();
}

void Transform::SetLocalScale(Vec3 scale) {
  m_scale = scale;
  Changed();
}

void Transform::SetPosition(Vec3 position) {
  const Transform* parent = ParentTransform();
  SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

void Transform::SetRotation(Quat rotation) {
  const Transform* parent = ParentTransform();
  // The conjugate undoes a rotation only at unit length, which SetLocalRotation ensures by
  // normalizing.
  SetLocalRotation(parent ? glm::conjugate(parent->Rotation()) * rotation : rotation);
}

void Transform::Place(Vec3 position, Quat rotation) {
  SetPosition(position);
  SetRotation(rotation);
}

void Transform::LookAlong(Vec3 direction, Vec3 up) {
  if (Normalized(direction) != kZero) SetRotation(LookRotation(direction, up));
}

void Transform::SetUp(Vec3 direction) {
  // Adds to the present rotation instead of replacing it; it stands on the left because both
  // directions are in world axes.
  if (Normalized(direction) != kZero) SetRotation(FromTo(Up(), direction) * Rotation());
}

void Transform::SetRight(Vec3 direction) {
  if (Normalized(direction) != kZero) SetRotation(FromTo(Right(), direction) * Rotation());
}

// The limit applies to the product of the three scales: 1e-7 on each axis gives 1e-21 and thus
// kZero, while 1e-6 gives 1e-18 and is still inverted.
Vec3 Transform::ToLocal(Vec3 worldPoint) const {
  const Mat4& matrix = Matrix();
  // Something scaled to nothing has no inside; its middle is as good as any point.
  if (std::abs(glm::determinant(glm::mat3(matrix))) < 1e-20f) return kZero;
  return TransformPoint(glm::affineInverse(matrix), worldPoint);
}
