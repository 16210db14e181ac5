#pragma once

#include "engine/events/Event.h"
#include "engine/interface/Touch.h"

// On a thing in the world with a collider: tells when it is pressed.
class ClickRelay : public Component, public TouchReceiver {
 public:
  Event<> onClick;
  void Pressed(const Touch&) override { onClick.Raise(); }
};
