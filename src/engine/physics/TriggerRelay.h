#pragma once

#include "engine/objects/Component.h"

#include <functional>

// Hands on who enters and leaves the triggers of its object.
class TriggerRelay : public Component {
 public:
  std::function<void(Collider&)> OnEntered;
  std::function<void(Collider&)> OnLeft;

 protected:
  void TriggerEntered(Collider& other) override {
    if (OnEntered) OnEntered(other);
  }
  void TriggerLeft(Collider& other) override {
    if (OnLeft) OnLeft(other);
  }
};
