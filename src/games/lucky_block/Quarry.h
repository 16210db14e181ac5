#pragma once

#include "engine/scenes/Scene.h"

// The place itself, without anything that can be used: a field between cliffs, 60 m wide, with a street before it and
// room for the bases behind that. The giant's cave is at its far end.
namespace quarry {

constexpr float kHalfWidth = 31;
constexpr float kBasesAt = -8;  // their fronts; they reach back from there
constexpr float kFieldFrom = 5, kFieldTo = 44;
constexpr float kEnd = 47;  // the far cliff
constexpr Vec3 kCave{0, 0, 45};

void AddGround();
void AddScenery();

}  // namespace quarry
