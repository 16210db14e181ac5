/*
 * Drops a character at a checkpoint: it takes a point 2 above it, shifts that sideways at random
 * and places the motor there without speed. The heading is the chosen axis of the checkpoint, laid
 * flat.
 */
#include "characters/moving/FaceMotorVelocity.h"

#include "characters/Layers.h"
#include "engine/maths/Random.h"
#include "engine/physics/Physics.h"

namespace {

constexpr float kDropHeight = 2, kHalfWidth = 0.4f;

Vec3 Direction(const Transform& transform, FacingOrientation facing) {
  switch (facing) {
    case FacingOrientation::Forward: return transform.Forward();
    case FacingOrientation::Up: return transform.Up();
    case FacingOrientation::Right: return transform.Right();
    case FacingOrientation::Backward: return -transform.Forward();
    case FacingOrientation::Down: return -transform.Up();
    case FacingOrientation::Left: return -transform.Right();
  }
  return kForward;
}

}  // namespace

void FaceMotorVelocity::Apply(const CheckpointInfo& info) {
  const Vec3 above = info.transform->Position() + kUp * kDropHeight;
  // The ray reaches 0.4 beyond the shift, so that half the body's width has room as well. On a hit
  // the shift is dropped altogether, not shortened; other characters don't count as walls.
  Vec3 spread = Flat(Random::InBall()) * Random::Between(0.5f, 1.0f);
  // Not through a wall.
  if (Physics::Raycast(above, spread, Length(spread) + kHalfWidth, LayerMask::All().Without(kCharacterLayer)))
    spread = kZero;
  const Quat facing = LookRotation(Flat(Direction(*info.transform, m_facingOrientation)));
  auto& motor = Get<CharacterMotor>();
  motor.SetBaseVelocity(kZero);  // who was falling would die of it
  motor.Place(above + spread, Yaw(info.rotation) * facing);
}
