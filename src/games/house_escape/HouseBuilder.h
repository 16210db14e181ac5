#pragma once

#include "games/house_escape/G3_Manager.h"
#include "props/FlagPost.h"
#include "props/Route.h"

// Builds the house and what lies behind it, from the kitchen to the trophy. All of it stands in the world: ahead is +z.
struct HouseBuilder : Route {
  static constexpr Colour kFloor = Colour::Hex(0xA8748F), kWall = Colour::Hex(0xE7C9DD), kLawn = Colour::Hex(0x5E9C86);

  Object& player;
  CheckpointManager& course;
  G3_Manager& story;
  EscapeScreen& screen;

  // The next checkpoint. Bots go on from its place.
  FlagPost& Flag(const FlagPost::Settings& settings);
  // What has to be done from there on; without `isDone`, until the next flag.
  void Task(const Object& at, std::string text, std::function<bool()> isDone = nullptr);
};

void AddRooms(HouseBuilder& house);    // kitchen, ground floor, upper floor, attic
void AddRoof(HouseBuilder& house);     // chimney, roof, rope
void AddGarden(HouseBuilder& house);   // drive, vegetable patch, barn
void AddHayloft(HouseBuilder& house);  // the fight, and the trophy

// Something solid that stands about: never deeper than 1.2 m, or nobody would be caught on it.
Figure& AddFurniture(const std::string& model, Vec3 at, float yaw, Vec3 size);
