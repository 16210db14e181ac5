#pragma once

#include "gameplay/machines/MovingPlatform.h"
#include "gameplay/screen/WinPopup.h"
#include "games/obby_course/Checkpoint.h"
#include "games/obby_course/CourseRun.h"
#include "props/Platform.h"

// Builds the legs of the obstacle course. Each is laid out along its own z, from the middle of the island on which it
// begins.
struct CourseBuilder {
  static constexpr float kEdge = Checkpoint::kSize / 2;  // where the island ends

  Obby_CourseManager& manager;
  CourseRun& run;
  WinPopup& popup;
  Ref<Checkpoint> checkpoint{};  // the present leg's island
  Ref<WaypointNode> last{};      // of those that bots go along

  // A place that bots go to from the one before; with a condition, only while it holds.
  WaypointNode& Via(Vec3 at, std::function<bool()> isOpen = nullptr);
  void ViaIsland();  // where bots also stroll to, and begin
  // Once all legs are there: on both sides of the bots' way, where it is wide, so that they don't run inside each
  // other.
  void AddLanes() const;
  Platform& Stone(Vec3 at, Vec2 size, Colour colour);
  // Goes from `at` to `at + way` and back.
  MovingPlatform& Ferry(Vec3 at, Vec2 size, Vec3 way, float speed, float wait);
};

void AddCrumblingLane(CourseBuilder& course);
void AddTrafficLane(CourseBuilder& course);
void AddCountdownRoom(CourseBuilder& course);
void AddTower(CourseBuilder& course);
void AddScenery();
