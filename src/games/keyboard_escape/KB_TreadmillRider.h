#pragma once

#include "engine/animation/Animator.h"
#include "games/keyboard_escape/KB_SpeedTraining.h"
#include "games/keyboard_escape/KB_Treadmill.h"

// On the player: runs where he stands, while he is on a treadmill.
class KB_TreadmillRider : public Component {
 public:
  AnimatorRef m_anim;
  Ref<KB_SpeedTraining> m_plusMovement;
  Ref<PlinthStat> m_treadmillPlus;  // as much as the treadmill gives

 protected:
  void TurnedOn() override;
  void TurnedOff() override;

 private:
  void OnEnter(KB_Treadmill& treadmill);
  void OnExit(KB_Treadmill& treadmill);

  Ref<KB_Treadmill> m_on;
};
