#pragma once

#include "characters/player/PlayerRig.h"

// What helps developers of a scene, shown: buttons to marked places, a board with the scene's first picture, a stage
// that the arrow keys change, and a log of who falls off.
void AddDeveloperCorner(const PlayerRig& player, Object& tooLow);
