#pragma once

#include "characters/bots/WaypointNode.h"
#include "characters/checkpoints/FlagCheckpoint.h"
#include "games/colour_bridge/Bridge_GameManager.h"
#include "games/colour_bridge/Bridge_ZoneManager.h"
#include "props/course/KeyFloor.h"

// The course over the lake: the colour bridge, giant keys with sweeping rulers, doors with sums, and glass. It leads
// along z; each part begins on a landing, behind a wall of crayons.
namespace bridge {

inline constexpr int kRows = 24, kColumns = 6;
inline constexpr float kTile = 5;                      // metres
inline constexpr float kBridgeEnd = kRows * kTile;     // it begins at 0
inline constexpr float kArrival = 8, kDeparture = 12;  // of a landing, before and behind its wall
inline constexpr float kKeysLong = 60, kGatesLong = 62;
inline constexpr int kGates = 5, kPanes = 6;  // the panes in pairs

// Where the parts begin: in the middle of their landings.
inline constexpr float kWalls[] = {kBridgeEnd + kArrival, kBridgeEnd + 2 * kArrival + kDeparture + kKeysLong,
                                   kBridgeEnd + 3 * kArrival + 2 * kDeparture + kKeysLong + kGatesLong};
inline constexpr float kPane = 4, kPaneStep = 5.3f;
inline constexpr float kGlass = kWalls[2] + kDeparture;               // where it begins
inline constexpr float kFinish = kGlass + kPanes * kPaneStep + 1.3f;  // and where it ends

struct Course {
  Ref<Bridge_GameManager> game;
  std::vector<Ref<FlagCheckpoint>> flags;   // one on each landing, and one at the end
  std::vector<Ref<Transform>> spawnPoints;  // of each part
  Ref<WaypointNode> firstWaypoint;          // for bots that begin behind the bridge
  Ref<WaypointNode> overTheBridge;          // for those that have crossed it
};
Course AddCourse(Transform& player);

}  // namespace bridge
