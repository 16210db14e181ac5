#pragma once

#include "characters/moving/SharedSpeed.h"
#include "gameplay/bots/ClimberAIBase.h"

// On a player who climbs, or who jumps the higher the faster he climbs: his wings add to the base, and maps multiply
// that. Others have shares of their own in ClimbingSpeed(who).
class ClimbStats : public Component, public IClimbStats {
 public:
  float m_baseClimbSpeed = 10;  // metres a second

  float ClimbSpeed() const { return ClimbingSpeed(object()).Value(); }
  float OwnSpeed() const { return m_baseClimbSpeed + m_bonus; }  // whatever map he is on

  void SetSpeedBonus(float bonus) override { ClimbingSpeed(object()).Add("wings", m_bonus = bonus); }
  void SetGlobalMultiplier(float multiplier) override { ClimbingSpeed(object()).Multiply("map", multiplier); }

 protected:
  void Wake() override { ClimbingSpeed(object()).SetBase(m_baseClimbSpeed); }

 private:
  float m_bonus = 0;
};
