#pragma once

#include "characters/moving/WalkingState.h"
#include "gameplay/traps/ComesBack.h"

// On a character that can slip: for a moment he doesn't go where he wants.
class SlipReceiver : public Component {
 public:
  Ref<WalkingState> Movement;  // none: the one on its object
  AnimatorRef m_animator;      // none: the one below it

  void Slip(NameId state, float duration);  // a second one ends with the first

 protected:
  void Wake() override;
};

// Whoever steps on it slips, and it is gone for a while.
class BananaPeel : public ComesBack {
 public:
  BananaPeel();
  float SlipDuration = 1.5f;
  NameId SlipAnimName = "slip";

 protected:
  void Came(Collider& who) override;
};
