#pragma once

#include "ui/markers/TargetIndicator.h"

// How the game marks a goal: with a pin over it and, while it is out of sight, at the edge of the screen with its tip
// towards the goal.
//
//   MarkGoal(finish, {.icon = "trophy", .colour = Colours::Gold});
struct GoalMarker {
  Sprite icon = "flag";
  Colour colour = Colours::Green;
};
TargetIndicator& MarkGoal(Object& goal, const GoalMarker& marker = {});
