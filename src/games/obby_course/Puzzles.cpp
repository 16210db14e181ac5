/*
 * Builds two legs that are each barred by a gate: one with a pair of pressure plates and bot
 * waypoints, the other with three signs and a keypad. Both share AddGate for the barrier and
 * IsOpen for the waypoint beyond it, so an inactive gate object is the one signal that the way is
 * free. The builders only place and wire things; the puzzle and door components receive references
 * to the gate, plates and signs.
 */
#include "engine/effects/Billboard.h"
#include "engine/interface/WorldCanvas.h"
#include "engine/models/Figure.h"
#include "games/obby_course/CourseBuilder.h"
#include "games/obby_course/Obby_BlinkingInteract.h"
#include "games/obby_course/Obby_CalculatorDoor.h"
#include "games/obby_course/Obby_PlatePuzzle.h"
#include "props/Signboard.h"

// Two legs on which one has to think.

namespace {

constexpr float kLong = 30, kStart = CourseBuilder::kEdge, kEnd = kLong - CourseBuilder::kEdge;
constexpr float kWide = 9, kGate = 3, kWall = 5;

// Nobody jumps over it or around it.
Ref<Object> AddGate(float z, Colour colour) {
  // With the numbers here each wall is (9 + 1.2 - 3) / 2 = 3.6 wide and centred at 3.3 from the
  // middle. It spans 1.5 to 5.1 and leaves exactly the 3 metres of the gate free.
  const float side = (kWide + 1.2f - kGate) / 2;
  for (const float to : {-1.0f, 1.0f}) {
    Add<Platform>("Wall", {.at = {to * (kGate + side) / 2, kWall, z}, .size = {side, kWall, 0.6f}, .colour = colour});
    // The wings run from z - 4.3 to z + 0.3, outside the edge of the floor, and so close the way
    // around the walls.
    Add<Platform>(
        "Wing", {.at = {to * (kWide / 2 + 0.3f), kWall, z - 2}, .size = {0.6f, kWall + 0.6f, 4.6f}, .colour = colour});
  }
  return Add<Platform>("Gate",
                       {.at = {0, kWall - 0.4f, z}, .size = {kGate, kWall - 0.4f, 0.3f}, .colour = Colours::Wood})
      .object();
}

std::function<bool()> IsOpen(const Ref<Object>& gate) {
  // The gate is captured by value, because the returned function outlives this call. A gate that
  // is merely moved aside would still count as shut.
  return [gate] { return !gate->ActiveSelf(); };
}

void WriteOnGround(const char* text, float z) {
  Add<WorldCanvas>("Rule", {.at = {0, 0.02f, z}, .turn = {90, 0, 0}, .size = {700, 300}},
                   [text] { Add<Text>({.text = text, .textSize = 100, .outline = 0}); });
}

}  // namespace

// Waypoints are made from the far end backwards: each plate node links to the one beyond the door,
// and each helper node links to the centre, so those must exist first.
void AddPlateRoom(CourseBuilder& course) {
  constexpr float kPlates = 13, kDoor = 20, kAside = 3, kRadius = 1.2f;
  Add<Platform>("Floor",
                {.at = {0, 0, (kStart + kEnd) / 2}, .size = {kWide, 0.6f, kEnd - kStart}, .colour = Colours::Violet});
  WriteOnGround("NOT ALONE!", 7);
  auto& puzzle = Add<Obby_PlatePuzzle>("Helpers");
  puzzle.m_manager = course.manager;
  puzzle.m_door = AddGate(kDoor, Colours::Purple);

  course.Via({0, 0, kDoor - 4});
  auto& beyond = course.Via({0, 0, kDoor + 3}, IsOpen(puzzle.m_door));
  // The centre passes no next node, since its two ways on, one to each plate, are added in the
  // loop.
  const auto addNode = [&puzzle](const char* name, Vec3 at, WaypointNode* next) -> WaypointNode& {
    const Inside inside(puzzle);
    auto& node = Add<WaypointNode>(name, {.at = at});
    node.CanMove = true;
    node.m_overrideRandomOffset = 0.2f;
    node.m_overrideMargins = 0.5f;
    if (next) node.AddNextWaypoint(*next);
    return node;
  };
  puzzle.m_centerWaypoint = addNode("Centre", {0, 0, kPlates - 4}, nullptr);
  const MaterialRef on = Material::Make({.colour = Colours::Green, .glow = 0.5f});
  const MaterialRef off = Material::Make({.colour = Colours::Usable});
  // Index 0 is the left plate at x = -3 and 1 the right one at x = 3; plate and waypoint must keep
  // the same index.
  for (const std::size_t i : {0u, 1u}) {
    const Vec3 at{i ? kAside : -kAside, 0, kPlates};
    auto& disc = Add<MeshRenderer>("Plate", {.at = at});
    disc.Show(Shapes::Cylinder(kRadius, 0.14f, 0.05f, 32)).SetMaterial(off);
    auto& feet = disc.With<BoxCollider>();
    // The trigger is a square with sides of 2.1, 0.15 inside the rim of the disc at the middle of
    // each side. Raised by half its height, it reaches from the floor up to 1 metre.
    feet.SetSize({2 * kRadius - 0.3f, 1, 2 * kRadius - 0.3f});
    feet.SetCentre({0, 0.5f, 0});
    feet.SetTrigger();
    auto& plate = disc.With<PressurePlate>();
    plate.m_onMaterial = on;
    plate.m_offMaterial = off;
    puzzle.m_plates[i] = plate;
    puzzle.m_plateWaypoints[i] = addNode("On a plate", at, &beyond);  // it waits there for the door
    puzzle.m_centerWaypoint->AddNextWaypoint(*puzzle.m_plateWaypoints[i]);
    // Each plate adds two starts, one on this floor and one at z = -1.5, before the leg begins.
    // The list therefore holds left, left, right, right.
    puzzle.m_botSpawnpoints.emplace_back(
        addNode("Helper", {i ? kAside : -kAside, 0, kStart + 1}, puzzle.m_centerWaypoint.Get()));
    puzzle.m_botSpawnpoints.emplace_back(
        addNode("Helper", {i ? kAside - 0.5f : 0.5f - kAside, 0, -1.5f}, puzzle.m_centerWaypoint.Get()));
  }
}

