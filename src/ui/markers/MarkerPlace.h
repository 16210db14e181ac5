#pragma once

#include "engine/maths/Maths.h"

// Where a marker stands on its canvas: over its target, or at the edge of the screen, on the way there.
struct MarkerPlace {
  Vec2 at{0};       // in units from the canvas's middle
  Vec2 edge{0};     // the side where it waits, {1, 0} for the right one; none while its target is in view
  float angle = 0;  // in degrees, turns what points up towards the target

  bool OnScreen() const { return edge == Vec2(0); }

  // The target as the camera sees it, and how large canvas and marker are: all of the marker stays on the canvas.
  static MarkerPlace Of(Vec3 viewportPoint, Vec2 canvas, Vec2 marker);
};
