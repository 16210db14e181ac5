#pragma once

#include "engine/physics/Collider.h"

// A deckchair: it snaps at whoever steps into it, and has him if he isn't out again a moment later.
class G3_BearTrap : public Component {
 public:
  Ref<Object> killCollider;  // deadly, and only there while it is shut

 protected:
  void TriggerEntered(Collider& other) override;

 private:
  Routine TrapActive();

  RoutineHandle m_snaps;
};
