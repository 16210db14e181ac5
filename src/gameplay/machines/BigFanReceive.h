/*
 * Remembers from frame to frame which fan a character floats in and the height it is to reach.
 */
#pragma once

#include "gameplay/machines/BigFanLiftZone.h"
#include "gameplay/machines/ZoneReceiver.h"

// Lets a character float in lifting fans.
class BigFanReceive : public ZoneReceiver<BigFanLiftZone> {
 protected:
  void Frame() override;
  void TurnedOff() override;

 private:
  void Float(const BigFanLiftZone& fan) const;

  Ref<const BigFanLiftZone> currentFan;
  float hoverTargetY = 0;
};
