#pragma once

#include "characters/moving/PlinthTrussClimbingState.h"

// Climbs slowly, and jumps off far, to where the stick points.
class CustomTrussClimbing : public PlinthTrussClimbingState {
 public:
  float jumpVelocity = 10;

  CustomTrussClimbing() {
    m_climbSpeed = 3;
    m_verticalAcceleration = 10;
  }
  void OnExit() override;
};
