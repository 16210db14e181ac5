#pragma once

#include "games/house_escape/G3_Manager.h"
#include "props/escape/EscapeCourse.h"

// Builds the house and what lies behind it, from the kitchen to the trophy. All of it stands in the world: ahead is +z.
struct HouseBuilder : EscapeCourse {
  static constexpr Colour kFloor = Colour::Hex(0xA8748F), kWall = Colour::Hex(0xE7C9DD), kLawn = Colour::Hex(0x5E9C86);

  G3_Manager& story;
};

void AddRooms(HouseBuilder& house);    // kitchen, ground floor, upper floor, attic
void AddRoof(HouseBuilder& house);     // chimney, roof, rope
void AddGarden(HouseBuilder& house);   // drive, vegetable patch, barn
void AddHayloft(HouseBuilder& house);  // the fight, and the trophy
