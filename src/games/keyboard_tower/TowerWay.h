#pragma once

#include "engine/physics/Collider.h"
#include "engine/scenes/Scene.h"

// The way up a square tower: side after side around its middle, each to the right of the last one, and evenly higher.
//
//   const TowerWay way{.side = 12, .width = 5, .storey = 4.5f};
//   const Inside side(way.AddSide(5));  // the second one of the second storey, along its own z
//   Add<Platform>("Plank", {.at = way.Along(0.5f), .size = ...});
struct TowerWay {
  float side = 12;      // metres from corner to corner
  float width = 5;      // of the way
  float storey = 4.5f;  // up in four sides

  float Rise() const { return storey / 4; }  // of each side
  float Outside() const { return (side + width) / 2; }
  float Well() const { return (side - width) / 2; }  // half of what is open in the middle
  Vec3 Corner(int number) const;                     // its middle
  int CornerAbove(float height) const;               // the next one for who stands there
  float YawFrom(int corner) const { return 90.0f * static_cast<float>(corner % 4); }

  // The side that begins at this corner. Its object is in the middle of the corner, and looks to the next one.
  Object& AddSide(int corner) const;
  // On that object: a place between the two corners, from the edge of the first one (0) to that of the second (1).
  Vec3 Along(float share, float x = 0) const;

  void AddTurn(int corner) const;  // the view swings to the side that begins here
  // Unseen walls around all of it, from one height to another. The way in, at the first corner, is open up to `door`.
  std::vector<Ref<Collider>> AddFence(float from, float to, float door = 0) const;
};
