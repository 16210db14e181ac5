#pragma once

#include "games/keyboard_escape/General_BotChase.h"
#include "games/keyboard_escape/KB_SpeedAdZone.h"
#include "games/keyboard_escape/KeyboardEscape_GameManager.h"
#include "games/keyboard_escape/StatWalkingPad.h"
#include "props/course/Route.h"

// What the player runs over: a base on a desk at night, and behind it one room after another, towards +x.
namespace desk {

constexpr float kWide = 16;                             // of the rooms
constexpr float kSafe = 10, kKeys = 60, kLanding = 12;  // metres of each: where nobody hunts, where he runs, the cup
constexpr float kRoomLong = kSafe + kKeys + kLanding;
constexpr float kBaseLong = 30, kBaseWide = 28;
constexpr Vec3 kSpawn{-15, 0, 0};
constexpr float kAlong = 90;  // degrees: the way through the rooms

inline float RoomAt(int room) { return kRoomLong * static_cast<float>(room); }
// Doors are left and right in turn, so that one never sees farther than through one of them.
inline float DoorAt(int room) { return room == 0 ? 0 : room % 2 ? -3.6f : 3.6f; }

struct Course {
  Ref<KeyboardEscape_GameManager> game;
  std::vector<Ref<TriggerRelay>> starts;
  Ref<WaypointNode> firstWaypoint;
  std::vector<Ref<WaypointNode>> waypoints;  // where each room begins
  std::vector<Ref<General_BotChase>> chasers;
  Ref<StatWalkingPad> pads;
  Ref<KB_SpeedAdZone> speedZone;
  Ref<Transform> gearZone;
};
Course AddCourse();

}  // namespace desk
