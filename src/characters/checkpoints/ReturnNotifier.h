#pragma once

#include "characters/checkpoints/CheckpointInfo.h"
#include "engine/events/Event.h"

// On a character, before all that moves it: tells that it is about to be put at a checkpoint, whatever the reason. Who
// holds it, hunts it or looks at it lets go.
class ReturnNotifier : public Component, public CheckpointAction {
 public:
  Event<> OnReturning;

  void Apply(const CheckpointInfo&) override { OnReturning.Raise(); }
};
