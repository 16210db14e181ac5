#pragma once

#include "gameplay/machines/PushingZone.h"

// The wind of a fan, on a trigger.
class FanZone : public PushingZone {
 public:
  bool affectGround = true;
  bool affectAir = true;
};
