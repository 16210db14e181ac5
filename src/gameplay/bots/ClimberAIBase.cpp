/*
 * Keeps position, direction and velocity as plain fields: PlaceAt moves the transform at once,
 * while Move only records what is wanted.
 */
#include "gameplay/bots/ClimberAIBase.h"

void ClimberAIBase::Wake() {
  m_position = Position();
  if (!m_anim) m_anim = object().FindBelow<Animator>();
}

void ClimberAIBase::PlaceAt(Vec3 point) {
  m_position = point;
  transform().SetPosition(point);
}

void ClimberAIBase::Move(Vec3 input, float speed) {
  m_moveDirection = Normalized(input);
  // The legs run at m_moveSpeed or stand, whatever speed is passed in.
  m_anim.Set("speed", SquaredLength(Flat(input)) > 0.1f ? m_moveSpeed : 0);
  m_velocity = m_moveDirection * speed;
}
