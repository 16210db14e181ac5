/*
 * Builds the rooms around the prison: the player's own cell, the buyer's beside it, six sellers'
 * cells and the VIP room. Each is described by a Cell, placed as an object, and then filled in
 * that object's own space, so the same front works whichever way the room is turned. Prisoners,
 * marks and the ways to lunch are handed to the room components here, and Dig_RoomManager sets
 * them going later. AddCells has to run inside the prison's object, because PlanLunch asks the
 * parent of a cell for its coordinates.
 */
#include "characters/Layers.h"
#include "engine/navigation/NavSurface.h"
#include "games/prison_dig/building/Dig_Doors.h"
#include "games/prison_dig/building/Dig_RoomManager.h"
#include "games/prison_dig/building/PrisonParts.h"

namespace prison {

namespace {

constexpr float kField = 2;  // between two posts: a door, or bars
constexpr float kDepth = 6;
constexpr Vec3 kTrades{0, 0, 2.6f};  // in reach from the corridor, and clear of the door
constexpr float kBench = 3.45f;      // from the middle line of the canteen

// Its space begins in the middle of its front; +z leads into it.
struct Cell {
  Vec3 at{0};
  float yaw = 0;
  int fields = 3;
  int door = 1;  // which of them
  Kestrin_BuyType asks = Kestrin_BuyType::Free;

