/*
 * Runs the slide game without any input and checks that the five rivals keep climbing and sliding
 * while the number of live objects stays level after the first minute.
 */
#include "TestScene.h"
#include "engine/scenes/Scenes.h"
#include "games/slide_climb/SlideAI.h"

// Ten minutes in which only the others play.
TEST(SlideClimb, IsAliveWithRivalsAlone) {
  TestScene scene;
  const auto load = Scenes::Load("slide_climb");
  scene.Frames(3);
  ASSERT_TRUE(load->Done()) << load->Error();
  scene.Run(60);
  const int objects = Lifecycle::LiveObjects();
  const std::vector<SlideAI*> rivals = FindAllInScene<SlideAI>();
  ASSERT_EQ(rivals.size(), 5u);
  std::vector<float> highest(rivals.size());
  std::vector<int> slid(rivals.size());
  for (int second = 60; second < 660; ++second) {
    scene.Run(1);
    for (std::size_t i = 0; i < rivals.size(); ++i) {
      const float height = rivals[i]->Position().y;
      // Counts a descent once: the peak above 20 is still remembered here, and the next line
      // clears it on the ground.
      slid[i] += height < 1 && highest[i] > 20;
      highest[i] = height < 1 ? 0 : std::max(highest[i], height);
    }
  }
  for (const int times : slid) EXPECT_GT(times, 1);
  EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 20);
}
