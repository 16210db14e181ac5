#pragma once

#include "props/climb/ClimbGame.h"

// A pier in the sea, with the mast at 0 and offers along the way to it. Each map has another one.
std::vector<ClimbPlace> AddHarbours();

constexpr Vec3 kStart{0, 0, -17};  // he looks at the mast
