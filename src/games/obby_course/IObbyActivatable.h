#pragma once

#include "gameplay/using/EventInteract.h"

// An obstacle that begins when a player comes to it.
class IObbyActivatable {
 public:
  virtual ~IObbyActivatable() = default;
  virtual void Activate() = 0;
};

// Something by which a player sets others off.
class ITriggerActionSource {
 public:
  virtual ~ITriggerActionSource() = default;
  Event<> TriggerAction;
};

// What the player does at the component's object: enters it, or uses it.
inline Event<>& TriggerActionOf(const Component& component) {
  if (auto* source = component.Find<ITriggerActionSource>()) return source->TriggerAction;
  return component.Get<EventInteract>().InteractAction;
}