  float Width() const { return static_cast<float>(fields) * kField; }
  // From the middle of the front to the middle of the door: four fields with door 1 give 1.5 * 2 -
  // 4 = -1.
  float DoorAt() const { return (static_cast<float>(door) + 0.5f) * kField - Width() / 2; }
};

// --- Its front ---

void AddDoor(const Cell& cell) {
  auto& frame = Add<Figure>("Door", {.model = "prison_dig/bars-door", .at = {cell.DoorAt(), 0, 0}});
  frame.With<NavSurface>().m_ignored = true;
  const Inside inside(frame);
  auto& door = frame.With<Dig_DoorInteract>();
  door.buyType = cell.asks;
  door.door = frame.Part("leaf").transform();
  door.localAngle = {0, -100, 0};
  door.AddOutline();
  // Hangs on the frame and not on the leaf: it stays in the doorway, and Swing turns it on and
  // off.
  door.m_barrier = Add<BoxCollider>("Shut", {.size = {kField, kHigh, 0.3f}, .centre = {0, kHigh / 2, 0}});
  door.m_barrier->object().SetLayer(kFenceLayer);
  {
    const Inside leaf(frame.Part("leaf"));
    // Hangs on the leaf and swings with it. The leaf turns about its edge, so the box is moved by
    // half a field to cover it.
    Add<BoxCollider>("Handle", {.size = {kField, 2.7f, 0.34f}, .centre = {1, 1.4f, 0}}).object().SetLayer(kUseLayer);
  }
  // No trigger for a door that asks for something, else LetThrough would start an advertisement as
  // soon as a prisoner came near.
  if (cell.asks != Kestrin_BuyType::Free) return;
  Add<BoxCollider>("Pushed open", {.size = {kField, 2, 3.4f}, .centre = kUp, .trigger = true})
      .With<Dig_AITriggerDoor>()
      .door = door;
}

// The door's field is left out, and what remains on either side becomes one stretch. With four
// fields the door takes -2 to 0, which leaves a stretch of 2 at -3 and one of 4 at 2. A door at
// the very end has no stretch on that side.
void AddFront(const Cell& cell, void (*add)(const Stretch&) = AddBars) {
  const float half = cell.Width() / 2, left = cell.DoorAt() - kField / 2, right = cell.DoorAt() + kField / 2;
  if (left > -half) add({.at = {(left - half) / 2, 0, 0}, .yaw = 180, .length = left + half});
  if (right < half) add({.at = {(right + half) / 2, 0, 0}, .yaw = 180, .length = half - right});
  AddDoor(cell);
}

Object& AddCell(const char* name, const Cell& cell) {
  return AddObject(name, {.at = cell.at, .turn = {0, cell.yaw, 0}});
}

// --- Who lives there ---

// Rounds the corners, so that nobody is carried through a wall on a curve.
std::vector<Vec3> Rounded(const std::vector<Vec3>& corners) {
  constexpr float kBefore = 0.7f;
  // The ends stay, and each corner between them becomes two points, so five corners make eight
  // points. A leg between two inner corners has to be longer than 1.4, else its points change
  // places and he turns back on himself.
  std::vector<Vec3> way{corners.front()};
  for (std::size_t i = 1; i + 1 < corners.size(); ++i) {
    way.push_back(corners[i] + Normalized(corners[i - 1] - corners[i]) * kBefore);
    way.push_back(corners[i] + Normalized(corners[i + 1] - corners[i]) * kBefore);
  }
  way.push_back(corners.back());
  return way;
}

// On a bench of the tables beside the way from the gate to the cook; the first three look one way, the others the
// other.
struct Seat {
  Vec3 at;
  float yaw;
};
// Guest 4 gets side 1 and 2 + 4 % 3 = 3, so he sits at x = 3 on the +z side with yaw 0. There are
// six seats: guest 6 would land on that of guest 3.
Seat SeatOf(int guest) {
  const float side = guest < 3 ? -1.0f : 1.0f, along = 2 + static_cast<float>(guest % 3);
  return {kCanteen + Vec3(along, 0, side * kBench), side < 0 ? 180.0f : 0.0f};
}

// Works in the prison's own space, where lane and canteen lie along the axes, and turns the points
// to the world at the end. The cell must already be in its place under the prison.
void PlanLunch(Dig_RoomPrison& room, const Cell& cell, int guest) {
  const Transform& here = room.transform();
  const Transform& prison = here.object().Parent()->transform();
  const Seat seat = SeatOf(guest);
  const Vec3 door = prison.ToLocal(here.ToWorld({cell.DoorAt(), 0, kLane - kOuter}));
  std::vector<Vec3> corners{prison.ToLocal(here.ToWorld(kTrades)), prison.ToLocal(here.ToWorld({cell.DoorAt(), 0, 1}))};
  corners.push_back(door);
  // A cell on the east side comes out right in the lane. One at the north end comes out beside it
  // and needs a corner to turn in, unless that is so near that Rounded would have no room for it.
  if (std::abs(door.x - kLane) > 1) corners.push_back({kLane, 0, door.z});
  corners.push_back({kLane, 0, kCanteen.z});
  corners.push_back({seat.at.x, 0, kCanteen.z});
  corners.push_back(seat.at);
  room.pathLunch = Rounded(corners);
  for (Vec3& point : room.pathLunch) point = prison.ToWorld(point);
  room.m_seat = prison.Rotation() * Yaw(seat.yaw);
}

Dig_RoomPrison& AddSeller(int number, const Cell& cell, const char* model, const char* name) {
  auto& room = AddCell(name, cell).With<Dig_RoomPrison>();
  const Inside inside(room);
  AddFront(cell);
  const float half = cell.Width() / 2;
  AddPlainWall({.at = {0, 0, kDepth}, .length = cell.Width()});
  AddPlainWall({.at = {-half, 0, kDepth / 2}, .yaw = 90, .length = kDepth});
  AddFurniture("cell-bed", {half - 0.9f, 0, kDepth - 1.3f}, 180, {1.2f, 0.6f, 2.1f});
  room.prisoner = Add<Dig_Prisoner>(
      "Seller", {.model = std::string("prison_dig/") + model, .name = name, .at = kTrades, .yaw = 180});
  room.posWander = {AddMark("Stands here", {-1.4f, 0, 2.7f}), AddMark("Or here", {0.6f, 0, 3.8f})};
  PlanLunch(room, cell, number);
  return room;
}

// From cell to cell the bars are all that parts them: he buys through them, also at night.
Dig_RoomPrison& AddBuyer() {
  const Cell cell{.at = {kBars + 3, 0, kSouth}, .yaw = 180};
  auto& room = AddCell("Magpie", cell).With<Dig_RoomPrison>();
  const Inside inside(room);
  AddFront(cell);
  // He is turned by 180, so his +x is the prison's -x, and these bars stand exactly at kBars.
  AddBars({.at = {3, 0, kDepth / 2}, .yaw = 90, .length = kDepth});
  AddPlainWall({.at = {-3, 0, kDepth / 2}, .yaw = 90, .length = kDepth});
  AddPlainWall({.at = {0, 0, kDepth}, .length = 6});
  AddFurniture("trader-stall", {-0.6f, 0, 4.9f}, 180, {2.4f, 1, 0.8f});
  // He gets no way to lunch, so his room has to be started with Init(false): Follow can't take an
  // empty path.
  room.prisoner =
      Add<Dig_Prisoner>("Buyer", {.model = "prison_dig/magpie", .name = "Magpie", .at = {1.6f, 0, 3}, .yaw = 90});
  room.posWander = {AddMark("Stands here", {1.2f, 0, 1.8f}), AddMark("Or here", {0.2f, 0, 3.4f})};
  return room;
}

Dig_RoomVip& AddVipRoom(const Cell& cell) {
  auto& room = AddCell("VIP room", cell).With<Dig_RoomVip>();
  const Inside inside(room);
  AddFront(cell, AddDrawnWall);
  AddPlainWall({.at = {0, 0, kDepth}, .length = cell.Width()});
  AddPlainWall({.at = {-cell.Width() / 2, 0, kDepth / 2}, .yaw = 90, .length = kDepth});
  AddFurniture("canteen-table", {0, 0, 4}, 0, {3.2f, 0.85f, 1.1f});
  // At 1.2 the marks are above the table, which is 0.85 high. Dig_RoomVip::Init puts one piece of
  // food on each.
  for (const float x : {-1.2f, -0.4f, 0.4f, 1.2f}) room.posItemFood.emplace_back(AddMark("Food", {x, 1.2f, 4}, 180));
  return room;
}

// The player's own: bars ahead, drawings behind him, and four beds.
void AddOwnCell() {
  const Cell cell{.at = {0, 0, kSouth}, .yaw = 180, .fields = 5, .door = 2};
  const Inside inside(AddCell("Own cell", cell));
  AddFront(cell);
  AddDrawnWall({.at = {0, 0, 10}, .yaw = 180, .length = 10});
  // This cell is 10 deep and the buyer's only 6, so the wall covers the side from 6 to 10, where
  // his bars have ended.
  AddDrawnWall({.at = {-5, 0, 8}, .yaw = 90, .length = 4});
  for (const Vec3 at : {Vec3(3.8f, 0, 9.2f), {3.8f, 0, 4.2f}, {-3.8f, 0, 9.2f}, {-3.8f, 0, 7.4f}})
    AddFurniture("cell-bed", at, at.x < 0 ? 90.0f : -90.0f, {1.2f, 0.6f, 2.1f});
}

}  // namespace

Dig_RoomManager& AddCells() {
  auto& rooms = Add<Dig_RoomManager>("Rooms");
  AddOwnCell();
  rooms.roomNpcBuy = AddBuyer();
  const char* const kSellers[][2] = {{"bear", "Button Bear"},     {"elephant", "Ella"}, {"bear-2", "Grey Bear"},
                                     {"elephant-2", "Trumpeter"}, {"bear-3", "Rosie"},  {"elephant-3", "Big Ears"}};
  for (int i = 0; i < 6; ++i) {
    // Four stand along the east side, their middles 3, 9, 15 and 21 from kSouth, and two at the
    // north end, at x = 8 and 0; the VIP room follows at -8. The number also picks the seat, which
    // a seller keeps when the manager shuffles the rooms.
    constexpr int kEast = 4;
    const float along = static_cast<float>(i);
    const Cell cell = i < kEast ? Cell{.at = {kOuter, 0, kSouth + 3 + 6 * along}, .yaw = 90}
                                : Cell{.at = {8 - 8 * (along - kEast), 0, kNorth}, .fields = 4};
    rooms.roomNpcSells.emplace_back(AddSeller(i, cell, kSellers[i][0], kSellers[i][1]));
  }
  // Each has the wall to the next one; these are left.
  AddPlainWall({.at = {kOuter + kDepth / 2, 0, kSouth}, .length = kDepth});
  AddPlainWall({.at = {kOuter, 0, kNorth + kDepth / 2}, .yaw = 90, .length = kDepth});
  rooms.roomVip = AddVipRoom({.at = {-8, 0, kNorth}, .fields = 4, .asks = Kestrin_BuyType::Ads});
  return rooms;
}

}  // namespace prison
