#include "games/prison_dig/Prison.h"

#include "engine/scenes/Scene.h"
#include "games/prison_dig/Dig_GameManager.h"
#include "games/prison_dig/Dig_RoomManager.h"
#include "props/Platform.h"

namespace {

// Around the hole.
void AddFloors() {
  using namespace prison;
  constexpr float kWest = kGroundCorner.x, kEast = kWest + kGroundSize.x, kSouth = kGroundCorner.z,
                  kHalf = kHoleSize / 2;
  const auto add = [](float west, float east, float south, float north) {
    Add<Platform>("Floor", {.at = {(west + east) / 2, 0, (south + north) / 2},
                            .size = {east - west, kFloor, north - south},
                            .colour = Colour::Hex(0xD3A873),
                            .ground = Ground::Boards});
  };
  add(kWest, kEast, kSouth, kHole.z - kHalf);
  add(kWest, kEast, kHole.z + kHalf, kWall);
  add(kWest, kHole.x - kHalf, kHole.z - kHalf, kHole.z + kHalf);
  add(kHole.x + kHalf, kEast, kHole.z - kHalf, kHole.z + kHalf);
}

}  // namespace

void AddPrison(Dig_GameManager& game) {
  AddFloors();
  game.roomManager = Add<Dig_RoomManager>("Rooms");
}
