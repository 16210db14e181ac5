/*
 * Runs animators and clip players for a set time and reads the outcome from an arm's transform,
 * from the name of the state and from the letters that clip events add to a Striker. The fixture
 * puts the arm one metre beside a guard whose controller is a file next to the tests, so the
 * expected angles, times and letters belong to those files and change with them. The later tests
 * do without the fixture: they check whole figures in and out of the camera's sight, and single
 * clips that play relative to wherever a thing is.
 */
#include "TestScene.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ClipEvents.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/cameras/Camera.h"
#include "engine/physics/BoxCollider.h"

namespace {

const std::string kClips = "../../../tests/engine/animation/";

class Striker : public Component {
 public:
  std::string m_heard;
  void Start() { m_heard += "a"; }
  void Strike() { m_heard += "b"; }
  void Finish() { m_heard += "c"; }
  // Empties the log as it's read, so each check hears only what was called since the one before.
  std::string Heard() { return std::exchange(m_heard, ""); }
};
CALLED_BY_CLIPS(Striker, Start)
CALLED_BY_CLIPS(Striker, Strike)
CALLED_BY_CLIPS(Striker, Finish)

class AnimatorTest : public testing::Test {
 protected:
  AnimatorTest() : striker(Add<Striker>("guard")) {
    // Objects added while this lives become children of the striker, where the animator finds the
    // parts that its clips move.
    const Inside inside(striker);
    arm = &AddObject("arm", {.at = {1, 0, 0}}).transform();
    animator = &striker.With<Animator>().Use("../../tests/engine/animation/guard");
  }
  // Where a hand one metre out of the arm points to.
  Vec3 Hand() const { return arm->LocalRotation() * kRight; }

