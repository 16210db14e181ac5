/*
 * Gives WalkingState its ground speed and sharpness from two stats, read anew on each call, so
 * bonuses and caps count at once.
 */
#pragma once

#include "characters/moving/PlinthStat.h"
#include "characters/moving/WalkingState.h"

// Walks as the character's stats say.
class NormalMovementState : public WalkingState {
 public:
  // Both stats must be set before the state walks.
  Ref<PlinthStat> MaxStableMoveSpeed;
  Ref<PlinthStat> StableMovementSharpness;

 protected:
  float GroundSpeed() const override { return static_cast<float>(MaxStableMoveSpeed->Value()); }
  float GroundSharpness() const override { return static_cast<float>(StableMovementSharpness->Value()); }
  float ShownSpeed(Vec3 velocity) const override { return Length(velocity); }
};
