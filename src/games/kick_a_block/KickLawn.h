#pragma once

#include "engine/graphics/Surroundings.h"
#include "engine/scenes/Scene.h"

// The place itself, without anything that can be used: a yard, and a lawn that runs from it far out into the sea.
namespace lawn {

constexpr float kHalfWidth = 14;  // between the hedges
constexpr float kYardHalfWidth = 37.5f;
constexpr float kBasesAt = 20;             // their fronts; they reach back from there
constexpr Vec3 kKickSpot{-6.5f, 0, 4.5f};  // the middle of where blocks are kicked: the way home is beside it
constexpr Vec3 kVolcano{0, -2, -510}, kCrater{0, 79, -510};

Surroundings Day();
Surroundings Eruption();
void AddGround();
void AddScenery();
void AddWaves();  // one for each field

}  // namespace lawn
