/*
 * Turns a component's protected lifecycle hooks into public events, so that others can subscribe
 * without deriving from it.
 */
#pragma once

#include "engine/events/Event.h"

// Tells others what becomes of its object.
class LifecycleEvents : public Component {
 public:
  Event<> OnAwake, OnEnabled, OnDisabled, OnDestroyed;

 protected:
  void Wake() override { OnAwake.Raise(); }
  void TurnedOn() override { OnEnabled.Raise(); }
  void TurnedOff() override { OnDisabled.Raise(); }
  void Destroyed() override { OnDestroyed.Raise(); }
};
