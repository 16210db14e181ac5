/*
 * Builds the shell of the prison: floors, roof, the walls that no cell has, and a duct with a
 * hatch that leads from his cell to the corridor. Places count from the hole, since AddPrison puts
 * the building there. The duct's parts, the openings in the walls and the hatch share the same
 * measures, so that they still fit together when one of these is changed.
 */
#include "characters/Layers.h"
#include "engine/navigation/NavSurface.h"
#include "games/prison_dig/building/Dig_CrouchLockZone.h"
#include "games/prison_dig/building/Dig_Doors.h"
#include "games/prison_dig/building/PrisonParts.h"
#include "props/escape/RoomWall.h"

namespace prison {

namespace {

// --- Floors and roof ---

// The only hole is the one that a carpet hides.
void AddFloors() {
  constexpr Colour kBoards = Colour::Hex(0xC79A63), kCorridor = Colour::Hex(0xE9C48D), kTiles = Colour::Hex(0x9CCDB6);
  constexpr float kRim = kHoleSize / 2, kWest = -14.4f, kEast = kOuter + 6, kBack = -5.2f, kFront = kToWall - 0.4f;
  // Four floors frame the hole: they leave free the square from -1.2 to 1.2 in x and z. Widening
  // one of them alone would close part of it.
  AddFloor({kWest, kBack}, {-kRim, kSouth}, kBoards);
  AddFloor({kRim, kBack}, {kEast, kSouth}, kBoards);
  AddFloor({-kRim, kBack}, {kRim, -kRim}, kBoards);
  AddFloor({-kRim, kRim}, {kRim, kSouth}, kBoards);
  AddFloor({kWest, kSouth}, {-kOuter, kFront}, kBoards);
  AddFloor({kOuter, kSouth}, {kEast, kFront}, kBoards);
  AddFloor({-kOuter, kNorth}, {kOuter, kFront}, kBoards);

  constexpr float kNear = kCanteen.z - kInner, kFar = kCanteen.z + kInner;
  AddFloor({-kOuter, kSouth}, {kOuter, kNear}, kCorridor);
  AddFloor({-kOuter, kFar}, {kOuter, kNorth}, kCorridor);
  AddFloor({-kOuter, kNear}, {-kInner, kFar}, kCorridor);
  AddFloor({kInner, kNear}, {kOuter, kFar}, kCorridor);
  AddFloor({-kInner, kNear}, {kInner, kFar}, kTiles);
}

// The sun shines through it: else it would be as dark inside as in a parcel.
void AddRoof() {
  constexpr float kEveryStrip = 4;
  constexpr Vec2 kFrom(-14.4f, -5.3f), kTo(18.3f, 35.5f);
  constexpr float kWide = kTo.x - kFrom.x, kMiddle = (kFrom.x + kTo.x) / 2;
  MeshData roof = Shapes::Box({kWide, 0.2f, kTo.y - kFrom.y}, 0)
                      .Paint(Colour::Hex(0xE8CFA4))
                      .Move({kMiddle, kHigh + 0.1f, (kFrom.y + kTo.y) / 2});
  // The first strip lies at z = -3, the others follow 4 m apart up to 33, which makes ten. They
  // sit right under the roof's underside, to be seen from inside.
  for (float z = kFrom.y + 2.3f; z < kTo.y; z += kEveryStrip)
    roof.Add(Shapes::Box({kWide, 0.04f, 0.3f}, 0).Paint(kTape).Move({kMiddle, kHigh - 0.02f, z}));
  auto& lid = Add<MeshRenderer>("Roof");
  lid.Show(std::move(roof)).SetMaterial(Material::Make({.glow = 0.45f})).SetCastsShadow(false);
  auto& solid = lid.With<BoxCollider>();
  solid.SetSize({kWide, 0.2f, kTo.y - kFrom.y});
  solid.SetCentre({kMiddle, kHigh + 0.1f, (kFrom.y + kTo.y) / 2});
  lid.With<NavSurface>().m_ignored = true;
}

// --- The duct ---

constexpr float kDuctHigh = 1.05f, kDuctHalf = 0.6f;  // inside
constexpr float kDuctStart = -2, kDuctSide = -13.5f, kDuctEnd = 27;

// From one corner to another, x and z.
void AddDuctPart(Vec2 from, Vec2 to, float bottom = 0, float top = kDuctHigh) {
  // The box has its origin in its middle, so the collider needs only the size. Without bottom and
  // top it becomes a side wall 1.05 m high; lids give their own.
  const Vec3 size{to.x - from.x, top - bottom, to.y - from.y};
  Add<MeshRenderer>("Duct", {.at = {(from.x + to.x) / 2, (bottom + top) / 2, (from.y + to.y) / 2}})
      .Show(Shapes::Box(size, 0).Paint(kCard.Darker(0.2f), kCard))
      .With<BoxCollider>()
      .SetSize(size);
}

Dig_Lock& AddLock(Vec3 at) {
  auto& figure = Add<Figure>("Lock", {.model = "shared/lock", .at = at});
  auto& lock = figure.With<Dig_Lock>();
  lock.buyType = Kestrin_BuyType::Ads;
  lock.AddReach({0.8f, 0.95f, 0.3f}, {0, 0.45f, 0});
  lock.AddOutline();
  return lock;
}

// From the player's cell around the corner to the far side of the corridor: safe at night, for who crouches.
void AddDuct() {
  constexpr float kThin = 0.1f;
  // The inside is 1.2 m wide: x from -14.1 to -12.9 on the long stretch, z from -2.6 to -1.4 at
  // the cell, and from 26.4 to 27.6 at the far end.
  constexpr float kLeft = kDuctSide - kDuctHalf, kRight = kDuctSide + kDuctHalf;
  constexpr float kBehind = kDuctStart - kDuctHalf, kAhead = kDuctEnd + kDuctHalf;
  constexpr float kCell = -5.15f, kCorridor = -kOuter - 0.15f;
  AddDuctPart({kLeft - kThin, kBehind - kThin}, {kCell, kBehind});
  AddDuctPart({kLeft - kThin, kBehind}, {kLeft, kAhead});
  AddDuctPart({kLeft - kThin, kAhead}, {kCorridor, kAhead + kThin});
  AddDuctPart({kRight, kDuctStart + kDuctHalf}, {kCell, kDuctStart + kDuctHalf + kThin});
  AddDuctPart({kRight, kDuctStart + kDuctHalf + kThin}, {kRight + kThin, kDuctEnd - kDuctHalf});
  AddDuctPart({kRight, kDuctEnd - kDuctHalf - kThin}, {kCorridor, kDuctEnd - kDuctHalf});
  constexpr float kLid = kDuctHigh + kThin;
  // Three lids, one for each stretch, meet edge to edge, so that they neither overlap nor leave a
  // gap.
  AddDuctPart({kLeft, kBehind}, {kCell, kDuctStart + kDuctHalf}, kDuctHigh, kLid);
  AddDuctPart({kLeft, kDuctStart + kDuctHalf}, {kRight, kDuctEnd - kDuctHalf}, kDuctHigh, kLid);
  AddDuctPart({kLeft, kDuctEnd - kDuctHalf}, {kCorridor, kAhead}, kDuctHigh, kLid);

  auto& low = AddObject("Too low to stand").With<Dig_CrouchLockZone>();
  const auto cover = [&low](Vec2 from, Vec2 to) {
    auto& part = low.With<BoxCollider>();
    part.SetTrigger();
    part.SetSize({to.x - from.x, 0.5f, to.y - from.y});
    part.SetCentre({(from.x + to.x) / 2, 0.4f, (from.y + to.y) / 2});
  };
  cover({kLeft, kBehind}, {kCell, kDuctStart + kDuctHalf});
  // Runs from middle to middle of the end stretches and so overlaps both other triggers, which
  // leaves no gap at the corners.
  cover({kLeft, kDuctStart}, {kRight, kDuctEnd});
  cover({kLeft, kDuctEnd - kDuctHalf}, {kCorridor, kAhead});
}

// A wall with a way into the duct. It looks along +x or -x.
void AddWallWithDuct(float x, float from, float to, float duct) {
  const float middle = (from + to) / 2;
  // Turned by 90 degrees, the wall's own length runs towards -z, hence middle - duct: a wall from
  // 20 to 30 with its duct at 27 has the hole at 25 - 27 = -2.
  Add<RoomWall>("Wall with duct", {.at = {x, 0, middle},
                                   .yaw = 90,
                                   .length = to - from,
                                   .height = kHigh,
                                   .colour = kCard,
                                   .holes = {{.at = middle - duct, .width = 2 * kDuctHalf, .height = kDuctHigh}},
                                   .trim = kTape});
}

// A hatch that a lock keeps shut. It is looked at from +z.
void AddHatch(Vec3 at, float yaw) {
  constexpr float kWide = 2 * kDuctHalf, kThick = 0.08f;
  Object& hatch = AddObject("Hatch", {.at = at, .turn = {0, yaw, 0}});
  const Inside inside(hatch);
  // Its origin is the hinge at one edge, and the panel is moved back by as much, so that the leaf
  // swings like a door instead of turning around its middle.
  Object& leaf = AddObject("Leaf", {.at = {-kDuctHalf, 0, 0}});
  auto& door = hatch.With<Dig_DoorInteract>();
  door.buyType = Kestrin_BuyType::Free;
  door.door = leaf.transform();
  door.localAngle = {0, -110, 0};
  // Belongs to the hatch and not to the leaf, so it does not swing along.
  door.m_barrier = Add<BoxCollider>("Shut", {.at = {0, kDuctHigh / 2, 0}, .size = {kWide, kDuctHigh, 0.2f}});
  door.m_barrier->object().SetLayer(kFenceLayer);
  door.lockItem = AddLock({0, 0.25f, 0.18f});
  {
    const Inside part(leaf);
    MeshData look = Shapes::Box({kWide, kDuctHigh, kThick}, 0).Paint(kCard.Darker(0.2f), kCard);
    for (const float y : {-0.25f, 0.0f, 0.25f})
      look.Add(Shapes::Box({kWide - 0.3f, 0.08f, kThick + 0.02f}, 0).Paint(Colour::Hex(0x8F6134)).Move({0, y, 0}));
    auto& panel = Add<MeshRenderer>("Panel", {.at = {kDuctHalf, kDuctHigh / 2, 0}});
    panel.Show(std::move(look)).With<BoxCollider>().SetSize({kWide, kDuctHigh, kThick});
    // Lets Dig_Player::Look hit the panel, from where it finds the door among the parents, on the
    // hatch.
    panel.object().SetLayer(kUseLayer);
  }
  door.AddOutline();
}

// --- Walls that no cell has ---

void AddWalls() {
  constexpr float kToDuct = 26, kCell = 5;
  AddDrawnWall({.at = {-8.5f, 0, kSouth}, .length = 7});
  AddPlainWall({.at = {11.5f, 0, kSouth}, .length = 1});
  AddDrawnWall({.at = {-kOuter, 0, (kSouth + kToDuct) / 2}, .yaw = 90, .length = kToDuct - kSouth});
  // Takes over at z = 26, so that the opening from 26.4 to 27.6 lies within this piece.
  AddWallWithDuct(-kOuter, kToDuct, kNorth, kDuctEnd);
  AddWallWithDuct(-kCell, -kCell, kSouth, kDuctStart);
}

}  // namespace

void AddShell() {
  AddFloors();
  AddRoof();
  AddWalls();
  AddDuct();
  // The same place as the opening in the cell's wall. Turned by 90 degrees, its +z side looks
  // along +x, into the cell.
  AddHatch({-5, 0, kDuctStart}, 90);
}

}  // namespace prison
