#pragma once

#include "engine/objects/Object.h"
#include "games/obby_course/IObbyActivatable.h"

// Lets what is on its object set off an obstacle.
class Obby_ActivateOnEnter : public Component {
 public:
  Ref<IObbyActivatable> m_obbyTarget;

 protected:
  void Wake() override {
    TriggerActionOf(*this).Add(*this, [this] { m_obbyTarget->Activate(); });
  }
};
