/*
 * Builds the garden along the z axis, from 130 to 350: a drive with a ditch to jump, a vegetable
 * patch with snapping deckchairs and a caterpillar, and a barn lawn with a ferry and a chest.
 * AddGarden calls the three stages in walking order, and each puts its flag, waypoints and tasks
 * into the shared HouseBuilder. Many task conditions compare the player's z with fixed numbers, so
 * these must move along with the ground they belong to. The chest at the end hands him on to
 * checkpoint kFight.
 */
#include "characters/HitTag.h"
#include "characters/KillingTags.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavSurface.h"
#include "gameplay/chases/CameraSystem.h"
#include "gameplay/chases/G3_WormBodyFollower.h"
#include "gameplay/rides/Lift.h"
#include "games/house_escape/G3_BearTrap.h"
#include "games/house_escape/G3_ReturnToNavMesh.h"
#include "games/house_escape/G3_Teleport.h"
#include "games/house_escape/HouseBuilder.h"
#include "games/house_escape/HouseEscapeData.h"
#include "props/course/Lever.h"
#include "props/escape/CarPark.h"
#include "props/escape/Doorway.h"
#include "props/escape/RoomWall.h"

namespace {

constexpr float kSide = 9;  // hedges on both sides of the way
constexpr float kLid = 12;  // for jetpacks
constexpr Colour kHedge = Colour::Hex(0x3F7A5A), kRoad = Colour::Hex(0xD8B98F), kJam = Colour::Hex(0xE23A4E);

// One stretch of ground, closed at the sides and above but open at both ends, so that stretches
// and ditches can be joined. Whoever calls it shuts the outer ends with fences of his own, as at
// 130 and 350.
void AddLawn(float from, float to) {
  Add<Platform>("Lawn", {.at = {0, 0, (from + to) / 2},
                         .size = {60, 0.8f, to - from},
                         .colour = HouseBuilder::kLawn,
                         .ground = Ground::Grass});
  for (const float side : {-kSide, kSide}) {
    Add<MeshRenderer>("Hedge", {.at = {side * 1.06f, 1.1f, (from + to) / 2}})
        .Show(Shapes::Box({1, 2.2f, to - from}, 0.2f).Paint(kHedge.Darker(0.2f), kHedge.Lighter(0.1f)));
    AddFence({side, 0, from}, {side, kLid, to});
  }
  AddFence({-kSide, kLid, from}, {kSide, kLid + 0.2f, to});
  // The hedge stands at 9 * 1.06 = 9.54 and is 1 wide, so its outer face is at 10.04. The abyss
  // starts just behind that, at 10.2, and runs to the lawn's edge at 30.
  constexpr float kBehind = kSide + 1.2f;  // the hedge
  AddAbyss({-30, 0, from}, {-kBehind, 1, to});
  AddAbyss({kBehind, 0, from}, {30, 1, to});
}

// Too wide for a jump, and full of jam.
void AddDitch(float from, float to) {
  constexpr float kDeep = 2.4f;
  const Vec3 middle{0, -kDeep, (from + to) / 2};
  Add<Platform>("Jam", {.at = middle, .size = {60, 0.4f, to - from}, .colour = kJam});
  auto& jam = Add<BoxCollider>("Deep", {.at = middle + kUp * 0.5f, .size = {60, 1, to - from}, .trigger = true});
  jam.object().SetTag(kKillingTags[0]);
  // These start at the bottom of the ditch and not at 0 as on the lawn, or one could slip out
  // sideways below ground level.
  for (const float side : {-kSide, kSide}) AddFence({side, -kDeep, from}, {side, kLid, to});
  AddFence({-kSide, kLid, from}, {kSide, kLid + 0.2f, to});
}

// A hedge across the way with a gate in it.
Doorway& AddGate(float z, bool byHand, WaypointNode& behind) {
  Add<RoomWall>("Gate wall", {.at = {0, 0, z},
                              .length = 2 * kSide,
                              .height = 5,
                              .colour = Colour::Hex(0x7FB38C),
                              .holes = {{.width = 4.2f, .height = 3.6f}}});
  // Closes the space between the top of the wall, at 5, and the lid, so that a jetpack can't pass
  // over the gate.
  AddFence({-kSide, 5, z}, {kSide, kLid, z});
  return Add<Doorway>(
      "Gate", {.model = "house_escape/barn-door", .at = {0, 0, z}, .yaw = 180, .byHand = byHand, .waypoint = behind});
}

// --- The drive ---

void AddDrive(HouseBuilder& house) {
  AddLawn(130, 205);
  AddFence({-kSide, 0, 130}, {kSide, kLid, 130});
  AddDitch(205, 212);
  AddLawn(212, 322);
  // The road stops 0.4 short of the ditch on either side, and 1 before the gate at 262.
  for (const auto& [from, to] : {std::pair(146.0f, 204.6f), {212.4f, 261.0f}})
    Add<MeshRenderer>("Road", {.at = {0, 0.02f, (from + to) / 2}})
        .Show(Shapes::Plane({7, to - from}).WrapTexture(4), kRoad)
        .SetMaterial(Material::Tiled(Ground::Sand))
        .SetCastsShadow(false);
  // The extra 6 from the fourth lamp on makes room for the ditch: the third stands at 196, the
  // fourth at 160 + 54 + 6 = 220, where 214 would be close to the edge.
  for (int i = 0; i < 6; ++i)
    for (const float side : {-4.6f, 4.6f})
      Add<Figure>("Lamp", {.model = "street-lamp",
                           .at = {side, 0, 160 + 18 * static_cast<float>(i) + (i > 2 ? 6.0f : 0.0f)},
                           .turn = {0, side > 0 ? -90.0f : 90.0f, 0}});

  house.last = nullptr;  // nobody else takes the rope
  house.Via({0, 0, 146});
  house.Flag({.at = {0, 0, 150}, .size = {2 * kSide, 4}, .high = kLid});
  auto& car = Add<CarPark>("Car", {.at = {0, 0, 158}});
  const Ref<CarMovementState> drives = house.player.Get<CarMovementState>();
  const Ref<Transform> he = house.player.transform();
  auto& parked = car.Get<ParkedCar>();
  // The first car is the player's. Who finds none waits for the next.
  house.Via({0, 0, 158}, [&parked, drives, he] {
    // While he is on foot at 158, say, a parked car doesn't satisfy this waypoint. Once he drives,
    // or is past the ditch at 212, it is enough that a car is there.
    const bool isHis = !drives->IsOnCar && he->Position().z > 130 && he->Position().z < 212;
    return parked.IsThere() && !isHis;
  });
  house.last = nullptr;
  parked.m_botsDriveTo = house.Via({0, 0, 200});
  house.Via({0, 0, 216});
  house.Via({0, 0, 256});
  AddReach({0, 1, 250}, {2 * kSide, 2, 2}).object().SetTag(kHitTag);  // bots get out
  // Being past the ditch counts as well, so the task is also done for someone who got over and is
  // no longer in a car.
  house.Task(car.object(), "Take the car!", [drives, he] { return drives->IsOnCar || he->Position().z > 212; });
  house.Task(AddObject("Behind the ditch", {.at = {0, 0, 216}}), "Jump over the jam!",
             [he] { return he->Position().z > 212; });
  auto& gate = AddGate(262, true, house.Via({0, 0, 265}));
  // The doorway is captured by reference and must therefore live as long as the task that asks
  // about it.
  house.Task(gate.object(), "Get out, and open the gate!", [&gate] { return gate.GetDoor().isOpened; });
  house.Task(AddObject("Patch", {.at = {0, 0, 270}}), "On foot from here!");
}

// --- The vegetable patch ---

void AddDeckchair(Vec3 at, float yaw) {
  auto& figure = Add<Figure>("Deckchair", {.model = "house_escape/deckchair", .at = at, .turn = {0, yaw, 0}});
  figure.With<ClipPlayer>().Use("deckchair-snap", false);
  auto& seat = figure.With<BoxCollider>();
  seat.SetSize({1.3f, 1, 1.5f});
  seat.SetCentre({0, 0.6f, 0});
  seat.SetTrigger();
  auto& trap = figure.With<G3_BearTrap>();
  const Inside inside(figure);
  // The place is relative to the deckchair, as inside is in scope. Of its two triggers only this
  // one has the killing tag, and it starts inactive, so sitting down alone doesn't kill.
  auto& jaws = Add<BoxCollider>("Jaws", {.at = {0, 0.7f, 0}, .size = {1.3f, 1.2f, 1.4f}, .trigger = true});
  jaws.object().SetTag(kKillingTags[0]);
  jaws.object().SetActive(false);
  trap.killCollider = jaws.object();
}

// The agent moves and hunts, the head is its child, and the links are loose objects that
// G3_WormBodyFollower places in the world.
void AddCaterpillar(HouseBuilder& house, Vec3 at) {
  auto& agent = Add<NavAgent>("Caterpillar", {.at = at, .turn = {0, 180, 0}});
  auto& eats = agent.With<G3_ReturnToNavMesh>();
  eats.player = house.player;
  eats.m_caughtSound = "worm-eats";
  eats.m_huntSound = Add<AudioSource>(
      "Munches", {.clip = "worm-munches", .pitch = 1.4f, .loop = true, .minDistance = 8, .maxDistance = 40});
  eats.m_huntSound->object().SetParent(&agent.object(), Keep::LocalPlace);
  auto& body = agent.With<G3_WormBodyFollower>();
  {
    const Inside inside(agent);
    auto& head = Add<Figure>("Head", {.model = "house_escape/caterpillar-head"});
    head.With<ClipPlayer>().Use("trot");
    body.headVisual = head.transform();
    eats.camAttack = AddCloseUp({1.6f, 1.9f, 4}, head.transform());
  }
  // The links are made after the block above has closed, since their places are world coordinates
  // and they must not turn with the agent. It faces down the z axis, so adding 0.6 to 3.6 forward
  // lines them up behind it.
  for (int i = 0; i < 6; ++i) {
    auto& link =
        Add<Figure>("Link", {.model = i % 2 ? "house_escape/caterpillar-link-2" : "house_escape/caterpillar-link",
                             .at = at + kForward * (0.6f * static_cast<float>(i + 1))});
    // Each link starts its trot 0.15 later in the clip than the one before, so they don't all step
    // at once.
    link.With<ClipPlayer>().Use("trot").JumpTo(0.15f * static_cast<float>(i));
    body.segments.emplace_back(link.transform());
  }
}

void AddPatch(HouseBuilder& house) {
  house.Flag({.at = {0, 0, 270}, .size = {2 * kSide, 4}, .high = kLid});
  // The seats are 1.3 wide and stand 3 apart, which leaves gaps of 1.7. The first waypoint below,
  // at x 1.5, leads through the middle of the gap between 0.65 and 2.35.
  for (const float x : {-6.0f, -3.0f, 0.0f, 3.0f, 6.0f}) AddDeckchair({x, 0, 275.5f + (x == 0 ? 1.0f : 0.0f)}, 180);
  auto& soil = Add<Platform>("Soil", {.at = {0, 0.06f, 288},
                                      .size = {2 * kSide - 0.6f, 0.3f, 20},
                                      .colour = Colour::Hex(0x9A6B4F),
                                      .ground = Ground::Sand});
  // An area of its own for the soil, which reaches from 278 to 298. The caterpillar starts on it
  // at 292, takes this area as its home ground and gives up on a player who leaves it.
  soil.With<NavSurface>().m_area = {3};
  for (int row = 0; row < 3; ++row)
    for (const float side : {-6.5f, 6.5f})
      Add<Figure>("Cabbage",
                  {.model = "tree", .at = {side, 0, 281 + 6 * static_cast<float>(row)}, .scale = Vec3(0.35f)});
  AddCaterpillar(house, {6, 0.06f, 292});
  house.Via({1.5f, 0, 275});
  house.Via({-3, 0, 282});
  house.Via({-5, 0, 292});
  // Only z counts, so he may pass at any x: a task placed at 282 is done beyond 281.6.
  const auto lead = [&house, he = Ref(house.player.transform())](Vec3 to, const char* task) {
    house.Task(AddObject("Way", {.at = to}), task, [he, to] { return he->Position().z > to.z - 0.4f; });
  };
  lead({1.5f, 0, 277.8f}, "Between the deckchairs!");
  for (const Vec3 to : {Vec3(-4, 0, 282), {-5.5f, 0, 292}}) lead(to, "Past the caterpillar!");
  house.Task(AddObject("Barn", {.at = {0, 0, 304}}), "Past the caterpillar!");
}

// --- The barn ---

Platform& AddFerry(HouseBuilder& house, Vec3 at, Vec3 way) {
  auto& ferry = Add<Platform>("Ferry", {.at = at, .size = {4, 0.5f, 4}, .colour = Colours::Moving});
  ferry.With<NavSurface>().m_ignored = true;
  auto& lift = ferry.With<Lift>();
  lift.m_way = way;
  lift.moveDuration = kHouseEscape->ferrySeconds;
  lift.m_isFerry = true;
  lift.m_backAfter = 2;
  lift.waypointWaitOn = house.Via(at);
  // From AddBarn's numbers this is 324 + 9 + 4 = 337, on firm lawn 2 beyond the ditch.
  lift.waypointWaitBefore = house.Via(at + way + kForward * 4.0f);
  lift.waypointWaitBefore->m_overrideWait = 0;  // whoever strolls meanwhile walks off the ferry
  lift.switcher = Add<Lever>("Lever", {.at = at + Vec3(2.4f, 0, -2.2f), .yaw = 180, .target = lift}).GetSwitch();
  const Inside inside(ferry);
  // Made inside the ferry, so that it travels along and goes on noticing who stands there, players
  // and bots alike.
  auto& on = Add<BoxCollider>("On it", {.at = {0, 1.2f, 0}, .size = {3.6f, 2.2f, 3.6f}, .trigger = true});
  lift.m_inside = on.With<Visitors>();
  lift.m_inside->m_tags = {kPlayerTag, kBotTag};
  return ferry;
}

void AddChest(HouseBuilder& house, Vec3 at) {
  auto& chest =
      Add<Figure>("Chest", {.model = "house_escape/chest", .at = at, .turn = {0, 180, 0}, .scale = Vec3(1.3f)});
  auto& gulps = chest.With<ClipPlayer>().Use("chest-gulp", false);
  auto& inside = chest.With<BoxCollider>();
  inside.SetSize({1.8f, 1.6f, 1.6f});
  inside.SetCentre({0, 0.8f, 0.1f});
  inside.SetTrigger();
  auto& teleport = chest.With<G3_Teleport>();
  teleport.cpManager = house.course;
  teleport.checkpointIndex = G3_Manager::kFight;
  teleport.teleportDelay = 1.6f;
  teleport.m_pose = "seated";
  teleport.OnSwallowed.Add(gulps, &ClipPlayer::Restart);
  const Ref<Object> buttons = house.screen.uiDeep;
  // This and the next handler belong together: what is hidden when he is taken comes back when he
  // leaves.
  teleport.OnTaken.Add(house.screen, [buttons](Object&) { buttons->SetActive(false); });
  teleport.OnLeft.Add(house.screen, [buttons](Object&) { buttons->SetActive(true); });
  house.Task(chest.object(), "Into the chest!");
}

void AddBarn(HouseBuilder& house) {
  house.Flag({.at = {0, 0, 305}, .size = {2 * kSide, 4}, .high = kLid});
  auto& gate = AddGate(312, false, house.Via({0, 0, 315}));
  auto& lever = Add<Lever>("Lever", {.at = {3.6f, 0, 310}, .yaw = 180, .target = gate.GetDoor()});
  const Ref<Transform> he = house.player.transform();
  house.Task(lever.object(), "Pull the lever!", [&gate] { return gate.GetDoor().isOpened; });
  house.Task(AddObject("Behind the gate", {.at = {0, 0, 312.8f}}), "Through the gate!",
             [he] { return he->Position().z > 312.4f; });
  AddDitch(322, 335);
  AddLawn(335, 350);
  AddFence({-kSide, 0, 350}, {kSide, kLid, 350});
  // The ferry is 4 long. At 324 its rear edge meets the shore at 322, and after 9 metres its front
  // edge meets the far one at 333 + 2 = 335.
  const Ref<Transform> ferry = AddFerry(house, {0, 0, 324}, {0, 0, 9}).transform();
  const auto isHere = [ferry] { return ferry->Position().z < 324.5f; };
  // Half the ferry's length and 0.2 to spare. It looks at z alone, so it also holds for someone
  // ahead of the ferry.
  const auto isOn = [he, ferry] { return he->Position().z > ferry->Position().z - 2.2f; };
  house.Task(AddObject("Shore", {.at = {1.2f, 0, 320.6f}}), "Wait for the platform!",
             [isHere, isOn] { return isHere() || isOn(); });
  house.Task(AddObject("On the platform", {.at = {1.2f, 0, 323}}), "Get on the platform, and pull!",
             [he, isHere, isOn] { return he->Position().z > 334 || (isOn() && !isHere()); });
  // The ferry arrives at 333, so 332.8 is as good as there. The test for 334 still holds when it
  // has gone back without him.
  house.Task(ferry->object(), "Stay on the platform!",
             [he, ferry] { return he->Position().z > 334 || ferry->Position().z > 332.8f; });
  for (const float x : {-6.0f, -4.0f, 5.0f}) AddFurniture("house_escape/hay-bale", {x, 0, 346}, 0, {1.8f, 1, 1});
  AddChest(house, {0, 0, 344});
}

}  // namespace

void AddGarden(HouseBuilder& house) {
  AddDrive(house);
  AddPatch(house);
  AddBarn(house);
}
