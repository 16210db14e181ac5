#pragma once

#include "engine/events/Event.h"
#include "engine/time/Routine.h"
#include "gameplay/creatures/BrainrotVisual.h"

// How a creature is revealed: a black shape that flickers through many before it is one of them. What it becomes, its
// owner says when this is over.
struct CreatureFlicker {
  int changes = 17;
  float seconds = 0.05f;  // to shrink, and again to grow back,
  float slower = 0;       // and so much longer each time
  float small = 0.5f;     // of its size
  Event<BrainrotVisual&> OnChange;

  Routine Play(Ref<BrainrotVisual> creature, const Brainrot_DataSO& kinds);  // ends early if the creature goes
};
