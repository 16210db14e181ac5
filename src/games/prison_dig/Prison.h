#pragma once

#include "engine/maths/Maths.h"
#include "engine/objects/Layer.h"

class Dig_GameManager;

// The prison from afar: x to the right, and ahead (+z) the way out. Floors lie at a height of 0, the earth right below
// them. He digs from the hole in his cell, below the whole building and its outer wall, to the meadow.
namespace prison {

inline constexpr Vec3 kHole{-13, 0, -28};     // the middle of the only hole in the floors
inline constexpr float kHoleSize = 2.4f;      // both ways
inline constexpr float kFloor = 0.2f;         // how thick floors are
inline constexpr Vec3 kWakesUp{-13, 0, -31};  // in his cell, looking ahead over the carpet
inline constexpr float kWall = 8;             // z of the outer wall, below which lies rock
inline constexpr float kFooting = 4;          // how deep that wall reaches down itself
inline constexpr float kVeinDeep = 5.2f;      // where a yellow vein leads from below his cell past it
inline constexpr Vec3 kGroundSize{24, 9.6f, 52};
inline constexpr Vec3 kGroundCorner{-25, -kFloor - 9.6f, -32};  // the low one; the last 12 m lie below the meadow

// What can be dug; everything else that is solid stops a swing.
inline constexpr Layer kEarthLayer{13};
// What can be used: a solid collider there is seen by who looks at it, and nobody bumps into it.
inline constexpr Layer kUseLayer{14};

}  // namespace prison

// The building over the ground, and all who live there. It comes after the map and the popups, to which it adds.
void AddPrison(Dig_GameManager& game);
