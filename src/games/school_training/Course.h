#pragma once

#include "games/school_training/School_MapController.h"
#include "games/school_training/School_TriggerRoom.h"

// A hall, and behind it six rooms in a row along +x, over a tray of red ink. By day and at night they are built anew,
// each time for those who are as fast as their doors ask.
namespace school_training {

constexpr int kRooms = 6;
constexpr float kRoomLong = 60, kHalfWidth = 8;  // of the rooms
constexpr float kHallLong = 36, kHallHalf = 10;
constexpr float kAlong = 90;  // degrees: the way through the rooms
inline float RoomAt(int room) { return kRoomLong * static_cast<float>(room); }
constexpr float kEnd = kRooms * kRoomLong;  // there the last landing begins
constexpr Vec3 kStart{-20, 0, 0}, kCup{kEnd + 10, 0, 0}, kPortal{kEnd + 20, 0, 0};
constexpr float kLane = 3.2f;  // from the middle: where one gets through all rooms straight ahead

struct Course {
  Ref<School_MapController> maps;
  std::vector<Ref<School_TriggerRoom>> rooms;
  Ref<Visitors> hall;
  Ref<MapLayout> layout;
};
Course AddCourse();

// All that differs between day and night.
Object& AddRooms(const Course& course, const SchoolMapDataItem& map, bool night);
void AddCaretakers(const Course& course);  // and what stands in their way, also at night

}  // namespace school_training
