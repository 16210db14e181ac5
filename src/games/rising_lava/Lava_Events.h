#pragma once

#include "engine/events/Event.h"
#include "engine/events/PerScene.h"

class PlinthBaseBrainrot;

// What happens in the canyon.
struct Lava_Events {
  Event<> OnDifficultyChosen;                      // the frames are about to rise,
  Event<> OnLavaRise;                              // the lava follows them,
  Event<> OnLavaFall;                              // and goes back
  Event<PlinthBaseBrainrot&> OnBrainrotDelivered;  // somebody has brought it home
  Event<> OnRebirthDone;
};

inline PerScene<Lava_Events> g_lava;
