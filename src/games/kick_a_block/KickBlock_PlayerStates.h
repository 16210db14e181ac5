#pragma once

#include "characters/player/PlayerStateSetup.h"

// Walks, climbs, trains while he holds a barbell, and dies.
class KickBlock_PlayerStates : public PlayerStateSetup {
 protected:
  void AddTransitions() override;
};
