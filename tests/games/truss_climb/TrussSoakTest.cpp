/*
 * Lets five computer climbers go up and fall for half an hour with a fixed seed, and samples their
 * heights once a second.
 */
#include "TestScene.h"
#include "engine/maths/Random.h"
#include "engine/scenes/Scenes.h"
#include "games/truss_climb/Mast.h"
#include "props/climb/TrussClimberAI.h"

// Half an hour in which only the rivals play.
TEST(TrussClimb, IsAliveWithRivalsAlone) {
  Random::Seed(1);
  TestScene scene;
  const auto load = Scenes::Load("truss_climb");
  scene.Frames(3);
  ASSERT_TRUE(load->Done()) << load->Error();
  scene.Run(60);
  const int objects = Lifecycle::LiveObjects();
  const std::vector<TrussClimberAI*> rivals = FindAllInScene<TrussClimberAI>();
  ASSERT_EQ(rivals.size(), 5u);
  std::vector<float> highest(rivals.size());
  int landed = 0, onGround = 0;
  for (int second = 60; second < 1860; ++second) {
    scene.Run(1);
    for (std::size_t i = 0; i < rivals.size(); ++i) {
      const Vec3 at = rivals[i]->Position();
      // A landing counts only after more than 2000 m. The height goes back to 0 on the ground, so
      // waiting there adds no second landing.
      if (at.y < 1 && highest[i] > 2000) ++landed;
      highest[i] = at.y < 1 ? 0 : std::max(highest[i], at.y);
      onGround += at.y < 1;
      EXPECT_LT(FlatDistance(at, {5, 0, 3}), 12);
    }
  }
  EXPECT_GE(landed, 30);
  // 1800 samples of five rivals make the 9000; 450 of them are one in twenty.
  EXPECT_GT(onGround, 450) << "of 9000: there is somebody on the pier";
  EXPECT_NEAR(Lifecycle::LiveObjects(), objects, 20);
}
