/*
 * Lets the tower's bots play alone for ten simulated minutes and samples their heights once a
 * second, to show that they climb, reach the top and begin again without objects piling up.
 */
#include "TestScene.h"
#include "characters/checkpoints/CheckpointManager.h"
#include "engine/scenes/Scenes.h"
#include "games/keyboard_tower/TowerCourse.h"

// Ten minutes in which only the bots play.
TEST(KeyboardTower, IsAliveWithBotsAlone) {
  TestScene scene;
  const auto load = Scenes::Load("keyboard_tower");
  scene.Frames(3);
  ASSERT_TRUE(load->Done()) << load->Error();
  scene.Run(60);
  const int objects = Lifecycle::LiveObjects();
  const auto& bots = FindInScene<CheckpointManager>()->m_bots;
  std::vector<float> highest(bots.size());
  std::vector<int> starts(bots.size());
  for (int second = 60; second < 600; ++second) {
    scene.Run(1);
    for (std::size_t i = 0; i < bots.size(); ++i) {
      const float height = bots[i]->Position().y;
      highest[i] = std::max(highest[i], height);
      // highest is never reset, so once a bot has been above 40, each second it spends below 4
      // counts as a start.
      starts[i] += height < 4 && highest[i] > 40;
    }
  }
  for (std::size_t i = 0; i < bots.size(); ++i) {
    EXPECT_GT(highest[i], keyboard_tower::kTop / 2) << i;
    EXPECT_GT(starts[i], 0) << i << " never came back";
  }
  EXPECT_GE(std::ranges::max(highest), keyboard_tower::kTop - 0.1f);
  EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 20);
}
