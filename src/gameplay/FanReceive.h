#pragma once

#include "gameplay/FanZone.h"
#include "gameplay/ZoneReceiver.h"

// Lets fans blow a character about while it walks or falls.
class FanReceive : public ZoneReceiver<FanZone> {
 protected:
  void PhysicsStep() override;
};
