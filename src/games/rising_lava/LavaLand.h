#pragma once

#include "engine/maths/Maths.h"

#include <array>
#include <vector>

class MeshRenderer;

// The place itself: from the terrace with the bases, stairs lead down to seven black fields between rivers of lava, in
// a canyon that ends at a volcano. The way out goes along -z.
namespace lava_land {

struct Field {
  float river;  // metres of lava before it
  int tier;     // of its creatures
};
constexpr std::array<Field, 7> kFields{{{0, 0}, {4.5f, 2}, {6, 3}, {7.5f, 4}, {9, 5}, {10.5f, 7}, {12, 8}}};
constexpr int kFieldCount = kFields.size();
constexpr float kWidth = 40, kDepth = 24;  // of a field
constexpr float kLavaAt = -0.5f;           // its surface, at rest

// Dry in every tide: the lava of the worst one stays just below the tops of the rocks. In a flood, only the pole is.
constexpr float kRockHeight = 2.7f, kPoleHeight = 4.3f;

constexpr const char* kNiche = "Niche";  // the stones around it, which are in the way of nobody but the player

constexpr float kTerrace = 4;             // above the fields
constexpr float kStairs = 2, kEdge = 10;  // where the stairs begin, and where they reach the terrace
constexpr float kHalfTerrace = 34;        // from its middle to either side
constexpr float kBasesAt = 19;            // their fronts; they reach back from there

float Bank(int field);                  // the one nearer home
int FieldAt(float z);                   // with the river behind it; -1: at home
Vec3 Ashore(Vec3 place);                // a river takes what falls into it to the bank nearer home
std::vector<Vec3> PlacesOn(int field);  // two on each of its rocks
Vec3 PoleOn(int field);                 // its top
Vec3 RockBeforePole(int field);         // the top of the one from which it can be climbed
Vec3 NextToPole(int field, Vec3 from);  // on the way there: that rock, or past the niche for who is behind it

// Lava, deadly to touch, from the surface downwards.
MeshRenderer& AddLava(const char* name, Vec3 at, Vec3 size, Vec2 drift = {0.008f, 0.014f});
void AddGround();
void AddScenery();

}  // namespace lava_land
