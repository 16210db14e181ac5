#pragma once

#include "gameplay/machines/FanZone.h"
#include "gameplay/machines/ZoneReceiver.h"

// Lets fans blow a character about while it walks or falls.
class FanReceive : public ZoneReceiver<FanZone> {
 protected:
  void PhysicsStep() override;
};
