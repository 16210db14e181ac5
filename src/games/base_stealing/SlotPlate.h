#pragma once

#include "gameplay/MotorTriggerZone.h"
#include "games/base_stealing/BaseSlot.h"

// Gives the player what its slot has earned.
class SlotPlate : public MotorTriggerZone {
 public:
  Ref<BaseSlot> m_slot;

 protected:
  void OnInteract() override { m_slot->PlayerEntered(); }
};
