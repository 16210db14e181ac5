/*
 * Throws a character up and raises its air and jump speeds until it has landed.
 */
#include "gameplay/machines/JumpForceReceive.h"

void JumpForceReceive::Launch(float factor) {
  routine.Stop();
  // Ends a boost that still lasts, so that bonuses come from the usual values and don't pile up.
  EndBoost();
  auto& movement = Get<WalkingState>();
  // A factor of 1.75 on a speed of 8 adds 6.
  m_airBonus = (factor - 1) * movement.MaxAirMoveSpeed;
  m_jumpBonus = (factor - 1) * movement.JumpUpSpeed;
  movement.MaxAirMoveSpeed += m_airBonus;
  movement.JumpUpSpeed += m_jumpBonus;
  movement.SpendJump();

  auto& motor = Get<CharacterMotor>();
  const Vec3 velocity = motor.Velocity(), up = motor.Up();
  motor.ForceUnground();
  // Replaces the speed along up, so a fall doesn't weaken the throw.
  motor.SetBaseVelocity(velocity - ProjectOn(velocity, up) + up * movement.JumpUpSpeed);
  routine = Start(Fly());
}

Routine JumpForceReceive::Fly() {
  // Without this wait, ground still reported after the launch would end the boost at once.
  co_await Until([this] { return IsAirborne(); });
  co_await Until([this] { return IsGrounded(); });
  EndBoost();
}

void JumpForceReceive::EndBoost() {
  auto& movement = Get<WalkingState>();
  movement.MaxAirMoveSpeed -= std::exchange(m_airBonus, 0.0f);
  movement.JumpUpSpeed -= std::exchange(m_jumpBonus, 0.0f);
}
