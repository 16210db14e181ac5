#pragma once

#include "characters/Visitors.h"
#include "collections/CupPickup.h"
#include "ui/markers/GoalMarker.h"

// What a run along +x leads to: a cup, and behind it a portal back to the start, past which nobody gets. Markers lead
// to the one, and once it is taken to the other.
struct RunGoal {
  struct Settings {
    Vec3 cup{0}, portal{0};
    float width = 16;       // of the track there
    float freeAtTop = 370;  // of the screen, where no marker goes
  };
  CupPickup& cup;
  Visitors& portal;
  Object& marker;  // over the cup
};
RunGoal AddRunGoal(const RunGoal::Settings& settings);
