#pragma once

#include "games/money_run/bridge/Bridge.h"

// Bots that race the player over the bridge. The course brings them back.
void AddRunners(const money_run::Bridge& bridge, const Object& player);
