#pragma once

#include "games/money_run/bridge/Bridge.h"

// What is around the bridges: sky, clouds below, and a bank behind each plaza. On the second map it snows.
void AddScenery(const money_run::Bridge& bridge, Object& player);
