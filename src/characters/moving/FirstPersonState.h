#pragma once

#include "characters/moving/WalkingState.h"

// Walks as somebody who looks through his own eyes: he faces where he looks.
class FirstPersonState : public WalkingState {
 public:
  FirstPersonState();

  bool IsWanted = false;  // for what he holds a gun or a ball; the state lasts as long
  float MaxMoveSpeed = 7;
  float MovementSharpness = 15;  // on the ground; in the air it is what he gains in a second
  float Drag = 0.1f;             // of the air

  void UpdateVelocity(Vec3& velocity, float dt) override;

 protected:
  float GroundSpeed() const override { return MaxMoveSpeed; }
  float GroundSharpness() const override { return MovementSharpness; }
  float ShownSpeed(Vec3 velocity) const override { return Length(Flat(velocity)); }

 private:
  void SteerInAir(Vec3& velocity, float dt) const;
};
