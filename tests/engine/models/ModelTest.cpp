/*
 * Checks models from their shared part names up to the figures built from them. The picture tests
 * compare one model drawn at once, drawn as an icon spread over frames, and drawn in small
 * portions of work. The figure tests then hang objects on named parts, change the look, destroy
 * and copy, and look at what the parts do. Those tests need a TestScene alive first, since frames
 * run through it.
 */
#include "TestScene.h"
#include "engine/animation/Animator.h"
#include "engine/interface/drawing/Sheet.h"
#include "engine/models/Figure.h"
#include "engine/models/Portrait.h"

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

TEST(Sprite, ShowsAModel) {
  const Sprite trophy("model/trophy");
  EXPECT_TRUE(Sprite::Exists("model/trophy"));
  EXPECT_FALSE(Sprite::Exists("model/no such thing"));
  const Picture picture = trophy.Draw(90, 60);
  const auto alpha = [&](int x, int y) { return picture.At(x, y) >> 24; };
  EXPECT_EQ(alpha(45, 30), 255u);
  EXPECT_EQ(alpha(5, 30), 0u) << "a wide picture doesn't make it wide";
  // Scans the middle column from both ends for the first pixel that isn't transparent. In a
  // picture 60 high the model must leave fewer than 6 empty rows above it and fewer than 6 below.
  int top = 0, bottom = 59;
  while (alpha(45, top) == 0) ++top;
  while (alpha(45, bottom) == 0) --bottom;
  EXPECT_LT(top, 6);
  EXPECT_GT(bottom, 53);
  // Red sits in the lowest byte and blue two bytes up, so gold shows as red more than 60 above
  // blue.
  const uint32_t gold = picture.At(45, 20);  // red lowest
  EXPECT_GT(gold & 255, (gold >> 16 & 255) + 60);
}

// A popup full of them mustn't make the picture stand still, nor come late.
TEST(Sheet, DrawsModelsALittleInEachFrame) {
  TestScene scene;
  const auto has = [](const char* model, int size) { return Sheet::Icon(Sprite(model), size, size - 4).size.x > 0; };
  const auto framesFor = [&](int size) {
    int frames = 1;
    // The single | is needed: with || the cone wouldn't be asked for until the hero was ready, and
    // the two would be drawn one after the other. The count starts at 1 for the frame in which the
    // first question is put.
    for (; !has("model/hero", size) | !has("model/cone", size); ++frames) scene.Frames();
    return frames;
  };
  scene.Frames();
  EXPECT_LE(framesFor(41), 3);
  const int large = framesFor(701);
  EXPECT_GE(large, 5);
  EXPECT_LE(large, 40);
  EXPECT_TRUE(has("model/hero", 701)) << "stays";
}

TEST(Portrait, LooksTheSameInManySteps) {
  const Model& hero = Model::Named("hero");
  Portrait portrait(hero, 90, 60);
  int steps = 1;
  // The budget is set to 1000 again before each call, and the count starts at 1 for the call that
  // finishes.
  for (int work = 1000; !portrait.Draw(work); work = 1000) ++steps;
  EXPECT_GT(steps, 20);
  EXPECT_EQ(portrait.Take().pixels, Sprite("model/hero").Draw(90, 60).pixels);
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
  // Exactly equal, because the new look must keep the same part objects in their turned pose, not
  // build fresh ones.
  EXPECT_EQ(sword.Position(), raised);
  figure.Show("cone");
  scene.Frames();
  EXPECT_EQ(figure.object().ChildCount(), 0);
}

TEST(Figure, IsBuiltWholeEvenOnWhatHasEnded) {
  TestScene scene;
  Object& ended = AddObject("ended");
  ended.Destroy();
  EXPECT_EQ(ended.With<Figure>().Show("hero").Part("head").Name(), "head");
  const Inside inside(ended);
  auto& below = Add<Figure>("below", {.model = "hero"});
  // The reference turns false once the object is gone, which shows that parts built under an ended
  // object go with it after a frame.
  const Ref<Object> head = below.Part("head");
  EXPECT_FALSE(below.Running());
  scene.Frames();
  EXPECT_FALSE(head);
}

TEST(Figure, ACopyMovesItsOwnParts) {
  TestScene scene;
  auto& figure = Add<Figure>("Hero", {.model = "hero"});
  auto& animator = figure.With<Animator>().Use("character");
  scene.Frames();
  Figure& copy = Copy(figure);
  // Switched off only after the copy was made, so the copy's own animator still runs. If the copy
  // drove the original's parts, the left hand compared below would move.
  animator.Enable(false);
  const Vec3 still = figure.Part("left hand").Position(), before = copy.Part("left hand").Position();
  copy.Get<Animator>().Set("speed", 6);
  scene.Run(0.1f);
  EXPECT_GT(Distance(copy.Part("left hand").Position(), before), 0.05f);
  EXPECT_EQ(figure.Part("left hand").Position(), still);
}

}  // namespace
