#pragma once

#include "characters/Visitors.h"
#include "games/prison_dig/Dig_Events.h"

// On a trigger: who is in there can't stand up.
class Dig_CrouchLockZone : public Visitors {
 protected:
  void Came(Collider&) override { g_dig->OnCrouchLockEnter.Raise(); }
  void Went(Collider&) override { g_dig->OnCrouchLockExit.Raise(); }
};
