#pragma once

#include "games/base_stealing/Pilferix_GameManager.h"
#include "games/base_stealing/creatures/BrainrotSpawnerManager.h"

// What is around the houses, and between them.
void AddGarden();  // ground, hedges, sky
BrainrotSpawnerManager& AddYardBelt();
void AddWeathers(Pilferix_GameManager& game);
void AddRanking(Pilferix_GameManager& game, Vec3 at);
