#pragma once

#include "characters/player/PlayerStateSwitcher.h"

// Also flies the carpet that goes where the camera looks.
class Obby_PlayerStateController : public PlayerStateSwitcher {
 protected:
  void AddTransitions() override;
};
