/*
 * Builds the way from the attic door over the roofs to the drive: a fenced ledge, a lift up to the
 * top, four roofs with two jump pads between them, and a rope down. Along it lie waypoints, flags,
 * and tasks, several of which look at where the player stands. Heights are built from a few shared
 * constants, so a change to one moves floors, fences and conditions together.
 */
#include "characters/player/OutOfTheWay.h"
#include "games/house_escape/HouseBuilder.h"
#include "games/house_escape/HouseEscapeData.h"
#include "props/course/SpringPad.h"
#include "props/escape/LiftCabin.h"
#include "props/escape/RoomWall.h"
#include "props/escape/RopeRide.h"

namespace {

// The ledge is level with the attic floor, which is 2 * 4.5 = 9 in Rooms.cpp, and begins at z =
// 22, where the attic ends. Change one height alone and the doorway gets a step.
constexpr float kChimney = 9, kRoof = 15;
constexpr Colour kTiles = Colour::Hex(0xC4607E);

void AddChimney(HouseBuilder& house) {
  Add<Platform>("Ledge",
                {.at = {0, kChimney, 28}, .size = {8.8f, 0.6f, 12}, .colour = kTiles, .ground = Ground::Slabs});
  Add<Platform>("Top", {.at = {0, kRoof, 29}, .size = {8.8f, 0.6f, 10}, .colour = kTiles, .ground = Ground::Slabs});
  AddFence({-4.4f, kChimney, 22}, {-4.4f, kRoof, 34});
  AddFence({-4.4f, kRoof, 22}, {4.4f, kRoof + 0.2f, 24});  // nobody flies out between the two houses
  AddFence({-4.4f, kChimney + 4, 22}, {4.4f, kRoof, 22});
  AddFence({-4.4f, kChimney, 34}, {4.4f, kRoof, 34});
  AddFence({4.4f, kChimney, 22}, {4.4f, kRoof, 28.4f});
  AddFence({4.4f, kChimney, 31.6f}, {4.4f, kRoof, 34});
  for (const float z : {24.0f, 34.0f})
    for (const float side : {-4.2f, 4.2f})
      Add<MeshRenderer>("Post", {.at = {side, (kChimney + kRoof) / 2, z}})
          .Show(Shapes::Box({0.5f, kRoof - kChimney, 0.5f}), Colour::Hex(0x8E5A78))
          .With<OutOfTheWay>();

  house.Via({0, kChimney, 26});
  house.Flag({.at = {0, kChimney, 28.5f}, .size = {8.8f, 4}, .high = kRoof - kChimney});
  auto& in = house.Via({6.1f, kChimney + 0.2f, 30});
  auto& out = house.Via({2, kRoof, 30});
  auto& lift = Add<LiftCabin>("Lift", {.at = {6.1f, kChimney, 30},
                                       .yaw = -90,
                                       .way = {0, kRoof - kChimney, 0},
                                       .seconds = kHouseEscape->liftSeconds,
                                       .in = in,
                                       .out = out});
  const auto isUp = [he = Ref(house.player.transform())] { return he->Position().y > kRoof - 0.5f; };
  const Ref<Switch> lever = lift.GetLift().switcher;
  house.Task(lever->object(), "Call the lift!",
             [isUp, lever] { return isUp() || !lever->_triggerBox->object().Active(); });
  // As long as it waits for him: else he stops before it takes him, or follows the pin out again.
  house.Task(lift.object(), "Get in!", [isUp, he = Ref(house.player.transform()), &in] {
    // The ledge ends at x = 4.4, so beyond 4.6 he has left it for the cabin, whose middle is at
    // 6.1.
    constexpr float kDoor = 4.6f;
    return isUp() || (!in.CanMove && he->Position().x > kDoor);
  });
}

}  // namespace

void AddRoof(HouseBuilder& house) {
  AddChimney(house);
  house.Via({0, kRoof, 33.2f});
  // The top ends at z = 34 and this roof runs from 37.5 to 41.5, the next from 45 to 49: 3.5 to
  // jump each time. The later two lie 2 higher each, 5.5 and 4.5 away, and have a pad before them.
  house.Stone({0, kRoof, 39.5f}, {4, 4}, kTiles);
  house.Stone({0, kRoof, 47}, {4, 4}, kTiles);
  Add<JumpPad>("Pad", {.at = {0, kRoof, 48}});
  house.Via({0, kRoof, 48}).m_overrideWait = WaypointNode::kNoWait;
  house.Stone({0, kRoof + 2, 58}, {6, 7}, kTiles);
  Add<JumpPad>("Pad", {.at = {0, kRoof + 2, 60.5f}});
  house.Via({0, kRoof + 2, 60.5f}).m_overrideWait = WaypointNode::kNoWait;
  house.Stone({0, kRoof + 4, 71}, {7, 10}, kTiles);
  house.Task(AddObject("First roof", {.at = {0, kRoof, 39.5f}}), "Over the roofs!",
             [he = Ref(house.player.transform())] { return he->Position().z > 38; });
  house.Task(AddObject("Last roof", {.at = {0, kRoof + 4, 71}}), "Over the roofs!");

  // Not past the rope, nor round the roofs with a jetpack; who misses a roof is caught by the hedge below.
  constexpr float kSide = 9, kLid = 30, kHedge = 5.5f, kFrom = 24, kTo = 76;
  for (const float side : {-kSide, kSide}) AddFence({side, kHedge, kFrom}, {side, kLid, kTo});
  AddFence({-kSide, kHedge, kTo}, {kSide, kLid, kTo});
  AddFence({-kSide, kRoof, kFrom}, {kSide, kLid, kFrom});
  // The ledge is 0.6 thick, so its underside is at 8.4. This fence ends there; the two beside the
  // ledge go on from 8.4 to 15, where the one above takes over.
  AddFence({-kSide, kHedge, kFrom}, {kSide, kChimney - 0.6f, kFrom});  // below the ledge, and beside it
  for (const float side : {-1.0f, 1.0f}) AddFence({side * 4.4f, kChimney - 0.6f, kFrom}, {side * kSide, kRoof, kFrom});
  AddFence({-kSide, kLid, kFrom}, {kSide, kLid + 0.2f, kTo});
  // Its top is at 5.5, where the side fences begin, and it is wider than the strip between them,
  // so no fall gets past it at the sides.
  AddAbyss({-20, kHedge - 3, kFrom}, {20, kHedge, kTo + 3});

  house.Flag({.at = {0, kRoof + 4, 72}, .size = {2 * kSide, 4}, .high = kLid - kRoof - 4});
  const Vec3 rope{0, kRoof + 4, 75.2f};
  Add<RopeRide>("Rope",
                {.from = rope, .to = {0, 0, 142}, .seconds = kHouseEscape->ropeSeconds, .player = house.player});
  house.Task(AddObject("Rope's beginning", {.at = rope}), "Down the rope!",
             [he = Ref(house.player)] { return he->Position().z > 80; });
  house.Task(AddObject("Drive ahead", {.at = {0, 0, 150}}), "On to the flag!");
}
