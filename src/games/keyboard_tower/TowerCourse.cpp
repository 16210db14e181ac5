/*
 * Builds the whole tower from the letters in the data: corners joined by sloping sides, flags on
 * some corners, and a roof with the trophy. AddCourse walks the corners in order, and Builder adds
 * floor, obstacle and the bots' waypoints together, so the route grows with the building. Its
 * m_route.last therefore means the corner only until AddSide adds more. The Course it returns
 * holds what bots, checkpoints and game manager need.
 */
#include "games/keyboard_tower/TowerCourse.h"

#include "gameplay/keys/SpatialActivationGrid.h"
#include "gameplay/machines/FadePlatform.h"
#include "games/keyboard_tower/KeyboardTowerData.h"
#include "games/keyboard_tower/KeyboardTower_GameManager.h"
#include "games/keyboard_tower/KeyboardTower_PlaySoundOnTrigger.h"
#include "games/keyboard_tower/SwitchTrigger.h"
#include "props/Labels.h"
#include "props/course/FlagPost.h"
#include "props/course/KeyFloor.h"
#include "props/course/Platform.h"
#include "props/course/Route.h"
#include "props/course/Trophy.h"

namespace keyboard_tower {
namespace {

constexpr float kThick = 0.4f;
constexpr float kLong = kWay.side - kWay.width;  // of a side, between its corners
constexpr Colour kPale = Colour::Hex(0xFFF4FA);
constexpr Colour kRail = Colour::Hex(0xFFFFFF);

// Four corners make a storey, so corners 0 to 15 get colour index 0, and 16 to 31 get 1.
constexpr int kStoreysAColour = 4;

class Builder {
 public:
  void AddCorner(int corner) {
    const Vec3 at = kWay.Corner(corner);
    Add<KeyFloor>("Corner", {.at = at,
                             .size = Vec2(kWay.width),
                             .colours = corner / 4 / kStoreysAColour,
                             .ground = kPale,
                             .thickness = kThick});
    m_route.Via(at).m_overrideWait = WaypointNode::kNoWait;
    if (corner > 0) AddBeams("keyboard_tower/corner-beams", at, {0, kWay.YawFrom(corner), 0});
  }

  void AddSide(int corner) {
    m_colours = corner / 4 / kStoreysAColour;
    // One string for each storey, one letter for each side: corner 6 reads the third letter of the
    // second string. Data that is too short throws here.
    const char kind =
        kKeyboardTower->storeys.at(static_cast<std::size_t>(corner / 4)).at(static_cast<std::size_t>(corner % 4));
    // What is added until the method returns hangs below this side. Along gives places within the
    // side, so it fits only while this is in force.
    const Inside side(kWay.AddSide(corner));
    AddRails(kind == 'k');
    switch (kind) {
      case 's': return AddSweets();
      case 'p': return AddKeys({{{-kWay.width / 2, -1.4f}, {0.3f, 1.4f}}});
      case 'b': return AddBeam();
      case 'f': return AddFerry();
      case 't': return AddTiles();
      case 'w': return AddSwitch();
      // Also for 'k', the plain side. It differs from an unknown letter in having the inner rail
      // too.
      default: return AddKeys({});
    }
  }

  // Chimes with the next note of the tune.
  void AddSweetAt(Vec3 at, float size) {
    constexpr const char* kModels[] = {"keyboard_tower/sweet-mint", "keyboard_tower/sweet-toffee",
                                       "keyboard_tower/sweet-macaroon"};
    constexpr float kHigh = 0.5f;
    auto& sweet = Add<Figure>("Sweet", {.model = kModels[m_sweets % std::size(kModels)],
                                        .at = at - kUp * 0.1f,
                                        .turn = {0, 180, 0},
                                        .scale = {size, 1, size}});
    auto& solid = sweet.With<BoxCollider>();
    // The figure's scale widens this box too, but not its height: a size of 1.35 makes 1.7 about
    // 2.3 wide.
    solid.SetSize({1.7f, kHigh, 1.7f});
    solid.SetCentre(kUp * (kHigh / 2));
    // Not below the sweet, so its size is multiplied here. It reaches from 0.3 to 0.6 above the
    // given point, while the solid top lies at 0.4: who stands on the sweet touches it.
    auto& chime =
        Add<BoxCollider>("Chime",
                         {.at = at + kUp * (kHigh - 0.05f), .size = {1.8f * size, 0.3f, 1.8f * size}, .trigger = true})
            .With<KeyboardTower_PlaySoundOnTrigger>();
    const std::vector<int>& tune = kKeyboardTower->tune;
    // Model and note share one counter, so it moves on only here, after the model is chosen. The
    // tune starts over when it runs out, and must not be empty.
    chime.soundId = tune[m_sweets++ % tune.size()];
    chime.m_squashed = sweet.Part("root").transform();
  }

