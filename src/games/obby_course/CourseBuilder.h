#pragma once

#include "engine/physics/BoxCollider.h"
#include "gameplay/screen/WinPopup.h"
#include "games/obby_course/Checkpoint.h"
#include "games/obby_course/CourseRun.h"
#include "props/course/Route.h"

// Builds the legs of the obstacle course. Each is laid out along its own z, from the middle of the island on which it
// begins.
struct CourseBuilder : Route {
  static constexpr float kEdge = Checkpoint::kSize / 2;  // where the island ends

  Obby_CourseManager& manager;
  CourseRun& run;
  WinPopup& popup;
  Ref<Checkpoint> checkpoint{};  // the present leg's island

  // A stone that gives way under whoever steps on it: a FadePlatform, or one of its kind.
  template <class Fades>
  Platform& FadingStone(Vec3 at, Vec2 size, Colour colour) {
    Platform& stone = Stone(at, size, colour);
    auto& fades = stone.With<Fades>();
    fades.m_mainCollider = stone.Get<BoxCollider>();
    auto& feet = stone.With<BoxCollider>();
    feet.SetSize({size.x - 0.2f, 0.4f, size.y - 0.2f});
    feet.SetTrigger();
    fades.m_triggerCollider = feet;
    return stone;
  }
  void ViaIsland();  // where bots also stroll to, and begin
  // Once all legs are there: on both sides of the bots' way, where it is wide, so that they don't run inside each
  // other.
  void AddLanes() const;
};

void AddCrumblingLane(CourseBuilder& course);
void AddTrafficLane(CourseBuilder& course);
void AddCountdownRoom(CourseBuilder& course);
void AddPlateRoom(CourseBuilder& course);
void AddCodeDoor(CourseBuilder& course);
void AddHiddenRoom(CourseBuilder& course);
void AddTower(CourseBuilder& course);
void AddScenery();
