/*
 * Builds a whole room from a RoomLook and the measures in Track.h. AddRoom opens a MapLayout and
 * calls the helpers while it is the parent, so what they add lands beneath it. First comes the
 * shell of floor, walls and decoration, then what is climbed, then the places for eggs, pets and
 * skins, the coins and the gems. Looks and collisions are mostly separate: walls, floor and
 * furniture are stopped by plain boxes, whatever their meshes show.
 */
#include "games/floor_race/Room.h"

#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/MeshCollider.h"
#include "games/floor_race/Floor_LevelMarks.h"
#include "props/climb/Truss.h"

#include <fmt/format.h>

namespace {

// -38: the terrace is 36 long, with 2 more to spare. AddTerrace makes its box just as long, so
// that it ends here too.
constexpr float kBack = -track::kTerraceLength - 2;
constexpr float kWallHeight = 17, kSkirting = 2.4f;
constexpr float kBehind = 1.5f;  // the walls stand back from the track, for backs of sofas and the like
constexpr Colour kWhite = Colour::Hex(0xFFF6EC);

// --- The shell ---

void AddFloor(const RoomLook& look) {
  // One strip for each kSpacing of 40, light and dark in turn: -38 to 2, 2 to 42, and so on. The
  // last runs from 282 to 322.
  for (float x = kBack; x < track::kEnd; x += track::kSpacing) {
    const float end = std::min(x + track::kSpacing, track::kEnd + 2);
    const bool odd = static_cast<int>((x - kBack) / track::kSpacing) % 2 != 0;
    auto& strip = Add<MeshRenderer>("Floor", {.at = {(x + end) / 2, -1, 0}});
    strip.Show(Shapes::Box({end - x, 2, 2 * (track::kHalfWidth + kBehind)}, 0).WrapTexture(4),
               odd ? look.floor : look.floor.Lighter(0.12f));
    strip.SetMaterial(Material::Tiled(look.tiles ? Ground::Tiles : Ground::Boards));
    strip.SetCastsShadow(false);
  }
  // A single collider beneath all strips, so there are no seams to catch on. Its top is at 0,
  // level with theirs, and it reaches 10 past both ends.
  Add<BoxCollider>("Ground", {.at = {(kBack + track::kEnd) / 2, -1, 0},
                              .size = {track::kEnd - kBack + 20, 2, 2 * track::kHalfWidth + 10}});
}

// In the wall's own space +z points out of the room, and z = 0 is the edge of the track. The yaw
// given has to turn it so: 0 and 180 for the long sides, -90 for the back.
void AddWall(const RoomLook& look, Vec3 at, float yaw, float length) {
  const Inside inside(AddObject("Wall", {.at = at, .turn = {0, yaw, 0}}));
  auto& paper = Add<MeshRenderer>("Paper", {.at = {0, kWallHeight / 2, kBehind + 0.5f}});
  paper.Show(Shapes::Box({length, kWallHeight, 1}, 0).WrapTexture(look.tiles ? 5.0f : 7.0f));
  const Colour other = look.wall.Lighter(0.2f);
  paper.SetMaterial(Material::Make(
      {.texture = look.tiles ? Textures::Checker(look.wall, other) : Textures::Stripes(look.wall, other, 2, false)}));
  paper.SetCastsShadow(false);
  // Runs from the edge of the track to behind the paper, so its top makes a ledge 1.5 deep.
  // AddDecoration stands things on it.
  Add<MeshRenderer>("Skirting", {.at = {0, kSkirting / 2, kBehind / 2 + 0.5f}})
      .Show(Shapes::Box({length, kSkirting, kBehind + 1}, 0.15f), kWhite)
      .SetCastsShadow(false);
  Add<MeshRenderer>("Rail", {.at = {0, kWallHeight, kBehind + 0.4f}})
      .Show(Shapes::Box({length, 0.8f, 1.4f}, 0.2f), kWhite)
      .SetCastsShadow(false);
  // Its face is at the edge of the track, in front of the paper, and it reaches up to 82, far
  // above the 17 that are seen, so that nobody jumps over.
  Add<BoxCollider>("Body", {.at = {0, 40, 1}, .size = {length + 8, 84, 2}});
}

// The way by which waves come in: a door that a giant has left open.
void AddEnd(const RoomLook& look) {
  // The sides take what the door leaves of the width: 2 * (10 + 1.5) = 23, less 12, is 11 or 5.5
  // for each.
  constexpr float kDoor = 12, kHeight = 11, kWidth = 2 * (track::kHalfWidth + kBehind), kSide = (kWidth - kDoor) / 2;
  const Inside inside(AddObject("End", {.at = {track::kEnd + 0.5f, 0, 0}, .turn = {0, 90, 0}}));
  // The piece above the door fills the height from 11 to 17, so its middle is at 14.
  MeshData paper = Shapes::Box({kDoor, kWallHeight - kHeight, 1}, 0).Move({0, (kWallHeight + kHeight) / 2, 0}),
           frame = Shapes::Box({kDoor + 2, 1, 1.6f}, 0.2f).Move({0, kHeight, 0});
  for (const float side : {-1.0f, 1.0f}) {
    paper.Add(Shapes::Box({kSide, kWallHeight, 1}, 0).Move({side * (kDoor + kSide) / 2, kWallHeight / 2, 0}));
    frame.Add(Shapes::Box({1, kHeight, 1.6f}, 0.2f).Move({side * kDoor / 2, kHeight / 2, 0}));
  }
  Add<MeshRenderer>("Wall").Show(paper, look.wall.Lighter(0.1f)).SetCastsShadow(false);
  Add<MeshRenderer>("Frame").Show(frame, kWhite).SetCastsShadow(false);
  // Spans the opening too: the door is there for the eye, and a runner is stopped at it.
  Add<BoxCollider>("Body", {.at = {0, 40, 1}, .size = {kWidth + 4, 84, 2}});
}

void AddWalls(const RoomLook& look) {
  const float middle = (kBack + track::kEnd) / 2, length = track::kEnd - kBack + 4;
  AddWall(look, {middle, 0, track::kHalfWidth}, 0, length);
  AddWall(look, {middle, 0, -track::kHalfWidth}, 180, length);
  AddWall(look, {kBack + 1, 0, 0}, -90, 2 * track::kHalfWidth + 4);
  AddEnd(look);
}

// Lamps on a string, from end to end.
void AddLamps(float side) {
  constexpr float kEvery = 5, kSag = 0.9f;
  constexpr Colour kLamps[] = {Colour::Hex(0xFFF2C4), Colour::Hex(0xFFC4DD), Colour::Hex(0xC4F2E4)};
  // One mesh for the whole string, so that each side costs a single renderer. Every second lamp
  // hangs 0.9 lower.
  MeshData lamps;
  int count = 0;
  for (float x = kBack + 4; x < track::kEnd - 2; x += kEvery, ++count)
    lamps.Add(
        Shapes::Sphere(0.32f, 6).Paint(kLamps[count % 3]).Move({x, kWallHeight - 1.2f - (count % 2 ? kSag : 0), 0}));
  auto& string = Add<MeshRenderer>("Lamps", {.at = {0, 0, side * (track::kHalfWidth + kBehind - 0.4f)}});
  string.Show(lamps).SetCastsShadow(false);
  string.Values().Set(Property::Glow, 1);
}

// Opposite each piece of furniture the wall would be empty.
void AddDecoration(const RoomLook& look) {
  const auto add = [](const char* model, Vec3 at) {
    Add<Figure>("Decoration",
                {.model = fmt::format("room/{}", model), .at = at, .turn = {0, at.z > 0 ? 180.0f : 0.0f, 0}})
        .SetCastsShadow(false);
  };
  for (int piece = 0; piece < track::kPieces; ++piece) {
    const auto index = static_cast<std::size_t>(piece);
    // The minus puts it across from the furniture: piece 0 stands at +z, so its decoration hangs
    // at -z.
    const float x = track::PieceAt(piece).x, side = -track::SideOf(piece);
    // There are more pieces than models, so the lists start again: piece 3 gets the first wall
    // model once more.
    add(look.onTheWalls[index % look.onTheWalls.size()], {x, 9.5f, side * (track::kHalfWidth + kBehind - 0.05f)});
    add(look.onTheSkirting[index % look.onTheSkirting.size()], {x - 10, kSkirting, side * (track::kHalfWidth + 0.75f)});
  }
  for (const float side : {-1.0f, 1.0f}) AddLamps(side);
}

// --- What is climbed ---

void AddRamp(Vec3 middle, float yaw, Vec3 size, Colour colour) {
  const MeshData wedge = Shapes::Wedge(size);
  auto& ramp = Add<MeshRenderer>("Ramp", {.at = middle, .turn = {0, yaw, 0}});
  ramp.Show(wedge, colour);
  // The same wedge as is drawn, so that feet follow the slope they see.
  ramp.With<MeshCollider>().SetMesh(wedge);
}

void AddPiece(const RoomLook& look, int piece) {
  const Inside inside(AddObject("Furniture", {.at = track::PieceAt(piece)}));
  const float side = track::SideOf(piece), yaw = side > 0 ? 180.0f : 0.0f;
  Add<Figure>("Piece", {.model = fmt::format("furniture/{}", look.furniture[static_cast<std::size_t>(piece)]),
                        .turn = {0, yaw, 0}});
  // The same box for every model. Its top is at 7.5, where the ramps end and the gems lie, so a
  // new model should be about that high.
  Add<BoxCollider>("Body", {.at = {0, track::kTop / 2, 0}, .size = {track::kTopLength, track::kTop, track::kDepth}});
  // A top at 7.5 and a slope of 2 make each ramp 15 long. Its middle is 4 + 7.5 = 11.5 from that
  // of the piece, so it begins 19 away, which is kFoot.
  const float run = track::kTop * track::kSlope, aside = track::kTopLength / 2 + run / 2;
  for (const float end : {-1.0f, 1.0f})
    AddRamp({end * aside, track::kTop / 2, 0}, -90 * end, {track::kDepth, track::kTop, run}, look.levels.Darker(0.25f));
  // On the side that faces the track, against -side. From 0.5 up, a height of 7 reaches the top at
  // 7.5.
  Add<Truss>("Ladder", {.at = {0, 0.5f, -side * (track::kDepth / 2 - 0.1f)}, .height = 7, .yaw = yaw});
}

void AddTerrace(const RoomLook& look) {
  constexpr Vec3 kSize{track::kTerraceLength + 2, track::kTerrace, 2 * track::kHalfWidth};
  auto& terrace = Add<MeshRenderer>("Terrace", {.at = {-kSize.x / 2, kSize.y / 2, 0}});
  terrace.Show(Shapes::Box(kSize, 0.15f).WrapTexture(4), look.terrace).SetMaterial(Material::Tiled(Ground::Boards));
  terrace.With<BoxCollider>().SetSize(kSize);
  // Raised by 0.01, or it would flicker against the top of the terrace.
  auto& line = Add<MeshRenderer>("Line", {.at = {-1.6f, track::kTerrace + 0.01f, 0}});
  line.Show(Shapes::Plane({1.6f, 2 * track::kHalfWidth}).WrapTexture(1.6f));
  line.SetMaterial(Material::Make({.texture = Textures::Checker(Colours::White, Colours::Ink)})).SetCastsShadow(false);
  const float run = track::kTerrace * track::kSlope;
  AddRamp({run / 2, track::kTerrace / 2, 0}, -90, {track::kDepth, track::kTerrace, run}, look.levels.Darker(0.25f));
}

// --- What lies and stands about ---

Pickups& AddCoins() {
  constexpr int kCoins = 48;
  std::vector<Vec3> spots;
  for (int i = 0; i < kCoins; ++i) {
    // Spread evenly from x = 20 to 290, and set on the lane that swings away from the furniture:
    // at x = 40 LaneAt gives -3.6, while piece 0 stands at +7.
    const float x = 20 + (track::kLength - 30) * static_cast<float>(i) / (kCoins - 1);
    spots.push_back({x, 0, track::LaneAt(x)});
  }
  return Add<Pickups>("Coins", {.spots = spots});
}

Pickups& AddGems(int count) {
  // One round over the pieces for each entry, so count may be 21 at most. Of 15 gems, seven lie in
  // the middle, seven at +2, and the last at -2 on piece 0.
  constexpr float kAside[] = {0, 2, -2};
  std::vector<Vec3> spots;
  for (int i = 0; i < count; ++i)
    spots.push_back(track::PieceAt(i % track::kPieces) + Vec3(kAside[i / track::kPieces], track::kTop, 0));
  return Add<Pickups>("Gems", {.model = "gem", .size = 1.1f, .spots = spots});
}

// Places on the terrace, at one side of it and turned towards its middle. They are added to the
// list, so two calls can fill the same one.
void AddPlaces(std::vector<Ref<Transform>>& places, std::initializer_list<float> along, float side) {
  for (const float x : along)
    places.emplace_back(
        AddObject("Place", {.at = {x, track::kTerrace, side * 7.4f}, .turn = {0, side > 0 ? 180.0f : 0.0f, 0}})
            .transform());
}

}  // namespace

Room AddRoom(const RoomLook& look) {
  auto& layout = Add<MapLayout>(look.name);
  const Inside inside(layout);
  AddFloor(look);
  AddWalls(look);
  AddDecoration(look);
  AddTerrace(look);
  for (int piece = 0; piece < track::kPieces; ++piece) AddPiece(look, piece);
  Add<Floor_LevelMarks>("Levels", {.light = look.levels, .dark = look.levels.Darker(0.12f)});
  AddPlaces(layout.m_eggPos, {-8, -13, -18}, 1);
  AddPlaces(layout.m_petPos, {-8, -13, -18}, -1);
  // Two calls for one list: the first skin place is at +z, the second at -z.
  AddPlaces(layout.m_skinPos, {-25}, 1);
  AddPlaces(layout.m_skinPos, {-25}, -1);
  layout.m_petIds = look.pets;
  layout.m_skinIds = look.skins;
  return {layout, AddCoins(), AddGems(look.gems)};
}
