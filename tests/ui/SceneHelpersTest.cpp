/*
 * Checks small scene components by running them in a simulated scene and looking at what becomes
 * of their objects. Each test makes its TestScene first, adds objects to it, and moves time on by
 * hand with Run, Frames or, in one case, Loop::Frame. The seconds passed in are therefore what the
 * expected numbers are worked out from, and changing a duration in the settings means changing the
 * later samples as well.
 */
#include "TestScene.h"
#include "engine/graphics/MeshRenderer.h"
#include "ui/ChildCycler.h"
#include "ui/FpsManager.h"
#include "ui/KeepAlive.h"
#include "ui/LifecycleEvents.h"
#include "ui/Utils_TweenPlayer.h"
#include "ui/markers/HighlightTarget.h"

namespace {

TEST(Utils_TweenPlayer, MovesItsTargetsInTurn) {
  TestScene scene;
  std::vector<Ref<Transform>> targets{nullptr};
  for (float x : {1.0f, 2.0f}) targets.emplace_back(AddObject("target", {.at = {x, 0, 0}}).transform());
  auto& player = AddObject("player").With<Utils_TweenPlayer>([&](Utils_TweenPlayer& settings) {
    settings.targets = targets;
    settings.tweenType = Utils_TweenPlayer::Position | Utils_TweenPlayer::Scale;
    settings.tweenStart = Utils_TweenPlayer::TweenStart::Once;
    settings.valueMode = Utils_TweenPlayer::ValueMode::Relative;
    settings.position = {.to = {0, 1, 0}, .duration = 0.5f, .ease = Ease::Linear};
    settings.scale = {.to = {1, 1, 1}, .duration = 0.5f};
    settings.delay = 0.5f;
  });
  const auto heights = [&] { return Vec2(targets[1]->Position().y, targets[2]->Position().y); };
  // Turns come one delay apart by place in the list. Index 1 starts at 1 * 0.5 = 0.5 s, so at 0.75
  // s it is halfway through its 0.5 s move, while index 2 waits until 1 s.
  scene.Run(0.75f);
  EXPECT_NEAR(heights().x, 0.5f, 0.01f) << "the empty place before it counts too";
  EXPECT_EQ(heights().y, 0);
  // This brings the time to 1.75 s, past the last finish at 1 + 0.5 = 1.5 s. The relative scale is
  // added to the starting 1, which gives 2.
  scene.Run(1);
  EXPECT_EQ(heights(), Vec2(1, 1));
  EXPECT_EQ(targets[2]->LocalScale(), Vec3(2));

  player.tweenType = Utils_TweenPlayer::Position;
  // From the back, index 2 has no wait: it climbs from 1 towards 2 and is at 1.5 after 0.25 s,
  // while index 1 is still waiting.
  player.reverseOrder = true;
  player.Play();
  player.Play();  // in place of the first
  scene.Run(0.25f);
  EXPECT_NEAR(heights().y, 1.5f, 0.01f);
  EXPECT_EQ(heights().x, 1);
  // Disabling stops the move where it stands, neither finishing nor undoing it.
  player.Enable(false);
  scene.Run(2);
  EXPECT_NEAR(heights().y, 1.5f, 0.01f);
}

TEST(Utils_TweenPlayer, GoesBackAndForthWithoutEnd) {
  TestScene scene;
  Transform& target = AddObject("target", {.at = {0, 2, 0}}).transform();
  AddObject("player").With<Utils_TweenPlayer>([&](Utils_TweenPlayer& player) {
    player.targets = {target};
    player.tweenType = Utils_TweenPlayer::Position;
    player.position = {.to = {0, 3, 0}, .duration = 1, .ease = Ease::Linear, .mode = Cycle::ThereAndBack};
    player.loopYoYo = true;
  });
  // One way takes 1 s, from 2 to 3, so the samples at 0.5, 1.5 and 2.5 s all meet the middle. The
  // last half second ends at 3 s, at the top again, which a single trip there and back would not
  // reach.
  for (const float height : {2.5f, 2.5f, 2.5f}) {
    scene.Run(0.5f);
    EXPECT_NEAR(target.Position().y, height, 0.02f);
    scene.Run(0.5f);
  }
  EXPECT_NEAR(target.Position().y, 3, 0.02f);
}

TEST(HighlightTarget, PointsAtWhatItIsTold) {
  TestScene scene;
  auto& first = Add<MeshRenderer>("first");
  auto& second = Add<MeshRenderer>("second");
  auto& highlight = AddObject("highlight").With<HighlightTarget>([&](HighlightTarget& made) {
    made.initialTarget = first.transform();
  });
  scene.Frames();
  ASSERT_TRUE(highlight.highlightEffect);
  EXPECT_EQ(highlight.highlightEffect->Target().at(0), &first);
  // Switched off by hand to tell the next two calls apart: null leaves the effect off, an object
  // turns it on and becomes its target.
  highlight.highlightEffect->Enable(false);
  highlight.SetTargetObject(nullptr);
  EXPECT_FALSE(highlight.highlightEffect->Enabled());
  highlight.SetTargetObject(&second.object());
  EXPECT_TRUE(highlight.highlightEffect->Enabled());
  EXPECT_EQ(highlight.highlightEffect->Target().at(0), &second);
}

TEST(KeepAlive, SurvivesAChangeOfScene) {
  TestScene scene;
  const Ref<Object> kept = Add<KeepAlive>("kept").object();
  Scene::Replace(std::make_unique<Scene>("next"));
  ASSERT_TRUE(kept);
  // A change of scene does not clear this object away, so the test has to do it.
  kept->Destroy();
  scene.Frames();
}

TEST(LifecycleEvents, TellWhatBecomesOfTheirObject) {
  TestScene scene;
  std::string heard;
  Object& object = AddObject("object");
  object.With<LifecycleEvents>([&](LifecycleEvents& events) {
    events.OnAwake.Add([&] { heard += "awake "; });
    events.OnEnabled.Add([&] { heard += "on "; });
    events.OnDisabled.Add([&] { heard += "off "; });
    events.OnDestroyed.Add([&] { heard += "gone"; });
  });
  object.SetActive(false);
  object.SetActive(true);
  // The object is active here, so it hears the second "off" before "gone".
  object.Destroy();
  scene.Frames();
  EXPECT_EQ(heard, "awake on off on off gone");
}

TEST(FpsManager, ShowsTheRateOfTheLastFrame) {
  TestScene scene;
  Text& counter = Add<Text>("counter", {});
  counter.object().SetActive(false);
  AddObject("manager").With<FpsManager>([&](FpsManager& manager) {
    manager.showFPS = true;
    manager.fpsCounter = counter;
  });
  // A rate of 59.5 tells cutting from rounding, which would show 60.
  Loop::Frame(1 / 59.5f);
  EXPECT_EQ(counter.GetText(), "FPS: 59");
  EXPECT_TRUE(counter.object().Active());
}

TEST(ChildCycler, GoesRoundWithTheArrowKeys) {
  TestScene scene;
  auto& cycler = Add<ChildCycler>("cycler");
  const Inside inside(cycler);
  for (int i = 0; i < 3; ++i) AddObject("child");
  scene.Frames();
  std::string shown;
  // From child 0, Right gives 1, 2 and round to 0, then Left gives round to 2 and 1. A key held
  // for three frames counts as one step, and a second child left active would add a digit.
  for (const Key key : {Key::Right, Key::Right, Key::Right, Key::Left, Key::Left}) {
    Input::KeyDown(key);
    scene.Frames(3);
    Input::KeyUp(key);
    scene.Frames();
    for (int i = 0; i < 3; ++i)
      if (cycler.object().Child(i).Active()) shown += std::to_string(i);
  }
  EXPECT_EQ(shown, "12021");
}

}  // namespace
