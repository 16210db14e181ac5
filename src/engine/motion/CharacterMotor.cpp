#include "engine/motion/CharacterMotor.h"

void CharacterMotor::Wake() {
  m_position = transform().Position();
  m_rotation = transform().Rotation();
  Capsule();
}

void CharacterMotor::Place(Vec3 position, Quat rotation, Drawn) {
  m_position = position;
  m_rotation = rotation;
  transform().Place(position, rotation);
}

Vec3 CharacterMotor::AlongSurface(Vec3 direction, Vec3 normal) const {
  return Normalized(cross(normal, cross(direction, Up())));
}

CapsuleCollider& CharacterMotor::Capsule() {
  if (!m_capsule) m_capsule = object().GetOrAdd<CapsuleCollider>();
  return *m_capsule;
}

void CharacterMotor::SetCapsule(float radius, float height, float centreHeight) {
  Capsule().SetCapsule(radius, height, {0, centreHeight, 0});
}

Vec3 CharacterMotor::ToTop() const { return Up() * (m_capsule ? m_capsule->Centre().y + m_capsule->Height() / 2 : 0); }
