#pragma once

#include "collections/zones/MapLayout.h"
#include "engine/graphics/Surroundings.h"
#include "games/floor_race/Track.h"
#include "props/Pickups.h"

#include <array>

// A giant's room around the track: what stands in it, and its colours.
struct RoomLook {
  const char* name;
  std::array<const char*, track::kPieces> furniture;  // models of assets/models/furniture, from the start on
  std::array<const char*, 3> onTheWalls;              // models of assets/models/room
  std::array<const char*, 2> onTheSkirting;           // the same
  Colour floor, wall, terrace;
  bool tiles;     // on the walls, in place of stripes
  Colour levels;  // of the ramps
  Sky sky;
  int gems;                      // beside the track
  std::vector<int> pets, skins;  // that are offered there
};

extern const RoomLook kLivingRoom, kKitchen, kBathroom, kLaundry;

struct Room {
  MapLayout& layout;
  Pickups& coins;  // along the track
  Pickups& gems;   // beside it, on the furniture
};
Room AddRoom(const RoomLook& look);
