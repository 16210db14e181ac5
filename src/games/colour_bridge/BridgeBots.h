#pragma once

#include "games/colour_bridge/BridgeCourse.h"

namespace bridge {

void AddBots(const Course& course);

}  // namespace bridge
