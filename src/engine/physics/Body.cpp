#include "engine/physics/Body.h"

#include "engine/physics/Bodies.h"
#include "engine/physics/Bullet.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/time/Time.h"

void Body::TurnedOn() {
  if (!m_kinematic) Bodies::Join(*this);
}

void Body::TurnedOff() {
  if (*m_rigid) Bodies::Leave(*this);
}

void Body::SetKinematic(bool kinematic) {
  if (m_kinematic == kinematic) return;
  m_kinematic = kinematic;
  if (kinematic) {
    if (*m_rigid) Bodies::Leave(*this);
    m_velocity = m_angularVelocity = kZero;
  } else if (Running()) {
    Bodies::Join(*this);
  }
}

void Body::SetGravity(bool falls) {
  m_falls = falls;
  if (!*m_rigid) return;
  (*m_rigid)->body.setGravity(ToBullet(falls ? Physics::kGravity : kZero));
  (*m_rigid)->body.activate();
}

Vec3 Body::Velocity() const { return *m_rigid ? FromBullet((*m_rigid)->body.getLinearVelocity()) : m_velocity; }

Vec3 Body::AngularVelocity() const {
  return (*m_rigid ? FromBullet((*m_rigid)->body.getAngularVelocity()) : m_angularVelocity) * kDegrees;
}

void Body::SetVelocity(Vec3 velocity) {
  if (m_kinematic) return;
  m_velocity = velocity;
  if (!*m_rigid) return;
  (*m_rigid)->body.setLinearVelocity(ToBullet(velocity));
  (*m_rigid)->body.activate();
}

void Body::SetAngularVelocity(Vec3 velocity) {
  if (m_kinematic) return;
  m_angularVelocity = velocity * kRadians;
  if (!*m_rigid) return;
  (*m_rigid)->body.setAngularVelocity(ToBullet(m_angularVelocity));
  (*m_rigid)->body.activate();
}

void Body::Push(Vec3 impulse) { SetVelocity(Velocity() + impulse / m_mass); }

void Body::AddVelocityAt(Vec3 velocity, Vec3 point) {
  if (!*m_rigid) return;
  btRigidBody& body = (*m_rigid)->body;
  body.activate();
  body.applyImpulse(ToBullet(velocity * m_mass), ToBullet(point) - body.getWorldTransform().getOrigin());
}

void Body::Explode(float force, Vec3 centre, float radius) {
  if (!*m_rigid) return;
  const Vec3 away = FromBullet((*m_rigid)->body.getWorldTransform().getOrigin()) - centre;
  const float distance = Length(away);
  if (distance < radius) Push((distance > 0 ? away / distance : kUp) * force * Time::kStep * (1 - distance / radius));
}

void Body::Spin(Vec3 impulse) {
  if (!*m_rigid) return;
  btRigidBody& body = (*m_rigid)->body;
  body.activate();
  body.applyTorqueImpulse(body.getWorldTransform().getBasis() * ToBullet(impulse));
}
