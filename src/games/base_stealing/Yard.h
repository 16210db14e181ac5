#pragma once

#include "characters/PlayerRig.h"
#include "games/base_stealing/BrainrotSpawnerManager.h"
#include "games/base_stealing/BrainrotTutorialManager.h"
#include "games/base_stealing/Pilferix_DataManager.h"
#include "games/base_stealing/Pilferix_GameManager.h"
#include "games/base_stealing/Pilferix_SceneRegistry.h"
#include "games/base_stealing/Pilferix_UIController.h"
#include "games/base_stealing/Player.h"
#include "ui/UIController.h"

// The parts of the yard's scene, for whoever adds more to it.
struct Yard {
  Pilferix_DataManager& data;
  Pilferix_SceneRegistry& registry;
  Pilferix_GameManager& game;
  BrainrotSpawnerManager& belt;
  Pilferix_UIController& screens;
  UIController& popups;
  PlayerRig player;
};

void AddGarden();  // ground, hedges, sky
BrainrotSpawnerManager& AddYardBelt();
void AddWeathers(Pilferix_GameManager& game);
void AddRanking(Pilferix_GameManager& game, Vec3 at);
