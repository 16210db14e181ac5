/*
 * Sets up the player and, on a finished tower, the bots that climb it.
 */
#pragma once

#include "characters/checkpoints/CheckpointProgress.h"
#include "characters/player/PlayerRig.h"
#include "games/tower_climb/TowerBuilder.h"

namespace tower {

PlayerRig AddClimber();
std::vector<Ref<CheckpointProgress>> AddBots(const Tower& tower);

}  // namespace tower
