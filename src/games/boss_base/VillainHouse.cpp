/*
 * Hands out the shared table of houses by reference, without copying.
 */
#include "games/boss_base/VillainHouse.h"

namespace {
const Asset<std::vector<VillainHouse>> kHouses("villain_houses");
}

const std::vector<VillainHouse>& VillainHouse::All() { return *kHouses; }
