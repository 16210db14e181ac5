#pragma once

#include "characters/Character.h"
#include "engine/events/Event.h"
#include "engine/events/PerScene.h"
#include "engine/physics/BoxCollider.h"

// Where the player enters one of a row of rooms. Whoever manages them switches their keys.
class KB_RoomTrigger : public Component {
 public:
  static inline PerScene<Event<KB_RoomTrigger&>> OnTriggerEnterAction;

  int m_roomId = 0;
  Ref<BoxCollider> m_boxCollider;

 protected:
  void TriggerEntered(Collider& other) override {
    if (other.HasTag(kPlayerTag)) OnTriggerEnterAction->Raise(*this);
  }
};
