#include "engine/physics/Body.h"

void Body::SetKinematic(bool kinematic) { m_kinematic = kinematic; }
void Body::SetGravity(bool falls) { m_falls = falls; }
void Body::SetVelocity(Vec3 velocity) { m_velocity = velocity; }
void Body::SetAngularVelocity(Vec3 velocity) { m_angularVelocity = velocity; }
void Body::Push(Vec3 impulse) { m_velocity += impulse / m_mass; }
void Body::AddVelocityAt(Vec3 velocity, Vec3) { m_velocity += velocity; }
void Body::Explode(float, Vec3, float) {}
void Body::Spin(Vec3) {}
