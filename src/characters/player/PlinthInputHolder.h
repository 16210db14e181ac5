#pragma once

#include "engine/maths/Maths.h"

// What a character is asked to do: written by the player's controls or by a bot, read by its movement states.
struct PlinthInputHolder {
  Vec3 Move{0};                       // x to the right, z ahead; no longer than 1
  Vec3 LookForwardPlanar = kForward;  // level
  Vec3 LookUp = kUp;
  Vec3 LookForward = kForward;
  bool JumpPressed = false;  // until a movement state takes it
  bool CrouchHeld = false;
  bool JetpackHeld = false;
  bool FlyHeld = false;
};
