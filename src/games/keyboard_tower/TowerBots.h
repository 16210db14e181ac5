#pragma once

#include "characters/checkpoints/CheckpointManager.h"
#include "games/keyboard_tower/TowerCourse.h"

namespace keyboard_tower {

// Four who climb along.
void AddBots(CheckpointManager& manager, const Course& course);

}  // namespace keyboard_tower
