#pragma once

#include "characters/WalkingState.h"

// Walking for the characters that fight for bases: they also run and crouch, jump again in the air, and can be
// hindered and helped in many ways at once.
class NormalMovement : public WalkingState {
 public:
  float m_currentSpeedMultiplier = 1;
  float m_accelerationMultiplier = 1;
  float m_gravityMul = 1;
  float m_gravityAscending = 1;
  float m_jumpMultiplier = 1;
  float m_ungroundedDeaccelerationMultiplier = 1;
  float m_invert = 1;  // -1: goes the other way

  void SetUseGravity(bool falls) { m_useGravity = falls; }

 protected:
  float GroundSpeed() const override { return 6 * m_currentSpeedMultiplier; }
  float GroundSharpness() const override { return 13 * m_accelerationMultiplier; }
  float ShownSpeed(Vec3 velocity) const override { return Length(Flat(velocity)); }

 private:
  bool m_useGravity = true;
};
