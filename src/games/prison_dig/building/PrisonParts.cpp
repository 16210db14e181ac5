/*
 * Supplies the pieces the prison is put together from: floors, walls, bars, furniture and marks.
 * Walls of cardboard and bars are a row of models for the eye with a single box behind them for
 * the body, so there are no seams between the pieces to get caught on.
 */
#include "games/prison_dig/building/PrisonParts.h"

#include "characters/Layers.h"
#include "props/course/Platform.h"
#include "props/escape/RoomWall.h"

namespace prison {

namespace {

std::string ModelOf(const char* name) { return std::string("prison_dig/") + name; }

// As many equal pieces as fit best, side by side.
void AddRow(const char* model, const Stretch& stretch, float usual) {
  // A wall of 10 with pieces of 4 gives 2.5, rounded to 3, each 3.33 long and scaled by 0.83. A
  // stretch below half a piece would round to 0 and divide by it, hence at least one.
  const int count = std::max(1, static_cast<int>(std::lround(stretch.length / usual)));
  const float each = stretch.length / static_cast<float>(count);
  for (int i = 0; i < count; ++i) {
    const float along = each * (static_cast<float>(i) + 0.5f) - stretch.length / 2;
    Add<Figure>(model, {.model = ModelOf(model),
                        .at = stretch.at + Yaw(stretch.yaw) * Vec3(along, 0, 0),
                        .turn = {0, stretch.yaw, 0},
                        .scale = {each / usual, 1, 1}});
  }
}

BoxCollider& AddSolid(const Stretch& stretch) {
  return Add<BoxCollider>(
      "Solid",
      {.at = stretch.at + kUp * (kHigh / 2), .turn = {0, stretch.yaw, 0}, .size = {stretch.length, kHigh, 0.3f}});
}

}  // namespace

void AddFloor(Vec2 from, Vec2 to, Colour colour) {
  // The y of these is the prison's z. `from` has to be the lower corner, else the size turns
  // negative.
  const Vec2 middle = (from + to) / 2.0f, size = to - from;
  Add<Platform>(
      "Floor",
      {.at = {middle.x, 0, middle.y}, .size = {size.x, kFloor, size.y}, .colour = colour, .ground = Ground::Boards});
}

void AddDrawnWall(const Stretch& wall) {
  AddRow("cardboard-wall", wall, 4);
  AddSolid(wall);
}

void AddPlainWall(const Stretch& wall) {
  Add<RoomWall>(
      "Wall", {.at = wall.at, .yaw = wall.yaw, .length = wall.length, .height = kHigh, .colour = kCard, .trim = kTape});
}

void AddBars(const Stretch& bars) {
  AddRow("bars", bars, 2);
  AddSolid(bars).object().SetLayer(kFenceLayer);
}

Figure& AddFurniture(const char* model, Vec3 at, float yaw, Vec3 size) {
  auto& thing = Add<Figure>(model, {.model = ModelOf(model), .at = at, .turn = {0, yaw, 0}});
  auto& solid = thing.With<BoxCollider>();
  solid.SetSize(size);
  // `at` is where it stands on the floor, so the box is lifted by half its height.
  solid.SetCentre(kUp * (size.y / 2));
  return thing;
}

Transform& AddMark(const char* name, Vec3 at, float yaw) {
  return AddObject(name, {.at = at, .turn = {0, yaw, 0}}).transform();
}

}  // namespace prison
