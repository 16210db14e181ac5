/*
 * Builds what stays the same by day and at night: desk, ink, hall, places for things on show, and
 * for each room its rims, trigger and checkpoint. The parts enter themselves into one Course,
 * which AddCourse returns and the builders of the rooms' contents then read. So the map controller
 * must exist before the hall and the rooms, and the rooms must be added in ascending order, as
 * they are looked up by index later.
 */
#include "games/school_training/Course.h"

#include "characters/KillingTags.h"
#include "characters/checkpoints/FlagCheckpoint.h"
#include "characters/player/OutOfTheWay.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "games/school_training/School_HazardTrigger.h"
#include "games/school_training/School_Treadmill.h"
#include "games/school_training/School_WoodenStake.h"
#include "props/Signboard.h"
#include "props/course/Platform.h"
#include "props/escape/RoomWall.h"

namespace school_training {
namespace {

constexpr float kDesk = -4, kInk = -1.5f, kThick = 1.2f;  // heights, and of what one walks on
constexpr Colour kPaper = Colour::Hex(0xC4D8F5), kRim = Colour::Hex(0xF4F1FF);

// --- The tray ---

void AddRim(float from, float to, float half) {
  constexpr float kWide = 0.7f, kHigh = 0.45f, kFence = 16;
  for (const float side : {-1.0f, 1.0f}) {
    auto& rim = Add<MeshRenderer>("Rim", {.at = {(from + to) / 2, 0, side * (half + kWide / 2)}});
    // One box from the desk to just above the ground: 4.45 high and moved down by 1.775, it
    // reaches from -4 to 0.45. The fence over it is as thick as the rim but goes up to 16, so
    // nobody jumps across.
    rim.Show(Shapes::Box({to - from, kHigh - kDesk, kWide}, 0.12f).Move({0, (kHigh + kDesk) / 2, 0}), kRim);
    AddFence({from, kDesk, side * half}, {to, kFence, side * (half + kWide)});
  }
}

// It kills also who doesn't move: from its surface on, one sinks to the ground of the tray.
void AddInk() {
  constexpr float kLength = kEnd + 2;
  for (int room = 0; room < kRooms; ++room) {
    auto& ink = Add<MeshRenderer>("Ink", {.at = {RoomAt(room) + kRoomLong / 2, kInk, 0}});
    ink.Show(Shapes::Plane({kRoomLong, 2 * kHalfWidth}).WrapTexture(9));
    ink.SetMaterial(Material::Make({.texture = Textures::Noise(Colour::Hex(0xE8322F), Colour::Hex(0xFF6A5C), 6),
                                    .scroll = {0.02f, 0.03f},
                                    .glow = 0.6f}));
    ink.SetCastsShadow(false);
  }
  // It reaches from -3.1 to -1.7, so one is 0.2 under the surface before it counts. The solid
  // ground below has its top at -3.1, right where this ends: who lies there is still in it.
  auto& deep = Add<BoxCollider>(
      "Deep", {.at = {kLength / 2, kInk - 0.9f, 0}, .size = {kLength, 1.4f, 2 * kHalfWidth + 2}, .trigger = true});
  deep.object().SetTag(kKillingTags[2]);
  auto& splash = Add<Particles>("Splash", {.effect = "splash", .at = {0, kInk, 0}, .scale = 1.6f});
  splash.SetColour(Colour::Hex(0xFF6A5C));
  deep.With<School_HazardTrigger>().m_splash = splash;
  Add<BoxCollider>("Ground", {.at = {kLength / 2, kInk - 2.1f, 0}, .size = {kLength, 1, 2 * kHalfWidth + 2}});
}

void AddDesk() {
  constexpr float kPiece = 90, kDeep = 150;
  // With these numbers the pieces start at -116 and then every 90, the last at 424, and so reach
  // to 514. A new start is allowed up to kEnd + 120, so the desk covers at least that much.
  for (float x = -kHallLong - 80; x < kEnd + 120; x += kPiece)
    Add<MeshRenderer>("Desk", {.at = {x + kPiece / 2, kDesk - 0.5f, 0}})
        .Show(Shapes::Box({kPiece, 1, kDeep}, 0).WrapTexture(4), Colour::Hex(0xF0C9B4))
        .SetMaterial(Material::Tiled(Ground::Boards));
}

// --- The hall ---

void AddHall(Course& course) {
  constexpr float kMiddle = -kHallLong / 2;
  Add<Platform>(
      "Hall",
      {.at = {kMiddle, 0, 0}, .size = {kHallLong, 4, 2 * kHallHalf}, .colour = kPaper, .ground = Ground::Slabs});
  AddRim(-kHallLong, 0, kHallHalf);
  AddFence({-kHallLong - 1, 0, -kHallHalf}, {-kHallLong, 16, kHallHalf});
  // The hall is 10 wide to each side and the rooms only 8; these close the 2 that are left over.
  for (const float side : {-1.0f, 1.0f})  // beside the first door
    AddFence({-0.3f, 0, side * kHalfWidth}, {0, 16, side * kHallHalf});
  // So far off that the camera stays before it.
  Add<Figure>(
      "Board",
      {.model = "school_escape/blackboard", .at = {-kHallLong - 9, kDesk, 0}, .turn = {0, 90, 0}, .scale = Vec3(4)});

  // From -34 to -2, so it ends before the door: who stands in the doorway has already left the
  // hall.
  auto& place = Add<BoxCollider>("In the hall",
                                 {.at = {kMiddle, 3, 0}, .size = {kHallLong - 4, 8, 2 * kHallHalf}, .trigger = true});
  course.hall = place.With<Visitors>();

  // Takes `auto&`, as posts and treadmills are different types that go into one list. The list
  // keeps the order of the calls below.
  const auto add = [&course](auto& machine) { course.maps->m_machines.emplace_back(machine); };
  add(Add<School_WoodenStake>("Post", {.at = {-10.5f, 0, 2.6f}, .yaw = -kAlong}));
  add(Add<School_Treadmill>("Treadmill", {.at = {-11.5f, 0, -2.6f}, .yaw = kAlong}));
  add(Add<School_WoodenStake>("Post", {.at = {-5, 0, 6.8f}, .yaw = -kAlong}));
  add(Add<School_Treadmill>("Treadmill", {.at = {-6, 0, -6.8f}, .yaw = kAlong}));
  add(Add<School_WoodenStake>("Better post", {.at = {-10.5f, 0, 7.4f}, .yaw = -kAlong, .ads = 1}));
  add(Add<School_Treadmill>("Better treadmill", {.at = {-11.5f, 0, -7.4f}, .yaw = kAlong, .ads = 1}));

  auto& sign = AddSignboard("Rooms", {-17, 0, -kHallHalf + 0.8f}, 180, {300, 150}, [] {
    Add<Text>({.text = "Rooms", .textSize = 64, .colour = Colours::Yellow});
    Add<Text>({.text = "<icon=flag>", .textSize = 56});
  });
  // A checkpoint without index or room, used for its button. It isn't entered in m_checkpoints,
  // where a room's place is the same as its index.
  auto& board = sign.object().Parent()->With<School_Checkpoint>();
  board.nameIndicator = "Rooms";
  board._disIndicator = 4;
  board.HideOnClick = false;
}

void AddPlaces(Course& course) {
  const auto add = [](std::vector<Ref<Transform>>& places, std::initializer_list<float> along, float side) {
    for (const float x : along)
      places.emplace_back(
          AddObject("Place", {.at = {x, 0, side * 7.4f}, .turn = {0, side > 0 ? 180.0f : 0.0f, 0}}).transform());
  };
  course.layout = Add<MapLayout>("Places");
  add(course.layout->m_eggPos, {-23, -27, -31}, 1);
  add(course.layout->m_petPos, {-23, -27}, -1);
  add(course.layout->m_skinPos, {-31}, -1);
  course.layout->m_skinPos.emplace_back(AddObject("Place", {.at = {-33.5f, 0, 0}, .turn = {0, 90, 0}}).transform());
}

// --- What all maps have of a room ---

void AddRoom(Course& course, int index) {
  constexpr float kDoorway = 1.5f;  // belongs to no room: who enters one has left the other
  const float x = RoomAt(index);
  // Room 0 reaches from 1.5 to 58.5 and room 1 from 61.5 on, so 3 m around a door belong to
  // neither. It begins at -3, so who falls into the ink is still in the room.
  auto& whole = Add<BoxCollider>(
      "Room",
      {.at = {x + kRoomLong / 2, 6, 0}, .size = {kRoomLong - 2 * kDoorway, 18, 2 * kHalfWidth}, .trigger = true});
  auto& room = whole.With<School_TriggerRoom>();
  room.indexRoom = index;
  room.m_tags = {kPlayerTag, kBotTag};
  course.rooms.emplace_back(room);
  AddRim(x, x + kRoomLong, kHalfWidth);

  const Vec3 flagAt{x + 4, 0, -6.6f};
  if (index == 0)
    Add<Figure>("Gate", {.model = "school_training/school-gate", .turn = {0, -kAlong, 0}, .scale = {1.6f, 1, 1}})
        .With<OutOfTheWay>()
        .m_radius = 4;
  for (const float side : {-1.0f, 1.0f}) {
    auto& post = Add<Figure>(
        "Pencil", {.model = "school_training/pencil", .at = {x, 4, side * 7.3f}, .turn = {0, 0, 90}, .scale = Vec3(2)});
    post.With<OutOfTheWay>().m_radius = 1;
  }
  auto& checkpoint = Add<School_Checkpoint>("Checkpoint", {.at = flagAt, .turn = {0, kAlong, 0}});
  checkpoint.index = index;
  checkpoint.m_room = room;
  checkpoint.nameIndicator = "Raise the flag";
  checkpoint._disIndicator = 9;
  checkpoint.HideOnClick = false;
  // Made before `inside` below, as its place is meant in the world. After that line places count
  // from the checkpoint, as with the button 2.8 above it.
  checkpoint.telePos = AddObject("Back here", {.at = {x + 3, 0, 0}, .turn = {0, kAlong, 0}}).transform();
  course.maps->m_checkpoints.emplace_back(checkpoint);
  const Inside inside(checkpoint);
  auto& flag = checkpoint.With<FlagCheckpoint>();
  flag.m_flag = Add<Figure>("Flag", {.model = "flag"});
  checkpoint.posIndicator = AddObject("Button", {.at = {0, 2.8f, 0}}).transform();
}

}  // namespace

Course AddCourse() {
  Course course;
  course.maps = Add<School_MapController>("Maps");
  AddDesk();
  AddInk();
  AddHall(course);
  AddPlaces(course);
  for (int room = 0; room < kRooms; ++room) AddRoom(course, room);
  // From 360 to 386, so that both the cup at 370 and the portal at 380 stand on it. A shorter
  // landing has to take them along.
  constexpr float kLanding = 26;
  Add<Platform>("Landing", {.at = {kEnd + kLanding / 2, 0, 0},
                            .size = {kLanding, 4, 2 * kHalfWidth},
                            .colour = kPaper,
                            .ground = Ground::Slabs});
  AddRim(kEnd, kEnd + kLanding, kHalfWidth);
  AddFence({kEnd + kLanding, 0, -kHalfWidth}, {kEnd + kLanding + 1, 16, kHalfWidth});
  return course;
}

}  // namespace school_training
