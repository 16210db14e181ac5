/*
 * Launches a character that enters the trigger, through its JumpForceReceive, and then raises the
 * event. Colliders without that component are ignored.
 */
#pragma once

#include "engine/events/Event.h"
#include "gameplay/machines/JumpForceReceive.h"

// A jump pad, on a trigger.
class JumpObject : public Component {
 public:
  float multipleAirSpeed = 1.75f;
  Event<> OnLaunched;

 protected:
  void TriggerEntered(Collider& other) override {
    auto* character = other.Find<JumpForceReceive>();
    if (!character) return;
    character->Launch(multipleAirSpeed);
    OnLaunched.Raise();
  }
};
