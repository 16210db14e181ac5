#pragma once

#include "characters/Character.h"
#include "engine/physics/Collider.h"
#include "games/obby_course/IObbyActivatable.h"

// On a trigger that only the player sets off.
class Obby_PlayerEnterRelay : public Component, public ITriggerActionSource {
 protected:
  void TriggerEntered(Collider& other) override {
    if (other.HasTag(kPlayerTag)) TriggerAction.Raise();
  }
};
