#pragma once

#include "characters/Visitors.h"

// On a trigger: tells when the player comes.
class ActorTriggerEvent : public Visitors {
 public:
  Event<> m_event;

 protected:
  void Came(Collider&) override { m_event.Raise(); }
};
