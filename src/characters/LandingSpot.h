#pragma once

#include "engine/effects/GroundShadow.h"
#include "engine/motion/CharacterMotor.h"

// The shadow of the character above it, on the ground below: in a jump it shows where that will land.
class LandingSpot : public GroundShadow {
 protected:
  void Wake() override { m_motor = object().FindInParents<CharacterMotor>(); }
  void LateFrame() override;

 private:
  Ref<CharacterMotor> m_motor;
};
