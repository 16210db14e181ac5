/*
 * Hears of jumps by event, but asks the motor every frame whether footsteps are due.
 */
#pragma once

#include "characters/moving/WalkingState.h"

// The player's jumps and footsteps.
class MotorSoundHook : public Component {
 public:
  bool CheckJumpOnly = false;  // no footsteps

 protected:
  void Begin() override;
  void Frame() override;
  // No frame would stop the loop once this is off.
  void TurnedOff() override { SetWalking(false); }

 private:
  void SetWalking(bool walking);

  Ref<CharacterMotor> m_motor;
  bool m_walking = false;
};