  Route m_route;

 private:
  // Negative, as that lifts the far end: a rise of 3 over a run of 30 would give about -5.7
  // degrees, and a Length of 30.15.
  static float Slope() { return -glm::degrees(std::atan2(kWay.Rise(), kLong)); }
  static float Length() { return std::hypot(kWay.Rise(), kLong); }

  WaypointNode& Via(float share, float x = 0) {
    auto& node = m_route.Via(kWay.Along(share, x));
    node.m_overrideWait = WaypointNode::kNoWait;
    node.m_overrideRandomOffset = 0.2f;
    return node;
  }

  // Below a floor, as one sees much of it from there.
  static void AddBeams(const char* model, Vec3 floor, Vec3 turn) {
    // Moved down along the floor's own upright, not the world's, so that the beams lie close under
    // a slope too.
    Add<Figure>("Beams", {.model = model, .at = floor - Euler(turn) * kUp * kThick, .turn = turn})
        .SetCastsShadow(false);
  }

  void AddKeys(const std::vector<KeyFloor::Pit>& pits) {
    Add<KeyFloor>("Keys", {.at = kWay.Along(0.5f),
                           .size = {kWay.width, Length()},
                           .colours = m_colours,
                           .pits = pits,
                           .ground = kPale,
                           .thickness = kThick,
                           .turn = {Slope(), 0, 0}});
    if (pits.empty()) return AddBeams("keyboard_tower/beams", kWay.Along(0.5f), {Slope(), 0, 0});
    // Fits the one pit AddSide asks for, which ends at 0.3: at 1.3 the bots pass beside it. A
    // whole floor needs no waypoints between its corners.
    Via(0.2f, 1.3f);
    Via(0.8f, 1.3f);
  }

  void AddRails(bool isWhole) const {
    constexpr float kHigh = 0.95f;
    for (const float side : {-1.0f, 1.0f}) {
      if (side > 0 && !isWhole) continue;  // past an obstacle the well is open
      auto& rail =
          Add<MeshRenderer>("Rail", {.at = kWay.Along(0.5f, side * (kWay.width / 2 - 0.08f)), .turn = {Slope(), 0, 0}});
      MeshData shape = Shapes::Box({0.14f, 0.14f, Length()}, 0).Move(kUp * kHigh);
      // A post at either end and one in the middle; the 0.2 keeps the outer ones within the rail's
      // length.
      for (const float z : {-0.5f, 0.0f, 0.5f})
        shape.Add(Shapes::Box({0.12f, kHigh, 0.12f}, 0).Move({0, kHigh / 2, z * (Length() - 0.2f)}));
      rail.Show(shape, kRail);
      // The outer rail is only to be seen; the inner one gets a collider as well.
      if (side < 0) continue;
      auto& solid = rail.With<BoxCollider>();
      // One box for bar and posts together, from 0.05 below the floor to 1 above it.
      solid.SetSize({0.14f, kHigh + 0.1f, Length()});
      solid.SetCentre(kUp * (kHigh / 2));
    }
  }

  // One in the middle of the gap, and one where he lands.
  void AddSweets() {
    AddSweetAt(kWay.Along(0.5f), 1.35f);
    Via(0.5f);
    // Lies 1.5 beyond the side's end, on the next corner, which brings its own waypoint.
    AddSweetAt(kWay.Along(1) + kForward * 1.5f, 1);
  }

