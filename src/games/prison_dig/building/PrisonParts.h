#pragma once

#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "games/prison_dig/Prison.h"

class Dig_GameManager;
class Dig_Guard;
class Dig_RoomManager;

// How the building is laid out, and what it is made of: cardboard, parcel tape, and tubes for bars. All of it is built
// around the hole in the player's cell, which is 0 here; ahead lie a corridor in a ring around the canteen, and the
// wall.
namespace prison {

constexpr float kHigh = 3.2f;  // of its walls
constexpr Vec3 kCanteen{0, 0, 17};
constexpr float kGate = 2;  // half of the only way into it
// From there to the corridor's inner walls, its outer ones, and where one walks between them.
constexpr float kInner = 8, kOuter = 12, kLane = (kInner + kOuter) / 2;
constexpr float kSouth = kCanteen.z - kOuter, kNorth = kCanteen.z + kOuter;
constexpr float kBars = 5;  // between his cell and the magpie's
constexpr float kToWall = kWall - kHole.z;

constexpr Colour kCard = Colour::Hex(0xDDB27A), kTape = Colour::Hex(0xF7E7C4);

void AddShell();    // floors, roof, duct, and the walls that no cell has
void AddCanteen();  // with the cook
void AddMeadow(Dig_GameManager& game);
Dig_RoomManager& AddCells();
Dig_Guard& AddGuard();
void AddCellmates(Dig_GameManager& game);

// A floor from one corner to another, x and z; its top is at 0.
void AddFloor(Vec2 from, Vec2 to, Colour colour);

// Along its own x. Who stands before it, at +z, sees what prisoners have drawn on a wall.
struct Stretch {
  Vec3 at{0};  // its middle
  float yaw = 0;
  float length = 4;
};
void AddDrawnWall(const Stretch& wall);
void AddPlainWall(const Stretch& wall);
void AddBars(const Stretch& bars);  // everybody looks through them, and the guard too

// A thing of the prison's own that is in the way.
Figure& AddFurniture(const char* model, Vec3 at, float yaw, Vec3 size);
// Where somebody stands or goes.
Transform& AddMark(const char* name, Vec3 at, float yaw = 0);

}  // namespace prison
