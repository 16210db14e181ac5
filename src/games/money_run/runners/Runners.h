#pragma once

#include "games/money_run/bridge/Bridge.h"

// On a character: plays whenever it is switched on.
Object& AddBurst(const char* name, const char* effect, Vec3 at);

// Bots that race the player over the bridge. The course brings them back.
void AddRunners(const money_run::Bridge& bridge, const Object& player);
