/*
 * Lays out the first four legs of the school as a row of rooms along +z, each with a puzzle at its
 * way out: a ladder to a window, a ball through a hoop, a key for a lock and a lever for a fan.
 * AddGroundFloor runs the room functions in walking order, and each adds its walls, waypoints,
 * flag and tasks. The puzzles meet in school.story and in waypoints that stay shut until they are
 * solved. Task conditions outlive the functions that add them, so they hold Refs, copies or
 * references to scene objects, not to locals.
 */
#include "engine/navigation/NavSurface.h"
#include "engine/physics/SphereCollider.h"
#include "engine/time/Tween.h"
#include "games/school_escape/SchoolBuilder.h"
#include "props/course/Lever.h"
#include "props/course/LiftingFan.h"
#include "props/escape/Doorway.h"
#include "props/escape/EyeGun.h"

namespace {

constexpr float kGym = SchoolBuilder::kGym;
constexpr const char* kDoor = "school_escape/door";
constexpr Vec3 kWindow{3, 0, 8.85f};  // the wall below it
// On the gym floor, 1.5 behind the window: {3, 3.3, 10.35}. The waypoint behind the ladder and the
// pins of both "Climb out!" tasks behind the window share it, so they move together with kWindow.
constexpr Vec3 kOutside{kWindow.x, kGym, kWindow.z + 1.5f};
constexpr float kSill = kGym - 0.5f;  // above it he is as good as out

// What he finds, he holds: keys open locks, the ladder leads out of the window.
void AddBag(SchoolBuilder& school) {
  InventoryManager& bag = school.Bag("school_escape_items");
  const AsTemplate kept;
  // The player needs his figure, with a part named "hat", before the bag is filled: both are used
  // right here.
  const Figure& hero = *school.player.FindBelow<Figure>(Search::All);
  auto& ladder = Add<SchoolEscape_ItemLadder>("Ladder");
  ladder.m_inHand = {.at = {0, 0.06f, -1.8f}, .turn = {90, 0, 0}};
  ladder.m_head = hero.Part("hat").transform();
  ladder.m_carrier = hero.Find<Animator>();
  ladder.With<Figure>().Show("school_escape/paper-ladder");
  auto& tip = ladder.With<BoxCollider>();
  tip.SetSize({1.2f, 3.6f, 0.6f});
  tip.SetTrigger();
  bag.m_templates["Ladder"] = ladder;
}

// --- Detention ---

// So steep that only who stands in its zone can walk up. It ends above the sill: whoever comes up has no step before
// him.
Object& AddStandingLadder(Vec3 foot) {
  // At 69.5 degrees, 4 of ladder reach 4 * sin = 3.75 up and 4 * cos = 1.4 ahead. From the foot at
  // z = 7.3 it ends at z = 8.7, just before the window and 0.45 above the gym floor. Change
  // length, angle or kOut together, or it ends short of the window or in the wall.
  constexpr float kLength = 4, kSteep = 69.5f;
  Object& ladder = AddObject("Standing ladder", {.at = foot, .turn = {-kSteep, 0, 0}});
  ladder.With<NavSurface>().m_ignored = true;
  const Inside inside(ladder);
  Add<Figure>("Look", {.model = "school_escape/paper-ladder", .turn = {90, 0, 0}, .scale = {1, kLength / 3.6f, 1}});
  auto& rungs = ladder.With<BoxCollider>();
  rungs.SetSize({1.4f, 0.2f, kLength});
  // Sunk by half its thickness, so that the upper face of the box starts exactly at the foot and
  // he walks on the line the angle was worked out for.
  rungs.SetCentre({0, -0.1f, kLength / 2});
  // It reaches 0.8 past either end of the ladder: he is inside before his first step up, and still
  // inside when he steps off at the top.
  auto& zone =
      Add<BoxCollider>("Steep", {.at = {0, 0.8f, kLength / 2}, .size = {2, 2.4f, kLength + 1.6f}, .trigger = true});
  zone.With<SchoolEscape_SteepZone>();
  return ladder;
}

// Before the pin goes on to what lies behind the window: from anywhere else that leads to the wall below it.
void LeadToLadder(SchoolBuilder& school) {
  const Vec3 foot{kWindow.x, 0, kWindow.z - 2.3f};
  // Done once he is above the sill, or within 0.7 to either side of the foot and no more than 0.6
  // short of it. The foot is at {3, 0, 6.55}: at {3, 0, 6} he is 0.55 short, which is enough,
  // while at {4, 0, 6} he is 1 to the side and is still led there.
  school.Task(AddObject("Foot of the ladder", {.at = foot}), "Climb out!", [foot, he = Ref(school.player.transform())] {
    const Vec3 at = he->Position() - foot;
    return he->Position().y > kSill || (std::abs(at.x) < 0.7f && at.z > -0.6f);
  });
}

void AddLadder(SchoolBuilder& school, Vec3 at) {
  constexpr float kOut = 1.55f;
  const Vec3 foot = kWindow - kForward * kOut;
  auto& slot =
      Add<BoxCollider>("Ladder slot", {.at = foot, .size = {2.6f, 3, 2}, .centre = {0, 1.5f, -0.6f}, .trigger = true});
  {
    const Inside inside(slot);
    Add<MeshRenderer>("Mark", {.at = {0, 0.03f, -0.6f}})
        .Show(Shapes::Torus(0.8f, 0.07f), Colours::Usable)
        .SetCastsShadow(false);
  }
  auto& container = slot.With<SchoolEscape_LadderContainer>();
  container.ladderObj = AddStandingLadder(foot);
  container.waypointWait = school.Via(kOutside);
  // Shut from the start. The container gets the same waypoint, since the way through the window
  // depends on the ladder in its slot.
  container.waypointWait->CanMove = false;

  auto& lying = Add<Figure>("Ladder", {.model = "school_escape/paper-ladder", .at = at, .turn = {82, 90, 0}});
  auto& ladder = lying.With<SchoolEscape_Ladder>();
  ladder._triggerBox = AddReach(at + Vec3(1.2f, 1, 0), {5, 2, 4});
  ladder.indicatorTransform = ladder._triggerBox->transform();
  ladder.actionName = "Take";

  auto& guide = Add<SchoolEscape_LadderTutoDirection>("Guide");
  guide.AddArrows(school.player.transform());
  guide.ladderTransform = ladder._triggerBox->transform();
  guide.slotTransform = slot.transform();
  guide.m_ladder = ladder;
  container.tuto = ladder.tuto = guide;
  school.story.ladder = ladder;
  school.story.ladderSlot = container;
  // Whoever starts at the gym or later has never carried the ladder, so it is put up for him. Here
  // container is a reference to the component, so the capture stays good after this function
  // returns.
  school.SolvedBefore(SchoolEscape_Manager::Gym, [&container] { container.PlaceLadder(); });
  // The tasks follow the order of play: take it, place it, go to its foot, climb. The first is
  // done when the lying ladder's own object is switched off.
  school.Task(lying.object(), "Get the ladder!", [&lying] { return !lying.object().ActiveSelf(); });
  school.Task(slot.object(), "To the window with it!", [&container] { return container.IsPlaced(); });
  LeadToLadder(school);
  school.Task(AddObject("Behind the window", {.at = kOutside}), "Climb out!");
}

void AddDetention(SchoolBuilder& school) {
  constexpr Vec3 kStore{-10.5f, 0, 1};
  constexpr float kHalf = 7, kLid = 4.5f, kTop = kGym + kLid, kLadder = 6.6f;  // there it is higher
  Add<Platform>("Floor",
                {.at = {0, 0, 1}, .size = {14.3f, 0.5f, 16}, .colour = SchoolBuilder::kBoard, .ground = Ground::Slabs});
  // The lid has a step in it. Up to z = 6.6 it hangs at 4.5; from there to the window wall it is
  // at 7.8, since the ladder ends at 3.75 and he needs room to stand above that. The upright
  // fences at z = 6.6 and at both sides close the gap between the two heights.
  AddFence({-kHalf, kLid, -kHalf}, {kHalf, kLid + 0.2f, kLadder});
  AddFence({-kHalf, kLid, kLadder}, {kHalf, kTop, kLadder});
  AddFence({-kHalf, kTop, kLadder}, {kHalf, kTop + 0.2f, 9});
  for (const float side : {-kHalf, kHalf}) AddFence({side, 4, kLadder}, {side, kTop, 9});
  Add<RoomWall>("South", {.at = {0, 0, -7}, .length = 14.3f});
  Add<RoomWall>("East", {.at = {7, 0, 1}, .yaw = 90, .length = 16});
  Add<RoomWall>("West", {.at = {-7, 0, 1}, .yaw = 90, .length = 16, .holes = {{}}});
  Add<RoomWall>("Below the window", {.at = {0, 0, 9}, .length = 14.3f, .height = kGym});
  // Without sides, AddRoom gives the store a floor, a north wall and a lid. Its east side is
  // detention's west wall, whose hole takes the door; the west and south walls follow by hand.
  AddRoom({.at = kStore, .size = {7, 8}, .floor = Colour::Hex(0xC9A27C), .hasSides = false});
  Add<RoomWall>("Store's west", {.at = {-14, 0, 1}, .yaw = 90, .length = 8});
  Add<RoomWall>("Store's south", {.at = {kStore.x, 0, -3}, .length = 7});

  school.Via({0, 0, 1});
  school.Flag({.at = {2, 0, -1}, .yaw = -72, .size = {4, 4}, .flag = {2.4f, 0, 0}});  // he sees door and window
  auto& door = Add<Doorway>("Store door", {.model = kDoor, .at = {-7, 0, 1}, .yaw = 90});
  school.Task(door.object(), "Open the door!", [&door] { return door.GetDoor().isOpened; });
  school.Via({kWindow.x, 0, 4.5f});
  AddLadder(school, {-12.6f, 0.1f, 1});

  Add<Figure>("Board", {.model = "school_escape/blackboard", .at = {-3, 0, 8.5f}, .turn = {0, 180, 0}});
  for (const Vec3 at : {Vec3(-4.6f, 0, 5.4f), {-1.4f, 0, 5.4f}, {-4.6f, 0, -4.6f}, {4.6f, 0, -4.6f}, {5.4f, 0, 1}}) {
    AddFurniture("school_escape/desk", at, 180, {1.5f, 0.9f, 0.8f});
    Add<Figure>("Chair", {.model = "school_escape/chair", .at = at - kForward * 1.1f});
  }
  for (const float x : {-12.5f, -11.4f, -9.6f})
    AddFurniture("school_escape/locker", {x, 0, 4.4f}, 180, {0.95f, 2.4f, 0.8f});
}

// --- Gym ---

void AddBall(SchoolBuilder& school, Vec3 at) {
  constexpr Vec3 kRest{0, 0.95f, 0};
  auto& stand = Add<MeshRenderer>("Ball stand", {.at = at});
  stand.Show(Shapes::Lathe({{0.5f, 0}, {0.42f, 0.15f}, {0.2f, 0.3f}, {0.2f, 0.55f}, {0.4f, 0.68f}, {0, 0.66f}}),
             Colours::Usable);
  auto& shelf = stand.With<SchoolEscape_BasketballShelf>();
  shelf._triggerBox = AddReach(at + kUp, {4, 2, 4});
  shelf.indicatorTransform = shelf._triggerBox->transform();
  shelf.actionName = "Take";
  {
    const Inside inside(stand);
    shelf.m_shown = Add<Figure>("Ball", {.model = "school_escape/ball", .at = kRest}).object();
  }
  auto& ball = Add<SchoolEscape_Basketball>("Thrown ball");
  ball.object().SetLayer(kRunnerLayer);  // it passes him
  ball.With<Figure>().Show("school_escape/ball");
  ball.With<SphereCollider>().SetRadius(0.3f);
  ball.With<Body>().m_bounce = 0.6f;
  ball.With<Trail>().SetColours(Colours::Orange, Colours::Orange.WithAlpha(0));
  // Off until Take switches it on. Until then only the shelf's own figure of the ball is seen.
  ball.object().SetActive(false);
  ball.shelf = shelf;
  ball.throwForce = 30;  // it flies where he looks
  // The same point as the ring that AddGym hands to AddHoop. If one moves without the other, his
  // view is turned to a place where there is no hoop.
  ball.m_aim = {0, kGym + 3.6f, 28};
  ball.m_hand = EyesOf(school.player);
  // Shelf and ball point at each other: the shelf starts a round with Take, and the ball ends it
  // with TakeBack.
  shelf.sceneBall = ball;
  school.story.ball = ball;
}

void AddHoop(Vec3 ring, Door& door) {
  constexpr float kToPost = 0.9f;
  // Only x and z of the ring place the post, which stands on the gym floor 0.9 behind it. The
  // height of the ring counts for the trigger alone.
  const Figure& hoop =
      Add<Figure>("Hoop", {.model = "school_escape/hoop", .at = {ring.x, kGym, ring.z + kToPost}, .turn = {0, 180, 0}});
  auto& net = Add<BoxCollider>("Through the hoop", {.at = ring, .size = {1.7f, 2, 1.5f}, .trigger = true});
  auto& target = net.With<SchoolEscape_BallTarget>();
  // Read once, here, so the door must have been given its waypoint already. A hit then opens the
  // waypoint first and the door after it, through RegisterHit.
  target.waypointWait = door.waypointWait;
  target.onBallHit.Add(door, &Door::OpenDoor);
  target.onBallHit.Add(target, [part = Ref(hoop.Part("net"))] {
    Tween(part->transform()).ScaleTo({1.3f, 0.6f, 1.3f}).From(kOne).For(0.25f).ThereAndBack();
  });
}

void AddGym(SchoolBuilder& school) {
  constexpr float kHigh = 7;
  constexpr Colour kWall = Colour::Hex(0xBFD9E8);
  // The floor runs from z = 9 to z = 30. AddRoom builds no near wall, so the one with the window
  // is added below, at z = 9, with its hole at the x of the ladder.
  AddRoom({.at = {0, kGym, 19.5f},
           .size = {18, 21},
           .floor = Colour::Hex(0xDDAE72),
           .wall = kWall,
           .north = {{.at = -6}},
           .height = kHigh});
  Add<RoomWall>("Window", {.at = {0, kGym, 9},
                           .length = 18.3f,
                           .height = kHigh,
                           .colour = Colour::Hex(0xFFEBC4),
                           .holes = {{.at = kWindow.x}}});
  for (const float radius : {1.8f, 5.0f})
    Add<MeshRenderer>("Line", {.at = {0, kGym + 0.02f, 20}})
        .Show(Shapes::Torus(radius, 0.05f, 40), Colours::White)
        .SetCastsShadow(false);

  // As high as the lid that AddRoom hangs 0.5 above the walls, and wider than the room, so that
  // nobody gets past the flag beside or above it.
  school.Flag({.at = {kWindow.x, kGym, 14.6f}, .size = {24, 3}, .high = kHigh + 0.5f, .flag = {1.9f, 0, 1}});
  school.Via({-2, kGym, 22});
  auto& door = Add<Doorway>(
      "Gym door",
      {.model = kDoor, .at = {-6, kGym, 30}, .yaw = 180, .byHand = false, .waypoint = school.Via({-6, kGym, 32.5f})});
  AddBall(school, {0, kGym, 20});
  AddHoop({0, kGym + 3.6f, 28}, door.GetDoor());
  // AddBall has to come first: it is what fills in story.ball.
  const Ref<SchoolEscape_Basketball> ball = school.story.ball;
  const auto isOpen = [&door] { return door.GetDoor().isOpened; };
  LeadToLadder(school);  // whoever has jumped out again
  school.Task(AddObject("Behind the window", {.at = kOutside}), "Climb out!",
              [he = Ref(school.player.transform())] { return he->Position().y > kSill; });
  // A miss clears hasBall through TakeBack, so this condition turns false again and the next throw
  // starts with fetching the ball. Once the door is open, it stays done without one.
  school.Task(ball->shelf->object(), "Take the ball!", [isOpen, ball] { return isOpen() || ball->shelf->hasBall; });
  school.Task(AddObject("Star", {.at = {0, kGym + 2.7f, 28.8f}}), "Throw it at the star!", isOpen);
  school.Task(door.object(), "Through the door!");
  school.SolvedBefore(SchoolEscape_Manager::StaffRoom, [&door] { door.GetDoor().StandOpen(); });
}

// --- Staff room ---

void AddStaffRoom(SchoolBuilder& school) {
  AddRoom({.at = {0, kGym, 39}, .size = {18, 18}, .floor = Colour::Hex(0x8F7FB8), .north = {{}}});
  school.Flag({.at = {-6, kGym, 35.6f}, .size = {30, 3}, .flag = {-1.9f, 0, 1}});
  school.Via({-2, kGym, 42});
  auto& door = Add<Doorway>(
      "Locked door",
      {.model = kDoor, .at = {0, kGym, 48}, .yaw = 180, .byHand = false, .waypoint = school.Via({0, kGym, 50})});
  door.GetDoor().m_openSound = "lock-opens";
  const Vec3 before{0, kGym, 47.6f};
  auto& hangs = Add<Figure>("Lock", {.model = "shared/lock", .at = before + kUp * 1.1f, .turn = {0, 180, 0}});
  // The lock that hangs there is only a look. The door itself is opened through school.Lock, and
  // its event takes the lock away.
  door.GetDoor().OnOpened.Add(hangs, [&hangs] { hangs.object().SetActive(false); });
  school.Lock(before + kUp * 1.5f, {2.6f, 3, 1.8f}, door.GetDoor());

  constexpr Vec3 kDesk{6, kGym, 41};
  AddFurniture("school_escape/desk", kDesk, -90, {1.5f, 0.9f, 0.8f});
  Object& key = school.Key(kDesk + kUp * 1.3f, 5).object();
  const auto isOpen = [&door] { return door.GetDoor().isOpened; };
  // The key counts as found when its object is switched off, or when the door is open, however
  // that came about.
  school.Task(key, "Find the key!", [&key, isOpen] { return isOpen() || !key.ActiveSelf(); });
  school.Task(door.object(), "To the door, with the key in your hand!", isOpen);
  school.Task(door.object(), "On to the stairs!");
  school.SolvedBefore(SchoolEscape_Manager::Stairwell, [&door] { door.GetDoor().StandOpen(); });

  // The sign of x picks the wall. -8 becomes a shelf at {-8.3, 41}, turned by 90 to stand along
  // the west wall; 3.4 and 6.8 keep their x and stand at z = 47.3 before the north wall, on one
  // side of the door.
  for (const float x : {-8.0f, 3.4f, 6.8f})
    AddFurniture("school_escape/bookshelf", {x < 0 ? -8.3f : x, kGym, x < 0 ? 41.0f : 47.3f}, x < 0 ? 90.0f : 180.0f,
                 {3.3f, 3.2f, 0.9f});
  AddFurniture("school_escape/desk", {0, kGym, 38}, 180, {1.5f, 0.9f, 0.8f});
  Add<Figure>("Chair", {.model = "school_escape/chair", .at = {0, kGym, 36.9f}});
}

// --- Stairwell, without stairs ---

void AddStairwell(SchoolBuilder& school) {
  constexpr float kRise = SchoolBuilder::kUpstairs - kGym;
  constexpr Vec3 kFan{0, kGym, 59.2f};
  constexpr float kHigh = 12, kLid = kHigh + 0.5f;
  AddRoom(
      {.at = {0, kGym, 54.5f}, .size = {12, 13}, .floor = Colour::Hex(0x6FA3A0), .height = kHigh, .hasNorth = false});
  // The wall below belongs to the staff room and is 4 high, while this lid hangs at 12.5. The
  // fence closes what is left between them.
  AddFence({-6, kGym + 4, 48}, {6, kGym + kLid, 48});  // above the way in
  // It stands in for the north wall but is only 8 high, up to the floor of the next storey. The
  // 4.5 between it and the lid are the way out.
  Add<RoomWall>("Landing", {.at = {0, kGym, 61}, .length = 12.3f, .height = kRise});

  school.Flag({.at = {0, kGym, 53.4f}, .size = {12, 3}, .high = kLid, .flag = {-2.4f, 0, 1}});
  auto& fan = Add<SchoolEscape_BigFan>("Fan");
  fan.m_still = Add<Figure>("Still", {.model = "big-fan", .at = kFan}).object();
  // The wind reaches 9.2 up, 1.2 more than the landing, so that it carries him over the edge and
  // not just up to it.
  fan.fanColliders.emplace_back(Add<LiftingFan>("Running", {.at = kFan, .height = kRise + 1.2f}).object());
  fan.fanColliders.front()->SetActive(false);
  fan.m_waypoint = school.Via(kFan);
  fan.m_waypoint->CanMove = false;
  school.Via({0, SchoolBuilder::kUpstairs, 64});
  // The lever takes the fan as its target, so the fan is built first.
  auto& lever = Add<Lever>("Lever", {.at = {3.4f, kGym, 56.4f}, .yaw = 180, .target = fan});
  school.Task(lever.object(), "Pull the lever!", [&fan] { return fan.IsOn(); });
  const Ref<Transform> he = school.player.transform();
  school.Task(*fan.m_still, "Into the wind, and up!", [he] { return he->Position().y > SchoolBuilder::kUpstairs; });
  school.Task(AddObject("Pool ahead", {.at = {0, SchoolBuilder::kUpstairs, 66}}), "To the pool!");
  // Whoever starts at the pool or later finds the fan running, and so do the bots that still have
  // to come up here.
  school.SolvedBefore(SchoolEscape_Manager::Pool, [&fan] { fan.Activate(); });
}

}  // namespace

void AddGroundFloor(SchoolBuilder& school) {
  Object& floor = AddObject("Ground floor");
  floor.With<NavSurface>().m_ignored = true;  // nobody hunts here
  const Inside inside(floor);
  AddBag(school);
  AddDetention(school);
  AddGym(school);
  AddStaffRoom(school);
  AddStairwell(school);
}