  void AddBeam() {
    Add<Platform>("Space bar", {.at = kWay.Along(0.5f),
                                .size = {1.5f, 0.5f, Length()},
                                .colour = Colour::Hex(0xC9B6FF),
                                .turn = {Slope(), 0, 0}});
    // Lines the bots up with the narrow bar near its beginning and keeps them on it almost to its
    // end.
    Via(0.05f);
    Via(0.95f);
  }

  void AddFerry() {
    constexpr float kEdge = 0.28f;
    // Kept because Ferry moves m_route.last on. Its first follower is the ferry's first waypoint
    // only if nothing else was linked to it before.
    Ref<WaypointNode> before = m_route.last;
    m_route.Ferry(kWay.Along(kEdge), {3.2f, 3}, kWay.Along(1 - kEdge) - kWay.Along(kEdge), 2.4f, 1.4f);
    before->m_nextWaypoints.front()->m_overrideWait = m_route.last->m_overrideWait = 0;  // bots stand and wait for it
  }

  void AddTiles() {
    constexpr int kTiles = 3;
    for (int i = 0; i < kTiles; ++i) {
      // The middle of each third: 1/6, 1/2 and 5/6 of the side.
      const float share = (static_cast<float>(i) + 0.5f) / kTiles;
      auto& tile =
          Add<Platform>("Tile", {.at = kWay.Along(share), .size = {2.8f, 0.4f, 2.1f}, .colour = Colour::Hex(0xFFB3D1)});
      auto& fades = tile.With<FadePlatform>();
      // Fetched before the trigger is added, so that it is the platform's own solid box.
      fades.m_mainCollider = tile.Get<BoxCollider>();
      auto& feet = tile.With<BoxCollider>();
      feet.SetSize({2.6f, 0.4f, 2});
      feet.SetTrigger();
      fades.m_triggerCollider = feet;
      Via(share);
    }
  }

  // Its switch is on the corner before it, where nobody steps on it by chance.
  void AddSwitch() {
    const Vec3 at{1.5f, 0.4f, 1.6f};
    auto& plate = Add<Platform>("Switch", {.at = at, .size = {1.5f, 0.5f, 1.5f}, .colour = Colours::White});
    auto& button = Add<MeshRenderer>("Button", {.at = at});
    button.Show(Shapes::Box({1.1f, 0.2f, 1.1f}, 0.06f), Colours::Usable);
    auto& feet = plate.With<BoxCollider>();
    feet.SetSize({1.3f, 0.8f, 1.3f});
    feet.SetCentre(kUp * 0.4f);
    feet.SetTrigger();
    auto& bridge = Add<Platform>(
        "Bridge",
        {.at = kWay.Along(0.5f), .size = {2.6f, 0.4f, Length()}, .colour = Colours::Cyan, .turn = {Slope(), 0, 0}});
    auto& holds = plate.With<SwitchTrigger>();
    holds.activeTime = kKeyboardTower->switchSeconds;
    // The bridge is built switched on; SwitchTrigger hides it when it begins.
    holds.targetObject = bridge.object();
    holds.m_renderer = button;
    AddLabels("Hint", at + kUp * 1.5f, [] { AddLine(52, Colours::Cyan).SetText("Step on it!"); });
    auto& onIt = m_route.Via(at);
    onIt.m_overrideWait = WaypointNode::kNoWait;
    // Offset and margin are small so that a bot really treads on the trigger, which reaches just
    // 0.65 from its middle.
    onIt.m_overrideRandomOffset = 0.1f;
    onIt.m_overrideMargins = 0.4f;
    // The first waypoint on the bridge opens and closes with the switch, so bots don't walk out
    // while there is no bridge.
    holds.waypointWait = Via(0.1f);
    Via(0.9f);
  }

