#include "characters/KillingTags.h"
#include "engine/navigation/NavSurface.h"
#include "gameplay/machines/BreakablePlatform.h"
#include "gameplay/machines/ClosingWalls.h"
#include "games/obby_course/CourseBuilder.h"
#include "props/course/OpenWhile.h"

namespace {

constexpr float kWidth = 4.4f, kWall = 1.1f;  // of the hall, and how thick its walls are

// Crumbles under the player, and is back before he is.
std::function<bool()> AddTile(CourseBuilder& course, float z) {
  auto& tile = course.Stone({0, 0, z}, {3.2f, 2.7f}, Colours::Sand);
  tile.object().SetTag(kBreakableTag);
  tile.With<NavSurface>().m_ignored = true;
  return [tile = Ref(tile)] { return tile->transform().LocalScale().x > 0.99f; };
}

// Two walls that meet in the middle. Who is between them then has been too slow.
void AddWalls(CourseBuilder& course, float z) {
  const auto wall = [z](float side) {
    constexpr Vec3 kSize{kWidth / 2, 2.6f, kWall};
    auto& box =
        Add<BoxCollider>("Wall", {.at = {side * (kWidth / 2 + kSize.x / 2 - 0.3f), kSize.y / 2, z}, .size = kSize});
    box.object().SetTag(kKillingTags[1]);
    box.With<NavSurface>().m_ignored = true;
    box.With<MeshRenderer>().Show(Shapes::Box(kSize, 0.12f), Colours::Deadly);
    return Ref(box.transform());
  };
  auto& walls = Add<ClosingWalls>("Walls", {.at = {0, 0, z}});
  walls.leftWall = wall(-1);
  walls.rightWall = wall(1);
  walls.moveDistance = kWidth / 2 - 0.3f;
  // Bots set out just when they have opened.
  course.Via({0, 0, z - 1.6f}, [left = walls.leftWall, open = walls.leftWall->LocalPosition().x] {
    return left->LocalPosition().x < open + 0.25f;
  });
  course.Via({0, 0, z + 1.6f});
}

}  // namespace

void AddCrumblingLane(CourseBuilder& course) {
  std::vector<std::function<bool()>> whole;
  WaypointNode& before = course.Via({0, 0, CourseBuilder::kEdge - 0.9f});
  for (int i = 0; i < 4; ++i) whole.push_back(AddTile(course, 6.2f + 3.1f * static_cast<float>(i)));
  before.With<OpenWhile>().m_condition = [whole] {
    return std::ranges::all_of(whole, [](const auto& tile) { return tile(); });
  };
  constexpr float kFrom = 18.4f, kTo = 32;
  Add<Platform>("Hall",
                {.at = {0, 0, (kFrom + kTo) / 2}, .size = {kWidth, 0.6f, kTo - kFrom}, .colour = Colours::Cloud})
      .With<NavSurface>()
      .m_ignored = true;
  for (const float z : {22.0f, 27.0f}) AddWalls(course, z);
  course.Stone({0, 0, 34.6f}, {3.2f, 2.2f}, Colours::Sand);
}
