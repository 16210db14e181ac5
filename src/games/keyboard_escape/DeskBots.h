#pragma once

#include "collections/widgets/MoneyLevelBar.h"
#include "games/keyboard_escape/DeskCourse.h"

namespace desk {

// Those who run along, about as fast as the player has become.
std::vector<Ref<Parkour_DeathEvent>> AddBots(const Course& course, MoneyLevelBar& levels);

}  // namespace desk
