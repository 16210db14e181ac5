/*
 * Works on a body in one of two states. While m_rigid is set, speeds are read from and written to
 * the Bullet body, which is woken as well, since a sleeping one would not react. Otherwise they
 * wait in m_velocity and m_angularVelocity. Angular speed is kept in radians and passes the public
 * methods in degrees.
 */
#include "engine/physics/Body.h"

#include "engine/objects/Object.h"
#include "engine/physics/Bodies.h"
#include "engine/physics/Bullet.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/program/Log.h"
#include "engine/time/Time.h"

void Body::TurnedOn() {
  Bodies::PartsChanged(object());
  if (!m_kinematic) Bodies::Join(*this);
}

void Body::TurnedOff() {
  if (*m_rigid) Bodies::Leave(*this);
  // Cleared after leaving, so it comes back at rest unless a velocity is set while it is off.
  m_velocity = m_angularVelocity = kZero;
  Bodies::PartsChanged(object());
}

bool Body::Takes(Vec3 velocity) const {
  if (IsNumber(velocity)) return !m_kinematic;
  Log::Error("'{}' was given a velocity that is no number", object().Name());
  return false;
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
  if (!Takes(velocity)) return;
  if (!*m_rigid) {
    m_velocity = velocity;
    return;
  }
  (*m_rigid)->body.setLinearVelocity(ToBullet(velocity));
  (*m_rigid)->body.activate();
}

void Body::SetAngularVelocity(Vec3 velocity) {
  if (!Takes(velocity)) return;
  if (!*m_rigid) {
    m_angularVelocity = velocity * kRadians;
    return;
  }
  (*m_rigid)->body.setAngularVelocity(ToBullet(velocity * kRadians));
  (*m_rigid)->body.activate();
}

// Weight() is at least 0.001, so a mass of zero doesn't divide by zero. An impulse of 10 on a mass
// of 2 adds a speed of 5.
void Body::Push(Vec3 impulse) { SetVelocity(Velocity() + impulse / Weight()); }

void Body::AddVelocityAt(Vec3 velocity, Vec3 point) {
  if (!Takes(velocity) || !*m_rigid) return;
  btRigidBody& body = (*m_rigid)->body;
  body.activate();
  // Bullet divides an impulse by the mass, so multiplying by it first cancels that.
  body.applyImpulse(ToBullet(velocity * (*m_rigid)->mass), ToBullet(point) - body.getWorldTransform().getOrigin());
}

void Body::Explode(float force, Vec3 centre, float radius) {
  if (!*m_rigid) return;
  const Vec3 away = FromBullet((*m_rigid)->body.getWorldTransform().getOrigin()) - centre;
  const float distance = Length(away);
  // Fades evenly: at 2.5 of a radius of 10, 75% is left. In the very centre there is no direction,
  // so it goes up.
  if (distance < radius) Push((distance > 0 ? away / distance : kUp) * force * Time::kStep * (1 - distance / radius));
}

void Body::Spin(Vec3 impulse) {
  if (!Takes(impulse) || !*m_rigid) return;
  btRigidBody& body = (*m_rigid)->body;
  body.activate();
  // Bullet wants the world's axes, so the impulse is turned out of the body's own.
  body.applyTorqueImpulse(ToBullet((*m_rigid)->Rotation() * impulse));
}
