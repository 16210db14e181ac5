#pragma once

#include "games/school_escape/SchoolEscape_Manager.h"
#include "props/escape/EscapeCourse.h"
#include "props/escape/RoomWall.h"

// Builds the school, from detention to the gate. All of it stands in the world: ahead is +z.
struct SchoolBuilder : EscapeCourse {
  static constexpr float kGym = 3.3f, kUpstairs = kGym + 8, kLibrary = kUpstairs + 7;  // heights of the floors
  static constexpr Colour kBoard = Colour::Hex(0x4F7F6A), kPaper = Colour::Hex(0xF3E6CB);

  SchoolEscape_Manager& story;

  // Whoever has skipped the leg before finds it solved, and so do the bots behind him.
  void SolvedBefore(SchoolEscape_Manager::Leg leg, std::function<void()> solve) {
    story.m_solved.emplace_back(leg, std::move(solve));
  }
};

void AddGroundFloor(SchoolBuilder& school);  // detention, gym, staff room, stairwell
void AddUpstairs(SchoolBuilder& school);     // pool, corridor, yard, road
void AddTopFloor(SchoolBuilder& school);     // library, canteen, gate

// What is seen and heard of a caretaker.
Figure& AddHeron(const SchoolBuilder& school, ChaserBot& heron);

// Whoever gets there has escaped from them.
void AddSafePlace(const SchoolBuilder& school, Vec3 at);

// A room: its floor, walls on both sides and at its far end, and a lid for jetpacks. The near wall is the one of the
// room before.
struct Room {
  Vec3 at{0};  // the middle of its floor
  Vec2 size{10, 10};
  Colour floor = SchoolBuilder::kBoard, wall = SchoolBuilder::kPaper;
  std::vector<RoomWall::Hole> north;
  float height = 4;
  bool hasFloor = true, hasSides = true, hasNorth = true;
};
void AddRoom(const Room& room);
