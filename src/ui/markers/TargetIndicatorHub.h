#pragma once

#include "engine/events/Event.h"
#include "engine/objects/Tag.h"

// Rules over all markers.
class TargetIndicatorHub {
 public:
  static inline bool waypoint_indicators_are_visible = true;
  static inline Event<Tag, Tag> onSwitchCams;

  static void ToggleVisibility() { waypoint_indicators_are_visible = !waypoint_indicators_are_visible; }
  // Another camera, and what distances are measured from.
  static void SwitchCams(Tag camera, Tag distanceTarget) { onSwitchCams.Raise(camera, distanceTarget); }
};
