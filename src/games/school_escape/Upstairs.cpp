/*
 * Lays out the upper storey as one run along +z, from the pool through corridor, yard and road to
 * the shaft of the book lift. A stretch puts down its ground and walls and goes on with the chain
 * in `school`: Via sets the next waypoint for bots, Flag the next flag, and Task the next hint,
 * often with a condition that tells when it is done. The stretches must be called in the order
 * they are passed, as that chain grows call by call. Caretaker and rival are left in
 * `school.story`, where AddRoad picks up the rival's waypoint again.
 */
#include "characters/bots/RouteStates.h"
#include "core/ParticleManager.h"
#include "engine/navigation/NavSurface.h"
#include "gameplay/chases/CameraSystem.h"
#include "games/school_escape/SchoolBuilder.h"
#include "games/school_escape/SchoolEscapeData.h"
#include "props/course/Lever.h"
#include "props/course/RouteBot.h"
#include "props/escape/CarPark.h"
#include "props/escape/Doorway.h"
#include "props/escape/RopeRide.h"

namespace {

constexpr float kFloor = SchoolBuilder::kUpstairs;
constexpr const char* kDoor = "school_escape/door";
// What is computed from these moves along with them, but many places are plain numbers, such as
// the corridor's doors at 123, 141 and 161 or the end of the yard's first ground at 197. Whoever
// shifts a border has to shift those by hand.
constexpr float kCorridor = 105, kYard = 180, kRoad = 235, kRoadEnd = 432, kShaft = 456;  // where they begin

Platform& AddGround(float from, float to, float width, Colour colour) {
  return Add<Platform>("Ground", {.at = {0, kFloor, (from + to) / 2},
                                  .size = {width, 0.8f, to - from},
                                  .colour = colour,
                                  .ground = Ground::Slabs});
}

constexpr float kDeep = 6.4f;  // down to what is deadly

// Unseen walls and a lid, for whoever flies.
void AddTunnel(float side, float from, float to) {
  constexpr float kLid = 4.5f;
  // The walls have no thickness and start as deep as kDeep, not at the floor, so that whoever
  // drops into a gap stays between them until the end.
  for (const float x : {-side, side}) AddFence({x, kFloor - kDeep, from}, {x, kFloor + kLid, to});
  AddFence({-side, kFloor + kLid, from}, {side, kFloor + kLid + 0.2f, to});
}

// Where a wide place begins behind a narrow one: nobody turns round and falls off beside the way in.
void AddCorners(float z, float inner, float outer) {
  constexpr float kLid = 4.5f;
  // With inner 6 and outer 8 this closes x from 6 to 8 and from -6 to -8. On the left the first
  // corner is thus the one with the greater x.
  for (const float side : {-1.0f, 1.0f}) AddFence({side * inner, kFloor, z}, {side * outer, kFloor + kLid, z});
}

// --- Pool ---

// Somebody has filled it with red ink.
void AddPool(SchoolBuilder& school) {
  // This kDeep hides the one above: the ink lies 2.4 below the floor, not 6.4.
  constexpr float kFrom = 71, kTo = 95, kHalf = 8, kDeep = 2.4f;
  constexpr Colour kTiles = Colour::Hex(0xB9DCE4), kInk = Colour::Hex(0xE23A4E);
  AddGround(61, kFrom, 2 * kHalf + 0.3f, kTiles);
  AddGround(kTo, kCorridor, 2 * kHalf + 0.3f, kTiles);
  // From 61 to 105, so it ends where the corridor begins. It has no floor of its own, as that
  // would cover the pool: the two grounds above leave 71 to 95 open.
  AddRoom({.at = {0, kFloor, 83},
           .size = {2 * kHalf, 44},
           .wall = Colour::Hex(0xD8EEF0),
           .north = {{.width = 5, .height = 3.6f}},
           .hasFloor = false});
  AddCorners(61, 6, kHalf);
  const Vec3 middle{0, kFloor - kDeep, (kFrom + kTo) / 2};
  Add<Platform>("Ink", {.at = middle, .size = {2 * kHalf, 0.4f, kTo - kFrom}, .colour = kInk});
  // Its top is 1.2 below the floor: who stands at the edge doesn't touch it, and who falls is in
  // it before he reaches the ink.
  AddAbyss({-kHalf, kFloor - kDeep, kFrom}, {kHalf, kFloor - 1.2f, kTo});
  for (const float end : {kFrom, kTo})
    Add<MeshRenderer>("Wall of the pool", {.at = {0, kFloor - 1.6f, end}})
        .Show(Shapes::Box({2 * kHalf, 1.7f, 0.1f}, 0), Colours::White);

  school.Flag({.at = {0, kFloor, 66.6f}, .size = {15, 3}, .flag = {2.4f, 0, 0.6f}});
  // Both ends hang over firm ground, 1.4 before the pool and 2.4 behind it.
  const Vec3 rope{-2.6f, kFloor, 69.6f};
  Add<RopeRide>(
      "Rope",
      {.from = rope, .to = {-5.4f, kFloor, 97.4f}, .seconds = kSchoolEscape->ropeSeconds, .player = school.player});
  // The conditions are asked long after this function has returned, so they hold a Ref by value.
  // This one looks only at z: whoever is past 95 has done it, however he got there.
  const Ref<Transform> he = school.player.transform();
  school.Task(AddObject("Rope's beginning", {.at = rope}), "Take the rope!", [he] { return he->Position().z > kTo; });
  school.Task(AddObject("Way to the corridor", {.at = {0, kFloor, 101}}), "Tiptoe past the cupboard...");
}

// --- Corridor ---

void AddCaretaker(SchoolBuilder& school, Vec3 at) {
  auto& cupboard = Add<Figure>("Cupboard", {.model = "school_escape/cupboard", .at = at, .turn = {0, 90, 0}});
  auto& doors = cupboard.With<Door>();
  doors.leaves = {{.part = cupboard.Part("left door").transform(), .turn = {0, -110, 0}},
                  {.part = cupboard.Part("right door").transform(), .turn = {0, 110, 0}}};
  doors.m_seconds = 0.25f;
  doors.m_openSound = "cupboard-bursts";

  auto& agent = Add<NavAgent>("Caretaker", {.at = at + kRight * 1.2f, .turn = {0, 90, 0}});
  agent.m_radius = 0.6f;
  auto& heron = agent.With<SchoolEscape_BotChaseAngry>();
  const Figure& figure = AddHeron(school, heron);
  {
    // While `inside` lives, what is added hangs on the caretaker, so the close-up goes where he
    // goes. The braces end that before the trigger is added, whose place is meant in the world and
    // not beside him.
    const Inside inside(agent);
    school.player.Get<CameraSystem>().botCamAngry = AddCloseUp({0.7f, 2.4f, 5}, figure.Part("head").transform());
  }
  heron.object().SetActive(false);
  school.story.caretaker = heron;

  // As wide as the corridor, so nobody gets past it at the side. At 109 the player has the
  // cupboard 6.5 behind him, and is chased forwards, to the doors.
  auto& trigger =
      Add<BoxCollider>("He hears you", {.at = {0, kFloor + 1.5f, kCorridor + 4}, .size = {8, 3, 1}, .trigger = true});
  auto& ambush = trigger.With<SchoolEscape_BotActive>();
  ambush.player = school.player;
  ambush.screen = school.screen;
  ambush.doorOpen = doors;
  ambush.botChase = heron;
}

void AddCorridor(SchoolBuilder& school) {
  constexpr float kHalf = 4;
  constexpr Colour kWall = Colour::Hex(0xF2D9A8);
  AddRoom({.at = {0, kFloor, (kCorridor + kYard) / 2},
           .size = {2 * kHalf, kYard - kCorridor},
           .floor = SchoolBuilder::kBoard,
           .wall = kWall,
           .north = {{.width = 5, .height = 3.6f}}});
  // Via goes on from `last`. Without this, the waypoint at 100 would follow on one from before the
  // pool, and bots would walk into the ink.
  school.last = nullptr;  // bots take no rope
  school.Via({0, kFloor, 100});
  school.Flag({.at = {0, kFloor, 101.4f}, .size = {15, 3}, .flag = {2.4f, 0, 1}});
  AddCaretaker(school, {-7, kFloor, 102.5f});
  school.Via({0, kFloor, kCorridor + 3});
  for (const float z : {123.0f, 141.0f, 161.0f}) {
    Add<RoomWall>("Across", {.at = {0, kFloor, z}, .length = 2 * kHalf, .colour = kWall, .holes = {{}}});
    // The waypoint lies behind the door, at 125.5 for the first one, and the doorway is given it
    // to work with. So it has to be made before the door.
    auto& behind = school.Via({0, kFloor, z + 2.5f});
    auto& door = Add<Doorway>("Door", {.model = kDoor, .at = {0, kFloor, z}, .yaw = 180, .waypoint = behind});
    // `door` is itself a reference, so what is captured is the component in the scene, which is
    // still there when this pass of the loop is over.
    school.Task(door.object(), "Run! Open the door!", [&door] { return door.GetDoor().isOpened; });
  }
  school.Task(AddObject("Yard ahead", {.at = {0, kFloor, kYard + 4}}), "Out into the yard!");
  for (int i = 0; i < 11; ++i)
    for (const float side : {-1.0f, 1.0f}) {
      const float z = kCorridor + 6 + 6.4f * static_cast<float>(i);
      // The lockers would stand at 111, 117.4, 123.8 and so on. The pairs at 123.8 and 162.2 are
      // left out, as they are 0.8 and 1.2 from a door; the one at 143 is exactly 2 away and stays.
      if (const float door = std::min({std::abs(z - 123), std::abs(z - 141), std::abs(z - 161)}); door < 2) continue;
      AddFurniture("school_escape/locker", {side * (kHalf - 0.6f), kFloor, z}, -side * 90, {0.95f, 2.4f, 0.8f});
    }
  AddSafePlace(school, {0, kFloor, kYard + 2});
}

// --- Yard ---

void AddYard(SchoolBuilder& school) {
  constexpr float kHalf = 7, kGap = 7;
  constexpr Colour kStone = Colour::Hex(0xE58F7A);
  AddGround(kYard, 197, 2 * kHalf, Colour::Hex(0x7FB38C));
  AddTunnel(kHalf, kYard, kRoad);
  // They reach up to 0.8 below the floor, which is the thickness of the slabs, and so don't stop
  // anybody who walks on top.
  for (const float end : {kYard, kRoad})  // who falls into a gap doesn't fly on below
    AddFence({-kHalf, kFloor - kDeep, end}, {kHalf, kFloor - 0.8f, end});
  AddCorners(kYard, 4, kHalf);
  // These heights are absolute, unlike nearly all others here: when kFloor changes, they don't
  // follow.
  AddAbyss({-40, 3, kYard}, {40, 5, kRoad});
  school.Via({0, kFloor, 184});
  school.Flag({.at = {0, kFloor, 186.6f}, .size = {13, 3}, .flag = {-2.4f, 0, 1}});

  auto& machine = AddFurniture("school_escape/drink-machine", {4, kFloor, 193}, 200, {1.5f, 2.6f, 1});
  auto& drinks = machine.With<SchoolEscape_VendingMachine>();
  drinks.player = school.player;
  drinks.speedMultiplier = kSchoolEscape->drinkFactor;
  drinks._triggerBox = AddReach({3.6f, kFloor + 1, 191.6f}, {5, 2, 5});
  drinks.indicatorTransform = drinks._triggerBox->transform();
  drinks.actionName = "Drink";
  school.Task(machine.object(), "Drink! It makes you fast.", [&drinks] { return drinks.IsEmpty(); });

  // Traced: the ground ends at 197, the slabs lie from 204 to 213 and from 220 to 229, and the
  // road begins at 235. So there are two gaps of 7 and a last one of 6; a change of a length
  // changes only that last one.
  float from = 197;
  for (const float length : {9.0f, 9.0f}) {
    from += kGap;
    Add<Platform>(
        "Hopscotch",
        {.at = {0, kFloor, from + length / 2}, .size = {7, 0.8f, length}, .colour = kStone, .ground = Ground::Slabs});
    from += length;
  }
  school.Task(AddObject("Road ahead", {.at = {0, kFloor, kRoad + 4}}), "Jump! You are fast enough now.");
}

// --- Road ---

// Drives along beside the player, and gets out where the road ends.
void AddRival(SchoolBuilder& school, Vec3 at) {
  // A copy with a chain of its own: the rival's waypoints lead along the road without moving
  // `school.last`, from which the way on foot goes on.
  EscapeCourse way = school;
  way.last = nullptr;
  auto& start = way.Via(at + kForward * 4.0f);
  start.CanMove = false;
  start.m_overrideWait = 0;  // it stands there until then
  // From 251 this gives 291, 331, 371 and 411. The last two lie 1.5 farther out, while the speed
  // zone that begins at 388 lies in the middle of the road.
  for (float z = at.z + 40; z < kRoadEnd - 10; z += 40) way.Via({at.x + (z < 350 ? 0.0f : 1.5f), kFloor, z});
  way.Via({at.x, kFloor, kRoadEnd - 6});
  auto& mark =
      Add<BoxCollider>("Bots get out", {.at = {0, kFloor + 1, kRoadEnd - 12}, .size = {14, 2, 1}, .trigger = true});
  mark.object().SetTag(kHitTag);

  Object& bot = AddRouteBot({.model = "dino", .at = at, .speed = 6}, start).object();
  LetDrive(bot, kSchoolEscape->rivalSpeed);
  auto& race = Add<SchoolEscape_CarBotReset>("Race");
  race.m_driver = bot.Get<CarMovementState>();
  race.carBotAI = bot.Get<RouteFollowState>();
  race.waypointWait = start;
  race.m_player = school.player.Get<CarMovementState>();
  school.story.carBotAI = race;
  // One box for two things: by its tag it is where bots get out, and by its visitors it is the
  // finish. The rival loses its car here, so a rival still in its car hasn't arrived, and the
  // player is first. Who comes on foot gets no notice.
  mark.With<Visitors>().OnCame.Add(race, [&race, notices = school.screen.shared.notices](Collider&) {
    if (!race.m_player->IsOnCar) return;
    const bool first = race.m_driver->IsOnCar;  // still on its way
    notices->ShowCenterNotice(first ? "First!" : "Second!", first ? Colours::Gold : Colours::White, 2);
    if (first && ParticleManager::Instance) ParticleManager::Instance->PlayConfetti();
  });
}

void AddSpeedZone(Vec3 at) {
  constexpr float kLong = 22;
  // `at` is where the zone begins, not its middle: one at 275 reaches to 297. The pads come at 2,
  // 6.5, 11, 15.5 and 20 from there, lifted a little so that they don't flicker in the road.
  auto& zone = Add<BoxCollider>(
      "Speed zone", {.at = at + kForward * (kLong / 2), .size = {3.6f, 3, kLong}, .centre = kUp, .trigger = true});
  zone.With<SchoolEscape_SpeedZone>().speedMultiplier = kSchoolEscape->speedZoneFactor;
  for (float z = 2; z < kLong; z += 4.5f)
    Add<Figure>("Pad", {.model = "shared/speed-pad", .at = at + Vec3(0, 0.02f, z)}).SetCastsShadow(false);
}

void AddRoad(SchoolBuilder& school) {
  constexpr float kHalf = 7;
  // It goes on under the back door up to the shaft, and is also the floor of the room with the
  // lift, which has none of its own.
  AddGround(kRoad, kShaft, 2 * kHalf + 2, Colour::Hex(0x9AA7B8));
  AddTunnel(kHalf, kRoad, kRoadEnd);
  for (float z = kRoad + 12; z < kRoadEnd - 14; z += 8)
    Add<MeshRenderer>("Stripe", {.at = {0, kFloor + 0.02f, z}})
        .Show(Shapes::Plane({0.35f, 3}), Colours::White)
        .SetCastsShadow(false);
  // 19.6 long every 20, so a slit of 0.4 stays between them. They are only to be seen; what holds
  // a car is the tunnel, just inside them.
  for (float z = kRoad + 10; z < kRoadEnd; z += 20)
    for (const float side : {-1.0f, 1.0f})
      Add<MeshRenderer>("Kerb", {.at = {side * (kHalf + 0.4f), kFloor + 0.25f, z}})
          .Show(Shapes::Box({0.7f, 0.6f, 19.6f}, 0.15f), side > 0 ? Colours::Pink : Colour::Hex(0x7CCFB8));

  school.last = nullptr;  // nobody else jumps that far
  school.Via({0, kFloor, kRoad + 4});
  school.Flag({.at = {0, kFloor, kRoad + 6.5f}, .size = {13, 3}, .flag = {-2.6f, 0, 1}});
  AddRival(school, {3.4f, kFloor, 251});
  // Needs AddRival before it, which sets `story.carBotAI`. Car and rival share one waypoint, the
  // one where the rival is held.
  auto& car = Add<CarPark>(
      "Car", {.at = {-3, kFloor, 251}, .startSeconds = 2, .waypoint = school.story.carBotAI->waypointWait});
  for (const Vec3 at : {Vec3(-3.6f, 0, 275), {3.6f, 0, 312}, {-3.6f, 0, 350}, {0, 0, 388}})
    AddSpeedZone(at + kUp * kFloor);
  const Ref<CarMovementState> drives = school.player.Get<CarMovementState>();
  const Ref<Transform> he = school.player.transform();
  school.Via({0, kFloor, kRoadEnd - 6});

  Add<RoomWall>("End of the road",
                {.at = {0, kFloor, kRoadEnd}, .length = 2 * kHalf + 0.3f, .height = 4.5f, .holes = {{}}});
  auto& door = Add<Doorway>(
      "Back door",
      {.model = kDoor, .at = {0, kFloor, kRoadEnd}, .yaw = 180, .waypoint = school.Via({0, kFloor, kRoadEnd + 3})});
  // Beyond 407. It also ends the task with the car, so who walks the whole road isn't told for
  // ever to take it. "Win the race!" asks for no more than this either: being second is enough.
  const auto isThere = [he] { return he->Position().z > kRoadEnd - 25; };
  school.Task(car.object(), "Take the car!", [drives, isThere] { return drives->IsOnCar || isThere(); });
  school.Task(door.object(), "Win the race!", isThere);
  school.Task(door.object(), "Get out, and open the door!", [&door] { return door.GetDoor().isOpened; });
  school.Task(door.object(), "Into the library!");
}

// --- Book lift ---

void AddBookLift(SchoolBuilder& school) {
  constexpr float kRise = SchoolBuilder::kLibrary - kFloor, kBook = 0.5f;
  // The book's origin is its underside, so it starts kBook below the floor and its top is level
  // with it. Raised by kRise, the top is level with the library.
  constexpr Vec3 kBelow{0, kFloor - kBook, kShaft + 1.45f};
  AddRoom({.at = {0, kFloor, (kRoadEnd + kShaft + 3) / 2},
           .size = {14, kShaft + 3 - kRoadEnd},
           .wall = Colour::Hex(0xE8C79A),
           .height = kRise + 4,
           .hasFloor = false,
           .hasNorth = false});
  AddFence({-7, kFloor + 4.5f, kRoadEnd}, {7, kFloor + kRise + 4.5f, kRoadEnd});  // above the way in
  Add<Platform>("Pit",
                {.at = {0, kFloor - kBook - 0.05f, kShaft + 1.5f}, .size = {16, 0.4f, 3}, .colour = Colours::Slate});
  // It ends at the height of the library's floor, and the room has no north wall, so above it the
  // way is open.
  Add<RoomWall>("Shaft", {.at = {0, kFloor - 0.6f, kShaft + 3}, .length = 14.3f, .height = kRise + 0.6f});
  // From 1.8 to 7.2 on either side, which leaves 3.6 for a book 3.4 wide.
  for (const float side : {-1.0f, 1.0f})
    Add<RoomWall>("Beside the shaft",
                  {.at = {side * 4.5f, kFloor - 0.6f, kShaft + 0.15f}, .length = 5.4f, .height = 3});

  school.Via({0, kFloor, kRoadEnd + 6});
  school.Flag({.at = {0, kFloor, kRoadEnd + 7}, .size = {14, 3}, .high = kRise + 4.5f, .flag = {-2.6f, 0, 1}});
  auto& book = Add<Figure>("Book lift", {.model = "school_escape/book-lift", .at = kBelow});
  auto& solid = book.With<BoxCollider>();
  solid.SetSize({3.4f, kBook, 2.6f});
  solid.SetCentre(kUp * (kBook / 2));
  auto& lift = book.With<SchoolEscape_Elevator>();
  lift.startPoint = AddObject("Below", {.at = kBelow}).transform();
  lift.endPoint = AddObject("Above", {.at = kBelow + kUp * kRise}).transform();
  // First the waypoint on the book, then the one in the library, as Via joins them in this order.
  // Both are closed, so that bots don't walk on while the book is elsewhere.
  lift.m_boardWaypoint = school.Via(kBelow + kUp * kBook);
  lift.targetWaypoint = school.Via({0, SchoolBuilder::kLibrary, kShaft + 6});
  lift.m_boardWaypoint->CanMove = lift.targetWaypoint->CanMove = false;
  lift.targetWaypoint->m_overrideWait = 0;  // whoever strolls meanwhile walks off the book
  auto& lever = Add<Lever>("Lever", {.at = {3.2f, kFloor, kShaft - 2.5f}, .yaw = 180, .target = lift});
  const Ref<Transform> he = school.player.transform();
  school.Task(lever.object(), "Pull the lever!", [&lift] { return lift.IsOn(); });
  school.Task(book.object(), "Up with the book!", [he] { return he->Position().y > SchoolBuilder::kLibrary - 0.5f; });
  school.Task(AddObject("Library ahead", {.at = {0, SchoolBuilder::kLibrary, 466}}), "Into the library!");
  school.SolvedBefore(SchoolEscape_Manager::Library, [&lift] { lift.Activate(); });
}

}  // namespace

void AddUpstairs(SchoolBuilder& school) {
  AddPool(school);
  AddCorridor(school);
  // From here on everything hangs on this object, until the function ends. Pool and corridor come
  // before it, so the caretaker's ground is not among what is ignored.
  Object& outside = AddObject("Outside");
  outside.With<NavSurface>().m_ignored = true;  // nobody hunts here
  const Inside inside(outside);
  AddYard(school);
  AddRoad(school);
  AddBookLift(school);
}
