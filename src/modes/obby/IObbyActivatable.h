#pragma once

#include "engine/events/Event.h"

// An obstacle that begins when a player comes to it.
class IObbyActivatable {
 public:
  virtual ~IObbyActivatable() = default;
  virtual void Activate() = 0;
};

// Something by which a player sets others off: a place that is entered, a button that is pressed.
class ITriggerActionSource {
 public:
  virtual ~ITriggerActionSource() = default;
  Event<> TriggerAction;
};
