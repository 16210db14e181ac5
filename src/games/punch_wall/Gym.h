#pragma once

#include "collections/zones/MapLayout.h"
#include "engine/graphics/Surroundings.h"

// The place itself, without anything that can be used: a square with room for machines, and from it a long alley of
// walls towards smaller x.
namespace gym {

constexpr Vec3 kStart{14, 0, 0};
constexpr float kGate = -13;  // where the alley begins
constexpr float kFirstWall = -19, kWallDistance = -7;
constexpr float kCup = -299, kCannon = -309, kEnd = -316;
constexpr float kBack = 23, kHalfWidth = 14;  // of the square
constexpr float kAlley = 3.3f;                // half its width
constexpr float kDoor = 3;                    // half of that to other maps, in the middle of the back

struct Look {
  const char* name;
  Colour ground, alley, pads, land;
  Surroundings air;
};
// What is below it belongs to the map.
MapLayout& AddMap(const Look& look);

const std::array<Look, 3>& Looks();

}  // namespace gym
