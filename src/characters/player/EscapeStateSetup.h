#pragma once

#include "characters/moving/CarMovementState.h"
#include "characters/moving/FirstPersonState.h"
#include "characters/moving/JetpackState.h"
#include "characters/player/PlayerStateSetup.h"

// For whoever escapes: walks, climbs, dies and, where he has the states for it, drives, looks through his own eyes and
// flies a jetpack. Which of these he does, the flags of the states say; the game sets them.
class EscapeStateSetup : public PlayerStateSetup {
 protected:
  void AddTransitions() override;
};
