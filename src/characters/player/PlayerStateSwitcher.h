#pragma once

#include "characters/KillableFlag.h"
#include "characters/player/PlayerStateSetup.h"

// Walks, climbs, flies with a jetpack or a carpet if there is one, and is dead while the killable flag says so.
class PlayerStateSwitcher : public PlayerStateSetup {
 protected:
  void AddTransitions() override;
};
