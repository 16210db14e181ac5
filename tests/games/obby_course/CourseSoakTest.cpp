/*
 * Checks that the bots of obby_course make progress without a player: first past one hard place,
 * then over the whole course while they are slapped. Both tests read the bots and their waypoints
 * from the course manager.
 */
#include "TestScene.h"
#include "characters/Slappable.h"
#include "engine/scenes/Scenes.h"
#include "games/obby_course/Obby_CourseManager.h"

#include <map>
#include <set>

namespace {

TEST(ObbyCourse, BotsGetUpTheSprings) {
  TestScene scene;
  const auto load = Scenes::Load("obby_course");
  scene.Frames(3);
  ASSERT_TRUE(load->Done()) << load->Error();
  const auto& bots = FindInScene<Obby_CourseManager>()->m_ais;
  WaypointNode& below = *FindInScene<Obby_CourseManager>()->m_visitWaypoints[10];
  for (const auto& bot : bots) {
    bot->Get<CharacterMotor>().SetPosition(below.Position());
    bot->m_followWps->SetWaypoint(below);
  }
  // A copy, so that the course keeps its own list. A bot is struck off as soon as it has been up
  // there once, and all have 20 s for it.
  auto left = bots;
  for (int i = 0; i < 40 && !left.empty(); ++i) {
    scene.Run(0.5f);
    std::erase_if(left, [&below](const auto& bot) {
      return bot->Position().z > below.Position().z + 27 && bot->Position().y > 4.5f;
    });
  }
  EXPECT_EQ(left.size(), 0u);
}

// Ten minutes in which only the bots play. Each is slapped once a minute, wherever it is.
TEST(ObbyCourse, IsAliveWithBotsAlone) {
  TestScene scene;
  const auto load = Scenes::Load("obby_course");
  scene.Frames(3);
  ASSERT_TRUE(load->Done()) << load->Error();
  const auto* course = FindInScene<Obby_CourseManager>();
  std::map<const Obby_BotController*, std::set<const WaypointNode*>> visited;
  scene.Run(60);
  const int objects = Lifecycle::LiveObjects();
  int fell = 0;
  for (int second = 0; second < 540; ++second) {
    for (std::size_t i = 0; i < course->m_ais.size(); ++i) {
      const Obby_BotController& bot = *course->m_ais[i];
      // The turns are 11 s apart: bot 0 at second 0, bot 1 at 11, bot 2 at 22. Over 540 s that is
      // nine for each.
      if (second % 60 == static_cast<int>(11 * i) && bot.Get<CharacterMotor>().Capsule().Running())
        bot.Get<Slappable>().TrySlap(Yaw(static_cast<float>(second)) * Vec3(0, 1.2f, 5.9f));
    }
    scene.Run(1);
    for (std::size_t i = 0; i < course->m_ais.size(); ++i)
      fell += second % 60 == static_cast<int>(11 * i) && course->m_ais[i]->Get<Ragdoll>().Limp();
    for (const auto& bot : course->m_ais)
      if (const auto* at = bot->m_followWps->m_currentWaypoint.Get()) visited[bot.Get()].insert(at);
  }
  // A bot that never had a waypoint has no entry, so the loop below would miss it.
  EXPECT_EQ(visited.size(), course->m_ais.size());
  for (const auto& [bot, places] : visited) EXPECT_GE(places.size(), 6u) << bot->object().Parent()->Name();
  EXPECT_GE(fell, 35);
  EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 20);
}

}  // namespace
