#pragma once

#include "gameplay/machines/MotorTriggerZone.h"
#include "games/base_stealing/houses/BaseManager.h"

// Closes the door of the house that it is in.
class LockPad : public MotorTriggerZone {
 public:
  Ref<BaseManager> m_base;

 protected:
  void OnInteract() override { m_base->OnLockPadEntered(); }
};
