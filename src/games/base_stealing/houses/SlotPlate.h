#pragma once

#include "gameplay/machines/MotorTriggerZone.h"
#include "games/base_stealing/houses/BaseSlot.h"

// Gives the player what its slot has earned.
class SlotPlate : public MotorTriggerZone {
 public:
  Ref<BaseSlot> m_slot;

 protected:
  void OnInteract() override { m_slot->PlayerEntered(); }
  void OnMotorExit(CharacterMotor& /*motor*/) override { m_slot->PlayerLeft(); }
};
