#pragma once

#include "engine/events/Event.h"
#include "engine/objects/Object.h"

// Tells others when its object comes into sight and goes out of it. Beside a renderer.
class VisibilityNotifier : public Component {
 public:
  Event<> onBecameVisible, onBecameInvisible;
  bool isInvisible = false;

 protected:
  void BecameVisible() override {
    onBecameVisible.Raise();
    isInvisible = false;
  }
  void BecameInvisible() override {
    onBecameInvisible.Raise();
    isInvisible = true;
  }
};

using Obby_VisibilityEvents = VisibilityNotifier;  // as courses call it
