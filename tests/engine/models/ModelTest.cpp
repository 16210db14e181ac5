#include "TestScene.h"

#include "engine/models/Figure.h"

namespace {

TEST(Figure, KeepsItsPartsAndWhatTheyCarryInANewLook) {
  TestScene scene;
  auto& figure = Add<Figure>("Hero", {.model = "hero", .at = {1, 0, 0}});
  Object& hand = figure.Part("right hand");
  Object& sword = AddObject("sword");
  sword.SetParent(&hand, Keep::LocalPlace);
  const Vec3 before = sword.Position();
  EXPECT_GT(before.x, 1);
  figure.Part("right arm").transform().TurnLocal(kForward, 90);
  EXPECT_GT(sword.Position().x, before.x + 0.2f);
}

}  // namespace
