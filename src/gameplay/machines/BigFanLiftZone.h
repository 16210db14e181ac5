#pragma once

#include "engine/objects/Object.h"

// On a trigger: an upward wind so strong that characters float in it.
class BigFanLiftZone : public Component {
 public:
  float hoverHeight = 8;  // above where they came in
  float liftSpeed = 12;
  float hoverDamping = 10;  // how soon they stop up there
  float oscillation = 0.3f;
  float oscillationSpeed = 2.5f;
};
