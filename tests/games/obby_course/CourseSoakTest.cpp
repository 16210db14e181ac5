#include "TestScene.h"
#include "engine/scenes/Scenes.h"
#include "games/obby_course/Obby_CourseManager.h"

#include <map>
#include <set>

namespace {

// Ten minutes in which only the bots play.
TEST(ObbyCourse, IsAliveWithBotsAlone) {
  TestScene scene;
  const auto load = Scenes::Load("obby_course");
  scene.Frames(3);
  ASSERT_TRUE(load->Done()) << load->Error();
  const auto* course = FindInScene<Obby_CourseManager>();
  std::map<const Obby_BotController*, std::set<const WaypointNode*>> visited;
  scene.Run(60);
  const int objects = Lifecycle::LiveObjects();
  for (int second = 0; second < 540; ++second) {
    scene.Run(1);
    for (const auto& bot : course->m_ais)
      if (const auto* at = bot->m_followWps->m_currentWaypoint.Get()) visited[bot.Get()].insert(at);
  }
  EXPECT_EQ(visited.size(), course->m_ais.size());
  for (const auto& [bot, places] : visited) EXPECT_GE(places.size(), 6u) << bot->object().Parent()->Name();
  EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 20);
}

}  // namespace
