#pragma once

#include "characters/moving/PlinthMovementState.h"

// Whether a character is dead. Its movement states follow.
class KillableFlag : public Component {
 public:
  bool IsDead = false;
  std::vector<Ref<PlinthMovementState>> m_killableStates;  // in which running into something can kill
};
