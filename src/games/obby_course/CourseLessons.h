#pragma once

#include "characters/checkpoints/FlagCheckpoint.h"
#include "characters/player/PlayerRig.h"
#include "collections/Rewards.h"
#include "gameplay/gear/Tools.h"
#include "props/GearStand.h"

// How the player comes to his first tool. It never holds him up: once he has reached the first flag, it rests until he
// is back at the start.
void AddLessons(const PlayerRig& player, const Rewards& rewards, const Tools& tools, GearStand& stand,
                FlagCheckpoint& firstFlag);
