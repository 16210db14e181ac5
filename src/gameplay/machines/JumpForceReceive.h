#pragma once

#include "characters/moving/WalkingState.h"

// Lets jump pads throw a character up. Until it lands it also steers faster.
class JumpForceReceive : public Component {
 public:
  void Launch(float factor);  // of its usual jump
  bool IsGrounded() const { return Get<CharacterMotor>().Ground().any; }
  bool IsAirborne() const { return !IsGrounded(); }

 protected:
  void TurnedOff() override { EndBoost(); }

 private:
  Routine Fly();
  void EndBoost();

  RoutineHandle routine;
  float m_airBonus = 0;
  float m_jumpBonus = 0;
};
