#pragma once

#include "games/base_stealing/houses/BaseManager.h"

inline const Tag kGateTag("gate");

// A closed door. Only who lives there walks through.
class HouseGate : public Component {
 public:
  Ref<BaseManager> m_base;

  bool IsOpenTo(const CharacterMotor& who) const { return m_base->Owner() == &who; }
};
