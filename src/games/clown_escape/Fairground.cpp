/*
 * Builds the first five legs of the course: gate, flames, tent, workshop and pancakes. The
 * constants say where each begins, and a leg ends where the next one starts, so moving one moves
 * its neighbour's end too. Each leg calls NextFlag before Onward, since both count the checkpoints
 * so far. Flames, saws, pistons and pancakes are driven by one PartCycle for each kind: the leg
 * sets its times and path, then hands over the parts. The tent alone is built within reach of a
 * clown.
 */
#include "core/sound/AudioManager.h"
#include "engine/animation/Animator.h"
#include "gameplay/WorldProps.h"
#include "gameplay/machines/PartCycle.h"
#include "games/clown_escape/BlinkingBulbs.h"
#include "games/clown_escape/FairBuilder.h"
#include "props/escape/Doorway.h"

namespace {

constexpr float kFireEaters = 46, kTent = 84.5f, kWorkshop = 103.5f, kPancakes = 161, kShore = 196;  // where they begin

PartCycle& AddCycle(const char* name, SoundClip sound) {
  auto& cycle = Add<PartCycle>(name);
  cycle.m_clip = sound;
  return cycle;
}

// --- Gate ---

void AddWavingClown(Vec3 at) {
  constexpr float kFloor = 0.38f;
  const Figure& booth = AddFurniture("clown_escape/ticket-booth", at, 155, {3.5f, 4, 3});
  // From here on places count from the booth, which is turned by 155 degrees.
  const Inside inside(booth);
  auto& clown = Add<Figure>("Clown", {.model = "clown_escape/clown-round", .at = {0, kFloor, 0}, .scale = Vec3(0.9f)});
  clown.With<Animator>().Use("character").Play("wave glass");
  auto& near = Add<BoxCollider>("Near", {.at = {0, 1.5f, 3}, .size = {9, 3, 8}, .trigger = true});
  near.With<Visitors>().OnCame.Add(near, [](Collider&) { AudioManager::Play("giggle"); });
}

void AddGate(FairBuilder& fair) {
  constexpr float kHalf = 6, kDoors = 30;
  AddWay({.from = -7, .to = kFireEaters, .half = kHalf});
  // Closes the rear end, which AddWay leaves open.
  AddFence({-kHalf, 0, -7}, {kHalf, 4.6f, -7});
  fair.NextFlag();
  Add<Figure>("Gate", {.model = "clown_escape/light-gate", .at = {0, 0, 9}, .turn = {0, 180, 0}}).With<BlinkingBulbs>();
  AddWavingClown({-4, 0, 19});

  Add<RoomWall>("Wall", {.at = {0, 0, kDoors},
                         .length = 2 * kHalf,
                         .height = 3.4f,
                         .colour = Colour::Hex(0xE58BC0),
                         .holes = {{.width = 4.8f, .height = 3.4f}}});
  auto& doors = Add<Doorway>("Swing doors",
                             {.model = "clown_escape/swing-door", .at = {0, 0, kDoors}, .yaw = 180, .byHand = false});
  doors.GetDoor().m_seconds = 1.5f;
  doors.GetDoor().m_ease = Ease::InOutSine;
  // Reaches 3.5 to either side of the doors, from 26.5 to 33.5, so it covers both ways through.
  auto& near = Add<BoxCollider>("Near the doors", {.at = {0, 1.5f, kDoors}, .size = {5, 3, 7}, .trigger = true});
  near.With<SwingDoor>().door = doors.GetDoor();
  fair.Task(doors.object(), "Out of here! Through the doors!", [&doors, &player = fair.player] {
    return doors.GetDoor().isOpened || player.Position().z > kDoors;  // behind him they shut again
  });
  fair.Onward("On to the flag!");
}

// --- Fire-eaters ---

void AddFireEaters(FairBuilder& fair) {
  constexpr float kHalf = 5, kLong = 2.3f;  // the flame, so many times as long as its model
  AddWay({.from = kFireEaters, .to = kTent, .half = kHalf, .colour = FairBuilder::kLilac});
  // The gate's way is 6 to each side and this one 5; walls close the step of 1 on both sides.
  AddGap(kFireEaters, kHalf, 6);
  fair.NextFlag();
  fair.Onward("Wait till the flame is out, then run!");

  auto& fires = AddCycle("Fires", "flame");
  fires.m_appears = true;
  fires.m_seconds = fires.m_apart = 1.5f;
  const Inside inside(fires);
  for (const float z : {54.0f, 62.0f, 70.0f}) {
    // Left at 54 and 70, right at 62; the turn of -side * 90 points each flame at the way's
    // middle.
    const float side = z == 62.0f ? 1.0f : -1.0f;
    const Vec3 at{side * (kHalf - 0.4f), 0, z};
    AddFurniture("clown_escape/flame-pipe", at, -side * 90, {1.3f, 2, 1.2f});
    auto& flame = Add<Figure>("Flame", {.model = "clown_escape/flame",
                                        .at = at + Vec3(-side * 0.85f, 1.2f, 0),
                                        .turn = {0, -side * 90, 0},
                                        .scale = {1, 1, kLong}});
    // The box is 3.9 long and centred at half of that, so it begins at the flame's root.
    MakeDeadly(flame.object(), {1.1f, 1.3f, 3.9f}, kForward * 1.95f);
    fires.m_parts.emplace_back(flame.transform());
  }
}

// --- First tent ---

void AddTent(FairBuilder& fair) {
  // From 84.5 to 103.5 is 19, so the tent has a radius of 9.5 and its middle at 94.
  constexpr float kRadius = (kWorkshop - kTent) / 2, kDoor = 2.1f;
  constexpr Vec3 kMiddle{0, 0, kTent + kRadius};
  fair.NextFlag();
  fair.Onward("Run round, away from the clown!");
  Add<Platform>("Floor", {.at = kMiddle,
                          .size = {2 * kRadius + 2, 3.4f, 2 * kRadius},
                          .colour = FairBuilder::kCream,
                          .ground = Ground::Sand});
  AddCarousel(kMiddle);
  AddFences({.from = kTent, .to = kWorkshop, .half = kRadius + 1});
  // Passages 4.2 wide, at the two walls which the tent's ring leaves out.
  for (const float z : {kTent, kWorkshop}) AddGap(z, kDoor, kRadius + 1);
  AddRing({.at = kMiddle, .radius = kRadius, .sides = 14, .isTent = true});
  AddRing({.at = kMiddle, .radius = 5});
  // Half a unit short at each end, from 85 to 103, so the room begins just behind the doorway.
  Visitors& room = AddRoom(kMiddle, {2 * kRadius, 3, 2 * kRadius - 1});
  AddCloth(fair, room, "clown_escape/tent", kMiddle);
  // At 7.4 he is between the inner ring at 5 and the tent's wall at 9.5, on the far side from the
  // entrance.
  AddClown(fair, room, "clown_escape/clown-round", kMiddle + kForward * 7.4f);
}

// --- Workshop ---

// Each rolls over the way and back, in a groove.
void AddSaws(float half) {
  constexpr float kRadius = 1.5f, kTurn = 1;
  Object& across = AddObject("Across", {.turn = {0, 90, 0}});  // +z of what is below leads to the right
  const Inside inside(across);
  auto& saws = AddCycle("Saws", "saw");
  saws.m_seconds = 1;
  saws.m_apart = 0.25f;
  saws.m_rests = 1.5f;
  // With half at 5 this is 11.5, from -5.75 to 5.75: the saw starts and ends half a radius beyond
  // the edges.
  saws.m_way = kForward * (2 * half + kRadius);
  for (const float z : {117.0f, 125.0f}) {
    // Under the quarter turn, an x of -117 is a z of 117 in the world, and the groove's length
    // runs across the way.
    Add<MeshRenderer>("Groove", {.at = {-z, 0.01f, 0}}).Show(Shapes::Box({0.5f, 0.02f, 2 * half}, 0), Colours::Ink);
    // Put 0.1 lower than its radius, so the rim dips into the groove.
    const Vec3 begins{-z, kRadius - 0.1f, -half - kRadius / 2};
    auto& saw = Add<Figure>("Saw", {.model = "clown_escape/cardboard-saw", .at = begins});
    MakeDeadly(saw.object(), {0.4f, 2.6f, 2.6f});
    auto& turns = saw.Part("saw").With<SpinAnimator>();
    turns.m_rotateX = true;
    turns.m_timeDuration = kTurn;
    saws.m_parts.emplace_back(saw.transform());
  }
}

void AddPistons(float from, float to, float half) {
  constexpr float kReaches = 3.6f, kApart = 5;
  for (const float side : {-1.0f, 1.0f})
    Add<RoomWall>("Wall", {.at = {side * half, 0, (from + to) / 2},
                           .yaw = 90,
                           .length = to - from,
                           .height = 3,
                           .colour = FairBuilder::kLilac});
  auto& pistons = AddCycle("Pistons", "piston");
  pistons.m_seconds = 0.3f;
  // One path serves both sides, as each wall is turned to face the middle and its piston moves
  // within it.
  pistons.m_way = kForward * kReaches;
  for (int i = 0; i < 4; ++i) {
    // Left and right in turn, at 135, 140, 145 and 150: the last one still stands before the end
    // at 152.
    const float side = i % 2 ? 1.0f : -1.0f;
    const Figure& wall =
        Add<Figure>("Piston", {.model = "clown_escape/piston",
                               .at = {side * (half - 0.1f), 0, from + 3 + kApart * static_cast<float>(i)},
                               .turn = {0, -side * 90, 0}});
    Object& piston = wall.Part("piston");
    MakeDeadly(piston, {1.6f, 1.9f, 0.7f}, {0, -0.1f, 0.4f});
    pistons.m_parts.emplace_back(piston.transform());
  }
}

void AddWorkshop(FairBuilder& fair) {
  constexpr float kHalf = 5, kNarrow = 2.6f, kFrom = 132, kTo = 152;
  AddWay({.from = kWorkshop, .to = kPancakes, .half = kHalf, .colour = FairBuilder::kMint});
  fair.NextFlag();
  fair.Onward("Behind the saw, and past the pistons!");
  AddSaws(kHalf);
  Add<RoomWall>("Workshop", {.at = {0, 0, kFrom},
                             .length = 2 * kHalf,
                             .height = 3,
                             .colour = FairBuilder::kLilac,
                             .holes = {{.width = 2 * kNarrow, .height = 3}}});
  AddFences({.from = kFrom, .to = kTo, .half = kNarrow});  // nobody flies over its walls
  // Closes the ground beside the narrow passage, from 2.6 out to 5.
  AddGap(kFrom, kNarrow, kHalf);
  AddPistons(kFrom, kTo, kNarrow);
}

// --- Pancakes ---

// Somebody bold gets off half-way, and is carried to the other shore.
void AddShortCut(const FairBuilder& fair, Vec3 at) {
  Add<Platform>("Islet", {.at = at, .size = {2.4f, 3.4f, 2.4f}, .colour = FairBuilder::kPink});
  AddStripes(at - Vec3(0, 3.4f, 1.22f), {2.4f, 3.35f});
  auto& balloons = Add<Figure>("Balloons", {.model = "clown_escape/balloon-bunch", .at = at});
  auto& reach = balloons.With<BoxCollider>();
  reach.SetSize({1.4f, 3, 1.4f});
  reach.SetCentre(kUp * 1.5f);
  reach.SetTrigger();
  auto& steps = balloons.With<Escape_CheckpointStepTrigger>();
  steps.checkpointManager = fair.course;
  steps.checkpointData = fair.player.Get<CheckpointProgress>();
  steps.OnStepped.Add(fair.story, &Escape_ModeManager::PlayTeleportSound);
}

void AddPancakes(FairBuilder& fair) {
  // The first lies at 164.8 and the last at 191.2, before the shore at 196. Each is 3.4 long,
  // which leaves jumps of 3.2 between them.
  constexpr float kApart = 6.6f, kFirst = kPancakes + 3.8f, kTop = 0.2f;
  constexpr int kCount = 5;
  AddFences({.from = kPancakes, .to = kShore, .half = 6});
  AddGap(kPancakes, 5, 6);
  fair.NextFlag();
  fair.Onward("Hop on as soon as it lies flat!");
  auto& pancakes = AddCycle("Pancakes", "pancake-flips");
  pancakes.m_turn = {-90, 0, 0};
  pancakes.m_seconds = 0.7f;
  pancakes.m_apart = 1.1f;
  pancakes.m_ease = Ease::InOutSine;
  for (int i = 0; i < kCount; ++i) {
    const float z = kFirst + kApart * static_cast<float>(i);
    auto& pancake = Add<Figure>("Pancake", {.model = "clown_escape/pancake", .at = {0, -kTop, z}});
    auto& solid = pancake.With<BoxCollider>();
    solid.SetSize({3.4f, 0.3f, 3.4f});
    // The top comes out at -0.2 + 0.05 + 0.15 = 0, level with the ground before it.
    solid.SetCentre(kUp * 0.05f);
    pancakes.m_parts.emplace_back(pancake.transform());
  }
  // Beside the third pancake, at 178: the islet's edge at 3.2 is 1.5 away from the pancake's at
  // 1.7, and the fence is at 6.
  AddShortCut(fair, {4.4f, 0, kFirst + 2 * kApart});
}

}  // namespace

void AddFairground(FairBuilder& fair) {
  // The order is that of kFlags, as each leg takes the next flag.
  OutOfReach(fair, AddGate);
  OutOfReach(fair, AddFireEaters);
  // Not wrapped, since the clown needs a mesh to walk on here.
  AddTent(fair);
  OutOfReach(fair, AddWorkshop);
  OutOfReach(fair, AddPancakes);
}
