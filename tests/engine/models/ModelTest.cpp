#include "TestScene.h"
#include "engine/animation/Animator.h"
#include "engine/models/Figure.h"

namespace {

TEST(Model, EveryoneWhoWalksHasTheSameParts) {
  const auto& parts = Model::Named("hero").Parts();
  for (const char* look : {"bee", "cat", "dino", "frog", "penguin", "robot"})
    EXPECT_TRUE(std::ranges::equal(Model::Named(look).Parts(), parts, {}, &Model::Part::name, &Model::Part::name))
        << look;
  for (const char* clip : {"idle", "walk", "run", "death"})
    for (const Clip::Track& track : Clip::Named(clip)->Tracks())
      EXPECT_TRUE(std::ranges::any_of(parts, [&](auto& part) { return Clip::PartNumber(part.name) == track.part; }))
          << clip;
}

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
  const Vec3 raised = sword.Position();
  figure.Show("dino");
  EXPECT_EQ(figure.GetMesh(), Model::Named("dino").GetMesh());
  EXPECT_EQ(sword.Position(), raised);
  figure.Show("cone");
  scene.Frames();
  EXPECT_EQ(figure.object().ChildCount(), 0);
}

TEST(Figure, ACopyMovesItsOwnParts) {
  TestScene scene;
  auto& figure = Add<Figure>("Hero", {.model = "hero"});
  auto& animator = figure.With<Animator>().Use("character");
  scene.Frames();
  Figure& copy = Copy(figure);
  animator.Enable(false);
  const Vec3 still = figure.Part("left hand").Position(), before = copy.Part("left hand").Position();
  copy.Get<Animator>().Set("speed", 6);
  scene.Run(0.1f);
  EXPECT_GT(Distance(copy.Part("left hand").Position(), before), 0.05f);
  EXPECT_EQ(figure.Part("left hand").Position(), still);
}

}  // namespace
