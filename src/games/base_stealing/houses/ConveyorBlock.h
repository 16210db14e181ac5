#pragma once

#include "engine/time/TweenHandle.h"
#include "gameplay/machines/MotorTriggerZone.h"
#include "games/base_stealing/houses/NoInteract.h"

// A block that rides the belt between two creatures. Whoever is beside it sees how to get it.
class ConveyorBlock : public NoInteract {
 public:
  Ref<Object> getIndicator;

  virtual void Prepare() = 0;  // for its next ride
  virtual void Collect() { object().SetActive(false); }
  void MoveAlong(Vec3 end, Vec3 start);  // at 2 m/s; gone when it arrives

 protected:
  void Wake() override;
  void TurnedOn() override { getIndicator->SetActive(false); }
  void TurnedOff() override;

 private:
  TweenHandle m_moveHandle;
};
