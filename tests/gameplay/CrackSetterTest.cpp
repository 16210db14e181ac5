/*
 * Plays a crack at {3, 0, 1}, moves its setter away and checks that the crack appears, stays where
 * it was made and is hidden again within two more seconds.
 */
#include "TestScene.h"
#include "gameplay/CrackSetter.h"

namespace {

TEST(CrackSetter, LeavesTheCrackWhereItWasMade) {
  TestScene scene;
  auto& setter = Add<CrackSetter>("Crack", {.at = {3, 0, 1}});
  const MeshRenderer* crack = FindInScene<MeshRenderer>(Search::All);
  EXPECT_FALSE(crack->object().Active());
  setter.Play();
  scene.Run(0.3f);
  setter.transform().SetPosition({9, 4, 1});
  scene.Run(0.3f);
  EXPECT_TRUE(crack->object().Active());
  EXPECT_LT(FlatDistance(crack->Position(), {3, 0, 1}), 0.01f);
  scene.Run(2);
  EXPECT_FALSE(crack->object().Active());
}

}  // namespace
