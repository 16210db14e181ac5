/*
 * Builds the last stretch of the school along z: the library with the patrolling caretaker, the
 * lobby and canteen with the cook, and the lawn with the trophy. The second caretaker, the cook
 * and the gate are handed to school.story, the SchoolEscape_Manager that runs them later. Each
 * section lays a flag and waypoints; library and canteen add tasks, whose conditions look at the
 * player's position, the fight or a door. AddCook must run before the rest of the canteen, which
 * reaches her through story.boss.
 */
#include "characters/Layers.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/navigation/NavSurface.h"
#include "engine/physics/SphereCollider.h"
#include "engine/time/Tween.h"
#include "gameplay/fights/Shootable.h"
#include "games/school_escape/SchoolBuilder.h"
#include "games/school_escape/SchoolEscapeData.h"
#include "props/escape/Doorway.h"
#include "props/escape/EyeGun.h"

namespace {

constexpr float kFloor = SchoolBuilder::kLibrary;
constexpr const char* kDoor = "school_escape/door";
// These are places along z, while SchoolBuilder::kLibrary above is a height. The library runs from
// 459 to 491 and the canteen from 501 to 529, so its middle is 515.
constexpr float kLibrary = 459, kLobby = 491, kCanteen = 501, kGate = 529;  // where they begin

// --- Library ---

// Its light swings over the aisle: whoever stands in it is seen.
void AddBeam(SchoolBuilder& school, SchoolEscape_BotPatrol& heron, Vec3 at, float side) {
  constexpr float kSwing = 24, kSeconds = 2.6f, kHigh = 4.5f;
  const Figure& lamp = Add<Figure>("Lamp", {.model = "school_escape/beam-lamp", .at = at});
  Transform& head = lamp.Part("head").transform();
  // The two lamps get opposite sides, so one starts at 24 degrees and the other at -24, and they
  // swing against each other.
  head.SetLocalRotation(Euler({0, 0, side * kSwing}));
  Tween(head)
      .TurnLocalTo(Euler({0, 0, -side * kSwing}))
      .For(kSeconds)
      .Ease(Ease::InOutSine)
      .Repeat(kEndless, Cycle::ThereAndBack);
  const Inside inside(head.object());
  // As a child of the head it swings along. It reaches from 3.1 to 4.5 m below the head, and its
  // middle travels about 1.55 m to either side.
  auto& light = Add<BoxCollider>("Light", {.at = {0, -kHigh + 0.7f, 0}, .size = {1.7f, 1.4f, 1.7f}, .trigger = true});
  auto& wakes = light.With<SchoolEscape_PatrolAlertTrigger>();
  wakes.player = school.player;
  wakes.screen = school.screen;
  wakes.bot = heron;
}

void AddShelves(float z, float gap) {
  constexpr float kWide = 3.4f;
  for (int i = -2; i <= 2; ++i) {
    const float x = kWide * static_cast<float>(i);
    // The five places are -6.8, -3.4, 0, 3.4 and 6.8. The gap must equal one of them exactly, or
    // the row has no way through.
    if (x != gap) AddFurniture("school_escape/bookshelf", {x, kFloor, z}, 180, {kWide, 3.2f, 0.9f});
  }
}

void AddLibrary(SchoolBuilder& school) {
  constexpr float kGap = 6.8f, kAisle = 476, kHalfAisle = 4.5f;
  AddRoom({.at = {0, kFloor, (kLibrary + kLobby) / 2},
           .size = {17.6f, kLobby - kLibrary},
           .floor = Colour::Hex(0x9C6F5C),
           .wall = Colour::Hex(0xE9CFA6),
           .north = {{}}});
  Add<RoomWall>("South", {.at = {0, kFloor, kLibrary},
                          .length = 17.9f,
                          .colour = Colour::Hex(0xE9CFA6),
                          .holes = {{.width = 3.6f, .height = 3.6f}}});
  school.Flag({.at = {0, kFloor, 466}, .yaw = 30, .size = {19, 3}, .flag = {-2.4f, 0, 1}});  // he sees the gap

  // The gaps lie at opposite ends, so he has to cross the aisle past both lamps.
  AddShelves(kAisle - kHalfAisle, kGap);
  AddShelves(kAisle + kHalfAisle, -kGap);
  auto& agent = Add<NavAgent>("Second caretaker", {.at = {-6, kFloor, kAisle}, .turn = {0, 90, 0}});
  agent.m_radius = 0.6f;
  auto& heron = agent.With<SchoolEscape_BotPatrol>();
  AddHeron(school, heron);
  heron.patrolPointA = AddObject("Here", {.at = {6.4f, kFloor, kAisle}}).transform();
  heron.patrolPointB = AddObject("And there", {.at = {-6.4f, kFloor, kAisle}}).transform();
  AddBeam(school, heron, {2.8f, kFloor, kAisle - 1.2f}, 1);
  AddBeam(school, heron, {-2.8f, kFloor, kAisle + 1.2f}, -1);

  // Two points to a gap, 1.6 m before and behind the shelves, lead straight through it.
  school.Via({kGap, kFloor, kAisle - kHalfAisle - 1.6f});
  school.Via({kGap, kFloor, kAisle - kHalfAisle + 1.6f});
  school.Via({-kGap, kFloor, kAisle + kHalfAisle - 1.6f});
  school.Via({-kGap, kFloor, kAisle + kHalfAisle + 1.6f});
  auto& behind = school.Via({0, kFloor, kLobby + 2.5f});
  auto& door = Add<Doorway>("Door", {.model = kDoor, .at = {0, kFloor, kLobby}, .yaw = 180, .waypoint = behind});
  const char* kPast = "Past the caretaker. Keep out of the light!";
  const Ref<Transform> he = school.player.transform();
  const auto lead = [&school, he, kPast](Vec3 to) {
    // Done 0.4 m short of the mark: for the first gap the mark is at 472.5, and he is through at
    // 472.1, just behind the shelf. The condition outlives this function, so it holds its own
    // copies.
    school.Task(AddObject("Past him", {.at = to}), kPast, [he, to] { return he->Position().z > to.z - 0.4f; });
  };
  lead({kGap, kFloor, kAisle - kHalfAisle + 1});
  // Whoever has already crossed the middle of the aisle is done here too, and need not come up to
  // this mark.
  school.Task(AddObject("Beside the light", {.at = {kGap, kFloor, kAisle + 3}}), kPast,
              [he] { return he->Position().z > kAisle + 2.6f || he->Position().x < 0; });
  lead({-kGap, kFloor, kAisle + kHalfAisle + 1});
  school.Task(door.object(), kPast, [&door] { return door.GetDoor().isOpened; });
  school.Task(door.object(), "Through the door!");
  AddSafePlace(school, {0, kFloor, kLobby + 2});
  school.story.secondCaretaker = heron;
}

// --- Canteen ---

Gun& AddLadles(const Figure& cook) {
  auto& gun = Add<Gun>("Ladles");
  gun.m_sound = "ladle-throws";
  gun.m_impactSound = "jelly-splats";
  gun.bulletSpeed = 15;
  // The cook herself is on kRunnerLayer, so her jellies pass through her instead of bursting at
  // the ladle.
  gun.m_meets = LayerMask::All().Without(LayerMask(kRunnerLayer) | kFenceLayer);
  for (const Ref<Transform>& part : cook.Parts())
    if (part && part->object().Name().ends_with("ladle")) gun.shootPoints.push_back(part);
  // From here to the end of the function, what is added is a template for the gun's bullets and
  // not a jelly lying in the room.
  const AsTemplate kept;
  auto& jelly = Add<Bullet>("Jelly");
  jelly.m_radius = 0.25f;
  jelly.With<Figure>().Show("school_escape/jelly");
  jelly.With<SchoolEscape_BossBullet>();
  gun.m_bullets.m_template = jelly;
  return gun;
}

void AddCook(SchoolBuilder& school, Vec3 at) {
  constexpr float kDamage = 15;  // of a jelly
  auto& agent = Add<NavAgent>("Cook", {.at = at, .turn = {0, 180, 0}});
  agent.m_radius = 1;
  agent.m_speed = kSchoolEscape->cookSpeed;
  agent.m_turns = false;
  agent.object().SetLayer(kRunnerLayer);
  agent.With<CapsuleCollider>().SetCapsule(1.1f, 3.8f, kUp * 1.9f);
  agent.With<Shootable>();
  agent.With<SchoolEscape_BossHealth>().healthLossPerHit = kSchoolEscape->cookLossPerHit;
  auto& cook = agent.With<SchoolEscape_BossAI>();
  cook.player = school.player;
  {
    const Inside inside(agent);
    auto& figure = Add<Figure>("Figure", {.model = "school_escape/cook"});
    cook.myAnim = figure.With<Animator>().Use("character");
    figure.With<ClipPlayer>().Use("stir");
    cook.gun = AddLadles(figure);
  }
  auto& slam = agent.With<SchoolEscape_BossSlamSkill>();
  slam.player = school.player;
  // Made after the block above has closed, so it is no part of her and doesn't walk along. With a
  // ring radius of 1, its scale is its reach in metres.
  slam.waveObject = Add<MeshRenderer>("Wave").Show(Shapes::Torus(1, 0.05f, 48), Colours::Deadly).object();
  cook.slamSkill = slam;
  school.story.boss = cook;

  const Ref<SchoolEscape_PlayerHealth> health = school.story.playerHealth;
  // The damage of a jelly is dealt here. With the default 100 health, six leave 10 and the seventh
  // kills.
  school.player.With<Shootable>().OnShot.Add(*health, [health] { health->TakeDamage(kDamage); });
}

void AddFight(SchoolBuilder& school, Vec3 gun) {
  school.ToyGun(gun, school.story);
  // It is 27 m wide in a hall of 28, and 3 m behind the entrance, so nobody gets round it. The gun
  // lies 1.2 m before the entrance and is passed first.
  auto& arena = Add<BoxCollider>("She sees you",
                                 {.at = {0, kFloor + 1.5f, kCanteen + 3}, .size = {27, 3, 1.5f}, .trigger = true});
  auto& trigger = arena.With<SchoolEscape_BossTrigger>();
  trigger.player = school.player;
  trigger.manager = school.story;
}

void AddCanteen(SchoolBuilder& school) {
  constexpr float kHalf = 14, kMiddle = (kCanteen + kGate) / 2;
  constexpr Colour kWall = Colour::Hex(0xF4C9CF);
  AddRoom({.at = {0, kFloor, (kLobby + kCanteen) / 2},
           .size = {12, kCanteen - kLobby},
           .floor = Colour::Hex(0x7CA7B8),
           .wall = kWall,
           .hasNorth = false});
  Add<RoomWall>("Entrance", {.at = {0, kFloor, kCanteen},
                             .length = 2 * kHalf + 0.3f,
                             .colour = kWall,
                             .holes = {{.width = 5, .height = 3.6f}}});
  AddRoom({.at = {0, kFloor, kMiddle},
           .size = {2 * kHalf, kGate - kCanteen},
           .floor = Colour::Hex(0x8FC7B4),
           .wall = kWall,
           .north = {{.width = 5.6f, .height = 3.7f}}});
  school.Flag({.at = {0, kFloor, kLobby + 5.6f}, .size = {11, 2}, .flag = {-2.4f, 0, 1}});

  AddCook(school, {0, kFloor, kMiddle + 5});
  AddFight(school, {0, kFloor, kCanteen - 1.2f});
  for (const float side : {-1.0f, 1.0f}) {
    AddFurniture("school_escape/canteen-counter", {side * (kHalf - 0.9f), kFloor, kMiddle - 3}, -side * 90,
                 {4, 1.1f, 1});
    AddFurniture("school_escape/desk", {side * 6, kFloor, kMiddle - 5}, 90, {1.5f, 0.9f, 0.8f});
    AddFurniture("school_escape/desk", {side * 6.5f, kFloor, kMiddle + 3}, 90, {1.5f, 0.9f, 0.8f});
  }
  const Vec3 pudding{9.5f, kFloor, kGate - 4};
  const Figure& dessert = Add<Figure>("Pudding", {.model = "school_escape/pudding", .at = pudding});
  school.story.boss->m_pudding = dessert.Part("pudding").transform();

  // Not by hand: SchoolEscape_Manager::EndCombat opens it once the cook is beaten.
  auto& gate =
      Add<Doorway>("Gate", {.model = "school_escape/gate", .at = {0, kFloor, kGate}, .yaw = 180, .byHand = false});
  school.story.gate = gate.GetDoor();
  const Ref<SchoolEscape_Manager> story = school.story;
  const Ref<Door> way = gate.GetDoor();
  // The open gate counts as well, since the cook can be finished without a fight; otherwise this
  // task would wait for one that never comes.
  school.Task(*story->gunPickup, "Take the toy gun!", [story, way] { return story->IsInCombat() || way->isOpened; });
  school.Task(story->boss->object(), "Jump over her waves, and shoot!", [way] { return way->isOpened; });
  school.Task(gate.object(), "Out of the gate!");
  school.Via({0, kFloor, kCanteen + 4}, [way] { return way->isOpened; });
}

// --- Gate ---

void AddOutside(SchoolBuilder& school) {
  constexpr float kLong = 26, kHalf = 9;
  const Vec3 middle{0, kFloor, kGate + kLong / 2};
  Add<Platform>(
      "Lawn",
      {.at = middle, .size = {2 * kHalf, 0.6f, kLong}, .colour = Colour::Hex(0x8CCB5A), .ground = Ground::Grass});
  for (const float side : {-kHalf, kHalf}) AddFence({side, kFloor, kGate}, {side, kFloor + 4.5f, kGate + kLong});
  AddFence({-kHalf, kFloor, kGate + kLong}, {kHalf, kFloor + 4.5f, kGate + kLong});
  // A lid from 4.5 to 4.7 m up, on top of the three fences, so nobody gets out over them.
  AddFence({-kHalf, kFloor + 4.5f, kGate}, {kHalf, kFloor + 4.7f, kGate + kLong});
  school.Via({0, kFloor, kGate + 6});
  school.Flag({.at = {0, kFloor, kGate + 6.5f}, .size = {17, 3}, .flag = {-2.6f, 0, 1}});
  school.Via({0, kFloor, kGate + 16});
  school.Trophy({0, kFloor, kGate + 18});
}

}  // namespace

void AddTopFloor(SchoolBuilder& school) {
  // This is the order of play, and that of Library, Canteen and Gate in SchoolEscape_Manager::Leg,
  // so flags, tasks and waypoints are added as he meets them.
  AddLibrary(school);
  AddCanteen(school);
  AddOutside(school);
}
