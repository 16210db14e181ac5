#pragma once

#include "engine/effects/GroundShadow.h"
#include "engine/models/Figure.h"
#include "engine/motion/CharacterMotor.h"

// The shadow of the character above it, on the ground below: in a jump it shows where that will land, and is the only
// one.
class LandingSpot : public GroundShadow {
 protected:
  void Wake() override;
  void LateFrame() override;

 private:
  Ref<CharacterMotor> m_motor;
  Ref<Figure> m_figure;
};
