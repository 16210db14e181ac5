#pragma once

#include "characters/moving/WalkingState.h"

// Walks with a speed of its own, and can crouch.
class PlinthNormalMovementState : public WalkingState {
 public:
  float MaxStableMoveSpeed = 10;
  float StableMovementSharpness = 15;
  Ref<Transform> MeshRoot;  // what is seen of the character: half as high while it crouches

  void AddMoveSpeed(float speed) {
    MaxStableMoveSpeed += speed;
    MaxAirMoveSpeed += speed;
  }
  void AddAcceleration(float sharpness) {
    StableMovementSharpness += sharpness;
    AirAccelerationSpeed += sharpness;
  }

  void OnTick(float dt) override;

 protected:
  float GroundSpeed() const override { return MaxStableMoveSpeed; }
  float GroundSharpness() const override { return StableMovementSharpness; }
  float ShownSpeed(Vec3 velocity) const override { return Length(Flat(velocity)); }

 private:
  void Crouch(bool crouches);
  bool m_crouches = false;
};
