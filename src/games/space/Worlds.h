#pragma once

#include "props/climb/ClimbGame.h"

// Where the jumps begin: a roof with a run-up, in each world in the same place, and a lower one beyond its edge.
namespace space {

constexpr float kHalfWidth = 21, kHalfLength = 19;  // of the roof
constexpr float kRunUp = 8;                         // how wide it is
constexpr float kEdge = kHalfLength + 22;           // where it ends, towards +z
constexpr float kLowerRoof = -7;
constexpr Vec3 kSquare{-9.5f, 0, 13};  // where the others stroll
constexpr float kSquareRadius = 5.5f;

std::vector<ClimbPlace> AddWorlds();

}  // namespace space
