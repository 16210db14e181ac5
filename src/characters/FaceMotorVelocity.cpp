/*
 * Puts a character down at a checkpoint: at rest, a little above it and beside it, and facing
 * along a chosen axis of the checkpoint.
 */
#include "characters/FaceMotorVelocity.h"

#include "engine/maths/Random.h"

namespace {

constexpr float kDropHeight = 2;

Vec3 Direction(const Transform& transform, FacingOrientation facing) {
  switch (facing) {
    case FacingOrientation::Forward: return transform.Forward();
    case FacingOrientation::Up: return transform.Up();
    case FacingOrientation::Right: return transform.Right();
    case FacingOrientation::Backward: return -transform.Forward();
    case FacingOrientation::Down: return -transform.Up();
    case FacingOrientation::Left: return -transform.Right();
  }
  // Reached only by a value that is none of the six.
  return kForward;
}

}  // namespace

void FaceMotorVelocity::Apply(const CheckpointInfo& info) {
  // Flattened, the offset moves the character sideways only, so the drop stays 2 m.
  const Vec3 spread = Flat(Random::InBall()) * Random::Between(0.5f, 1.0f);
  // Flattening the axis keeps a tilted checkpoint from tilting the character.
  const Quat facing = LookRotation(Flat(Direction(*info.transform, m_facingOrientation)));
  auto& motor = Get<CharacterMotor>();
  motor.SetBaseVelocity(kZero);  // who was falling would die of it
  // The checkpoint's rotation comes on top, about the upright axis: facing 90 degrees with a
  // rotation of 90 gives 180.
  motor.Place(info.transform->Position() + kUp * kDropHeight + spread, Yaw(info.rotation) * facing);
}
