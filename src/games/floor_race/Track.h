#pragma once

#include "engine/maths/Maths.h"

// The measures of every room. The track runs along +x, from the foot of a terrace that always stays dry to the cup. On
// its sides, left and right in turn, stands furniture with a ramp at both ends.
namespace track {

constexpr float kLength = 300, kHalfWidth = 10;
constexpr float kTerrace = 8, kTerraceLength = 36;  // how high, and how far back from 0 it reaches

// Floods rise to a level. What is painted with a higher number stays dry.
constexpr int kHighestLevel = 14;
constexpr float kLevelHeight = 0.5f;

// Furniture: as high as one more level, so that its top is always dry.
constexpr int kPieces = 7;
constexpr float kTop = (kHighestLevel + 1) * kLevelHeight, kTopLength = 8, kDepth = 6;
constexpr float kSlope = 2;                              // metres ahead for each metre up
constexpr float kFoot = kTopLength / 2 + kTop * kSlope;  // from the middle to where a ramp begins
constexpr float kSpacing = 40;
inline float SideOf(int piece) { return piece % 2 ? -1.0f : 1.0f; }
inline Vec3 PieceAt(int piece) {
  return {kSpacing * static_cast<float>(piece + 1), 0, SideOf(piece) * (kHalfWidth - kDepth / 2)};
}

// The quickest way past all of it swings from side to side.
inline float LaneAt(float x) { return -3.6f * std::sin((x - kSpacing / 2) / kSpacing * 180 * kRadians); }

inline const Vec3 kStart{-5.5f, kTerrace, 0};
constexpr float kCup = kLength, kPortal = kLength + 11, kEnd = kLength + 20;

}  // namespace track
