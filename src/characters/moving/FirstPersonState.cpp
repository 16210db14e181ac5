#include "characters/moving/FirstPersonState.h"

FirstPersonState::FirstPersonState() {
  OrientationSharpness = 60;  // nothing is seen of him that could turn slowly
  AirAccelerationSpeed = 0;   // he has a rule of his own
  JumpScalableForwardSpeed = 0;
  JumpPostGroundingGraceTime = 0.2f;
}

void FirstPersonState::UpdateVelocity(Vec3& velocity, float dt) {
  if (!m_motor->StableOnGround()) SteerInAir(velocity, dt);
  WalkingState::UpdateVelocity(velocity, dt);
}

// By steering he never gets faster than on the ground. But who was thrown keeps his speed, and can bend his way.
void FirstPersonState::SteerInAir(Vec3& velocity, float dt) const {
  const Vec3 level = Flat(velocity), move = CanMove ? ClampLength(Flat(MoveInput()), 1) : kZero;
  Vec3 added = move * MovementSharpness * dt;
  if (Length(level) < MaxMoveSpeed)
    added = ClampLength(level + added, MaxMoveSpeed) - level;
  else if (dot(added, level) > 0)
    added -= ProjectOn(added, level);
  velocity = (velocity + added) / (1 + Drag * dt);
}