  int m_colours = 0;
  std::size_t m_sweets = 0;
};

Object& AddFlag(int corner) {
  // Puts the flag half a metre in from two edges of the corner, out of the way.
  constexpr float kEdge = kWay.width / 2 - 0.5f;
  return Add<FlagPost>("Flag", {.at = kWay.Corner(corner),
                                .yaw = kWay.YawFrom(corner),
                                .size = Vec2(kWay.width),
                                .flag = {-kEdge, 0, kEdge}})
      .object();
}

// The roof over the well, where the way ends.
Ref<Transform> AddTop() {
  const float half = kWay.Well();
  const Vec3 first = kWay.Corner(kCorners);
  // Joins the last corner to the roof: this slab lies at that corner's x, the next one over the
  // well itself.
  Add<Platform>("Roof", {.at = {first.x, kTop, 0},
                         .size = {kWay.width, 0.5f, 2 * half},
                         .colour = Colour::Hex(0xFFD9EC),
                         .ground = Ground::Slabs});
  Add<Platform>("Roof", {.at = {0, kTop, 0},
                         .size = {2 * half, 0.5f, 2 * half},
                         .colour = Colour::Hex(0xFFD9EC),
                         .ground = Ground::Slabs});
  const Figure& trophy = AddTrophy({1, kTop, 0}, -90);
  // Starts at the height of the roof and reaches 6 above it, so that who comes flying is noticed
  // too.
  Add<BoxCollider>("Top", {.at = {0, kTop + 3, 0}, .size = {2 * half, 6, 2 * half}, .trigger = true})
      .With<KeyboardTower_Top>();
  return trophy.transform();
}

}  // namespace

Course AddCourse(Transform& player) {
  Course course;
  const Inside tower(AddObject("Tower"));
  auto& start = Add<WaypointNode>("Start", {.at = kStart});
  start.CanMove = true;
  // Checkpoints and waypoints grow in step: the same index means the same place in both, and 0 is
  // the start.
  course.checkpoints.emplace_back(start.object());
  course.waypoints.emplace_back(start);
  Builder builder;
  // Three sweets before the tower, at z 3.2, 6.4 and 9.6. They take the first notes of the tune,
  // as the builder counts on from them.
  for (int i = 1; i < 4; ++i)  // low enough to be walked over
    builder.AddSweetAt(kStart + Vec3(0.5f * static_cast<float>(i % 2), -0.06f, 3.2f * static_cast<float>(i)), 0.8f);
  for (int corner = 0; corner < kCorners; ++corner) {
    builder.AddCorner(corner);
    // Here the index is the corner's number, which ClimbsAgain relies on.
    course.corners.push_back(builder.m_route.last);
    // The start isn't part of the builder's route, so it is linked to it by hand.
    if (corner == 0) start.AddNextWaypoint(*builder.m_route.last);
    // A flag on every second storey: corners 0, 8, 16 and so on.
    if (corner % 8 == 0) {
      course.checkpoints.emplace_back(AddFlag(corner));
      course.waypoints.push_back(builder.m_route.last);
    } else {
      kWay.AddTurn(corner);
    }
    builder.AddSide(corner);
  }
  // The end of the last side; no side begins here, so it stands outside the loop.
  builder.AddCorner(kCorners);
  course.corners.push_back(builder.m_route.last);
  course.top = AddTop();
  // The route ends on the roof. A bot that has no waypoint left there is sent down again by
  // ClimbsAgain.
  builder.m_route.Via({-2.6f, kTop, 0});
  course.fences = kWay.AddFence(0, kTop + 20, 4);

  auto& grid = Add<SpatialActivationGrid>("Keys near him", {.at = {-30, -2, -40}});
  // One cell covers x from -30 to 30 and z from -40 to 40, so the cells differ in height alone,
  // 4.5 apiece.
  grid.cellSize = {60, 4.5f, 80};
  grid.m_x = grid.m_z = 1;
  grid.m_y = kStoreys + 2;
  grid.activeRange = {0, 6, 0};
  grid.m_parentTransform = *grid.object().Parent();
  grid.playerTransform = player;
  return course;
}

}  // namespace keyboard_tower
