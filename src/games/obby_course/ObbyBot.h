#pragma once

#include "characters/Character.h"
#include "games/obby_course/Obby_BotController.h"

// A bot for an obstacle course, below an object of its own. It begins at `first`, in the middle of the way.
struct ObbyBotSettings {
  CharacterSettings character;
  Ref<WaypointNode> first;
  float ground = 0;  // the height of the ground that it strolls on
};
Obby_BotController& AddObbyBot(const ObbyBotSettings& settings);