void AddCodeDoor(CourseBuilder& course) {
  constexpr float kDoor = 22, kFloor = 17;
  constexpr int kPrize = 7;  // in the album
  // Filled by the callbacks below and then copied to the door. The order of the loop is the order
  // in which the door gets the signs.
  Ref<Text> signs[3];
  for (int i = 0; i < 3; ++i) {
    // The stones lie at z = 5.8, 9.8 and 13.8 and alternate right, left, right.
    const float z = 5.8f + 4 * static_cast<float>(i), side = i % 2 ? -1.0f : 1.0f;
    course.Stone({side, 0, z}, {4.4f, 2.9f}, Colours::Mint);
    AddSignboard("Digit", {side * 2.5f, 0, z + 0.8f}, 0, {150, 90},
                 [&] { signs[i] = Add<Text>({.textSize = 80, .colour = Colours::Yellow}); });
  }
  Add<Platform>("Floor",
                {.at = {0, 0, (kFloor + kEnd) / 2}, .size = {kWide, 0.6f, kEnd - kFloor}, .colour = Colours::Teal});
  const Ref<Object> gate = AddGate(kDoor, Colours::Forest);
  auto& keypad =
      Add<Figure>("Keypad", {.model = "shared/keypad", .at = {2.3f, 1.5f, kDoor - 0.32f}, .turn = {0, 180, 0}});
  // Reaches from z = 19.7 to 21.5, across the whole floor, so nobody gets to the gate without
  // passing through it.
  auto& near =
      Add<BoxCollider>("Before the door", {.at = {0, 1, kDoor - 1.4f}, .size = {kWide, 2, 1.8f}, .trigger = true});
  near.With<Obby_PlayerEnterRelay>();
  auto& door = near.With<Obby_CalculatorDoor>();
  door.m_door = gate;
  door.m_signs.assign(std::begin(signs), std::end(signs));
  // Who has closed it to look at the signs once more finds it again.
  auto& code = keypad.With<EventInteract>();
  code.nameIndicator = "Code";
  code._disIndicator = 5;  // from all over the width of the door
  code.HideOnClick = false;
  // Asked anew through the door, so the keypad stops offering itself once the door is no longer
  // shut.
  code.CheckCanEnter = [&door] { return door.IsShut(); };
  code.InteractAction.Add(door, &Obby_CalculatorDoor::Ask);
  course.Via({0, 0, kDoor - 3});
  course.Via({0, 0, kDoor + 2}, IsOpen(gate));

  // Beside the way, for who is quick.
  auto& prize = Add<EventInteract>("Prize", {.at = {-3.4f, 0, kFloor + 1.2f}});
  prize.nameIndicator = "Take it!";
  prize._disIndicator = 2.5f;
  prize.With<Obby_CollectibleUnlockInteract>().m_id = kPrize;
  auto& blinks = prize.With<Obby_BlinkingInteract>();
  blinks.m_interact = prize;
  // The star becomes a child of the prize, and its position counts from there.
  const Inside inside(prize);
  blinks.m_renderer = Add<SpriteRenderer>("Star", {.sprite = "star", .height = 1.1f, .at = {0, 1.1f, 0}});
  blinks.m_renderer->With<Billboard>();
}
