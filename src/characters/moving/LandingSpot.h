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
  void Draw(DrawList& list) const override {
    if (m_hasGround) GroundShadow::Draw(list);
  }

 private:
  Ref<CharacterMotor> m_motor;
  Ref<Figure> m_figure;
  bool m_hasGround = true;  // within sight
};