  // Stands before the striker because members are built in the order of their declaration, and the
  // scene must be there when the striker is added.
  TestScene scene;
  Striker& striker;
  Transform* arm;
  Animator* animator;
};

TEST_F(AnimatorTest, GoesFromStateToStateAsItsParametersSay) {
  // The rows build on each other, so their order matters. While seated is 1, neither hit nor speed
  // leads out of sit; back at 0, the hit asked for meanwhile still shows. A name the controller
  // doesn't know changes nothing.
  const struct {
    const char* parameter;
    float value;
    const char* state;
  } steps[] = {{"speed", 1, "walk"}, {"speed", 0, "rest"}, {"hit", 1, "hit"},    {"seated", 1, "sit"},
               {"hit", 1, "sit"},    {"speed", 1, "sit"},  {"seated", 0, "hit"}, {"nonsense", 1, "hit"}};
  for (const auto& step : steps) {
    animator->Set(step.parameter, step.value);
    scene.Frames();
    EXPECT_TRUE(animator->IsPlaying(step.state)) << step.parameter << " " << step.value;
  }
  // Long enough for the hit to run out. Speed is still 1 from the steps above, so rest passes on
  // to walk.
  scene.Run(1.1f);
  EXPECT_TRUE(animator->IsPlaying("walk")) << "through the rest, which only leads on";
  animator->Play("nonsense");
  EXPECT_TRUE(animator->IsPlaying("walk"));
  // This reference outlives its animator: the last Set comes after the destruction and must simply
  // do nothing.
  AnimatorRef kept = *animator;
  kept.Set("seated");
  EXPECT_EQ(animator->Value("seated"), 1);
  striker.object().Destroy();
  kept.Set("seated");
}

TEST_F(AnimatorTest, PlaysOnUnlessATimeIsGiven) {
  animator->Play("hit");
  scene.Run(0.5f);
  EXPECT_EQ(striker.Heard(), "ab");
  EXPECT_NEAR(arm->LocalPosition().y, 0.5f, 0.02f);
  // Without a time, a state that already plays isn't begun again, or "a" would be heard a second
  // time.
  animator->Play("hit");
  scene.Run(0.25f);
  EXPECT_EQ(striker.Heard(), "");
  EXPECT_GT(arm->LocalPosition().y, 0.8f);
  // From 0.4 on, the next 0.2 seconds pass "b" but neither the earlier "a" nor the later "c".
  animator->Play("hit", 0.4f);
  scene.Run(0.2f);
  EXPECT_EQ(striker.Heard(), "b") << "what lies before the start isn't called";
  animator->SetSpeed(0);
  const Vec3 held = arm->LocalPosition();
  scene.Run(1);
  EXPECT_EQ(arm->LocalPosition(), held);
}

TEST_F(AnimatorTest, CallsEachEventOnceAPlay) {
  animator->Play("hit");
  // Frames of 0.1 s are fed in directly, so an event falls somewhere inside a frame and must be
  // neither skipped nor called twice.
  for (int i = 0; i < 12; ++i) Loop::Frame(0.1f);
  EXPECT_EQ(striker.Heard(), "abc") << "long frames";

  animator->Play("hit", 0);
  scene.Run(0.45f);
  // The fade ends 0.65 s into the hit: "b" falls within it and is called, "c" would come later and
  // isn't.
  animator->FadeTo("sit", 0.2f);
  // Without this the parameters would lead out of sit again.
  animator->Set("seated");
  scene.Run(0.3f);
  EXPECT_EQ(striker.Heard(), "ab") << "while it fades out";

  animator->Play("walk");
  animator->Set("seated", 0);
  animator->Set("speed", 1);
  // Ten calls in 5 seconds make a lap of half a second, which is why the hand points backwards
  // after 0.25 s in other tests.
  scene.Run(5);
  EXPECT_EQ(striker.Heard(), "bbbbbbbbbb") << "once a lap";
}

TEST_F(AnimatorTest, FadesInSeconds) {
  animator->Play("sit");
  animator->Set("seated");
  scene.Frames();
  // Sitting turns the arm by -40 degrees, and the hand is one metre out, so its height is the sine
  // of the angle, about -0.64.
  EXPECT_NEAR(Hand().y, std::sin(-40 * kRadians), 0.01f);
  animator->Set("seated", 0);
  animator->FadeTo("hit", 0.2f);
  scene.Run(0.1f);
  EXPECT_NEAR(Hand().y, std::sin(-19 * kRadians), 0.05f) << "half-way, and hit has hardly begun";
  scene.Run(0.1f);
  EXPECT_GT(Hand().y, 0);
}

TEST_F(AnimatorTest, LayersLieOverEachOther) {
  Object& leg = AddObject("leg");
  leg.SetParent(&striker.object());
  animator->Set("speed", 1);
  scene.Run(0.25f);
  EXPECT_LT(Hand().x, -0.9f);
  // Layer 1 at full weight covers what walk does to the arm, so the hand stays at -40 degrees
  // while walk goes on below.
  animator->SetLayerWeight(1, 1);
  scene.Run(0.5f);
  EXPECT_NEAR(Hand().y, std::sin(-40 * kRadians), 0.01f);
  EXPECT_EQ(animator->LayerWeight(1), 1);
  // Walk has kept its time under the layer: 0.25 + 0.5 + 0.5 = 1.25 s are two and a half laps, so
  // the hand points backwards again.
  animator->SetLayerWeight(1, 0);
  scene.Run(0.5f);
  EXPECT_LT(Hand().x, -0.9f);
  EXPECT_NEAR(arm->LocalPosition().x, 1, 1e-5f);
}

TEST_F(AnimatorTest, ChangesClipsWhileItPlays) {
  // Clips are replaced in a copy, so that others who use the same controller file keep theirs; the
  // last line looks at such a one.
  const auto own = animator->Controller()->Copy();
  animator->Set("speed", 1);
  scene.Run(0.25f);
  EXPECT_LT(Hand().x, -0.9f);
  // A new controller takes over the state and the parameters instead of starting from rest.
  animator->Use(own);
  EXPECT_TRUE(animator->IsPlaying("walk"));
  EXPECT_EQ(animator->Value("speed"), 1);
  own->ReplaceClip(kClips + "turn", kClips + "hang");
  scene.Frames();
  EXPECT_NEAR(Hand().y, std::sin(-40 * kRadians), 0.01f);
  EXPECT_EQ(Add<Animator>("other").Use("../../tests/engine/animation/guard").Controller() == own, false);
}

TEST_F(AnimatorTest, HoldsThePoseWhileDisabledAndBeginsAnewWhenActivated) {
  animator->Set("speed", 1);
  scene.Run(0.125f);
  animator->Enable(false);
  const Quat held = arm->LocalRotation();
  scene.Run(0.1f);
  EXPECT_EQ(arm->LocalRotation(), held);
  animator->Enable();
  // 0.125 s before and after the break make half a lap; the 0.1 s spent disabled don't count.
  scene.Run(0.125f);
  EXPECT_LT(Hand().x, -0.9f) << "it goes on";

  animator->Play("hit");
  striker.object().SetActive(false);
  animator->Set("speed", 0);
  // No frame runs before the checks, so the activation itself must go back to the first state and
  // set its pose.
  striker.object().SetActive(true);
  EXPECT_TRUE(animator->IsPlaying("rest"));
  EXPECT_NEAR(Hand().x, 1, 1e-5f) << "at once";
}

TEST_F(AnimatorTest, BeginsAnewAlsoWhenItWasDisabledBefore) {
  animator->Play("hit");
  animator->Enable(false);
  // The animator is already disabled when its object goes off and on, so beginning anew has to
  // wait for Enable.
  striker.object().SetActive(false);
  striker.object().SetActive(true);
  animator->Enable();
  EXPECT_TRUE(animator->IsPlaying("rest"));
}

TEST_F(AnimatorTest, MovesPartsThatComeLater) {
  animator->Set("speed", 1);
  scene.Frames(2);
  const Inside inside(striker);
  // The animator has already run for two frames without a leg, so it must notice the new part by
  // itself.
  const Transform& leg = AddObject("leg").transform();
  scene.Run(0.3f);
  EXPECT_GT(Angle(leg.LocalRotation(), kNoRotation), 10);
}

TEST(Puppet, FindsTheFigureThatHasComeBack) {
  TestScene scene;
  auto& figure = Add<Figure>("pooled", {.model = "hero"});
  figure.With<ClipPlayer>().Use("dance");
  scene.Run(0.5f);
  // Another model and back again: the player must now move the arm of the hero that is shown, not
  // the one it started with.
  figure.Show("coin");
  figure.Show("hero");
  scene.Frames(2);
  const Transform& arm = figure.Part("right arm").transform();
  const Quat before = arm.LocalRotation();
  scene.Run(0.4f);
  EXPECT_GT(Angle(arm.LocalRotation(), before), 1);
}

TEST(Animator, MovesNothingThatNobodySees) {
  TestScene scene;
  Add<Camera>("eye", {.at = {0, 1, -10}});
  // Thirty metres behind the camera, which looks the other way.
  auto& figure = Add<Figure>("walker", {.model = "hero", .at = {0, 0, -40}});
  auto& animator = figure.With<Animator>().Use("character");
  animator.Set("speed", 4);
  const Transform& arm = figure.Part("right arm").transform();
  // How far the arm swings in a while.
  const auto swings = [&] {
    // In degrees from the pose at the call, so a sleeping animator gives exactly 0.
    float farthest = 0;
    const Quat before = arm.LocalRotation();
    for (int i = 0; i < 40; ++i) {
      scene.Frames();
      farthest = std::max(farthest, Angle(arm.LocalRotation(), before));
    }
    return farthest;
  };
  scene.Frames(2);
  EXPECT_EQ(swings(), 0);
  figure.transform().SetPosition(kZero);
  const Quat asleep = arm.LocalRotation();
  scene.Frames();
  EXPECT_GT(Angle(arm.LocalRotation(), asleep), 1) << "in the first frame that shows it";
  EXPECT_GT(swings(), 10);

  figure.transform().SetPosition({0, 0, -40});
  scene.Frames(2);
  EXPECT_EQ(swings(), 0);
  {
    // A collider below the hand can touch things out of sight, so the arm has to move for its
    // sake; once it's destroyed, the animator may sleep again.
    const Inside inside(figure.Part("right hand"));
    Add<BoxCollider>("sword");
  }
  EXPECT_GT(swings(), 10) << "it may hit somebody";
  figure.Part("right hand").FindBelow<BoxCollider>()->object().Destroy();
  scene.Frames(2);
  EXPECT_EQ(swings(), 0);
  animator.PoseUnseen();
  EXPECT_GT(swings(), 10);
}

TEST(Clip, TakesSomeTime) { EXPECT_THROW(Clip::Named(kClips + "still"), std::runtime_error); }

// A coin that bobs up and down by a quarter of a metre.
TEST(ClipPlayer, MovesAThingAroundWhereverItIs) {
  TestScene scene;
  auto& coin = AddObject("coin", {.at = {0, 1, 0}}).With<ClipPlayer>().Use(kClips + "bob");
  Transform& place = coin.transform();
  const auto bobsAround = [&](float height, const char* why) {
    float lowest = 100, highest = -100;
    for (int frame = 0; frame < 70; ++frame) {
      scene.Frames();
      lowest = std::min(lowest, place.Position().y);
      highest = std::max(highest, place.Position().y);
    }
    EXPECT_NEAR(lowest, height, 0.02f) << why;
    EXPECT_NEAR(highest, height + 0.25f, 0.02f) << why;
  };
  bobsAround(1, "at first");
  // Leaves the coin somewhere within its bob, so that the new place is set in the middle of a lap
  // and must still count as the lowest point.
  scene.Run(0.4f);
  place.SetPosition({5, 8, 0});
  bobsAround(8, "put elsewhere");
  scene.Run(0.4f);
  coin.object().SetActive(false);
  place.SetPosition({5, 8.5f, 0});
  coin.object().SetActive(true);
  bobsAround(8.5f, "from the pool");
  // 100 steps of 0.03 m lift it by 3 m, from 8.5 to 11.5. Each step starts from the bobbing
  // position, so a bob mistaken for a move would add up.
  for (int frame = 0; frame < 100; ++frame) {
    place.SetPosition(place.Position() + Vec3(0, 0.03f, 0));
    scene.Frames();
  }
  bobsAround(11.5f, "pulled along");
  EXPECT_NEAR(Copy(coin, Vec3(0, 20, 0)).Position().y, 20, 0.01f);
}

TEST(ClipPlayer, PlaysPausesAndStops) {
  TestScene scene;
  auto& striker = Add<Striker>("wall");
  const Inside inside(striker);
  Transform& arm = AddObject("arm", {.at = {2, 0, 0}}).transform();
  auto& player = striker.With<ClipPlayer>().Use(kClips + "raise", false);
  scene.Run(0.5f);
  EXPECT_EQ(arm.LocalPosition().y, 0);
  player.Play();
  scene.Run(0.5f);
  player.Pause();
  scene.Run(1);
  EXPECT_NEAR(arm.LocalPosition().y, 0.5f, 0.02f);
  player.Play();
  // 0.5 + 0.6 s go past the end of the clip, which keeps its last pose.
  scene.Run(0.6f);
  EXPECT_FALSE(player.Playing());
  EXPECT_NEAR(arm.LocalPosition().y, 1, 1e-5f);
  EXPECT_EQ(striker.Heard(), "abc");
  // After the end, Play starts over, but calls nothing before a frame runs.
  player.Play();
  EXPECT_EQ(striker.Heard(), "");
  scene.Run(0.25f);
  EXPECT_LT(arm.LocalPosition().y, 0.3f) << "from the beginning";
  // Restarting half-way mustn't take the lifted arm for its resting place, or the second round
  // would begin higher than the first.
  for (const Vec3 place : {Vec3(2, 0, 0), Vec3(2, 0, 0), Vec3(5, 3, 0)}) {  // the last one after a move half-way
    if (place.y > 0) arm.SetLocalPosition(place);
    player.Restart();
    scene.Run(0.25f);
    EXPECT_GT(arm.LocalPosition().y, place.y + 0.05f);
    EXPECT_LT(arm.LocalPosition().y, place.y + 0.3f);
  }
  // Puts the arm back where it rests without the clip, which is where it was last moved to.
  player.Stop();
  EXPECT_EQ(arm.LocalPosition(), Vec3(5, 3, 0));
}

}  // namespace
