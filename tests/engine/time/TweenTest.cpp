/*
 * Checks tweens, sequences of them, delayed calls, curves and gradients by running the scene for a
 * set time and comparing places, turns and logs. A tween is described by a chain of calls and
 * needs no separate start; a TweenHandle taken from it can pause, stop or complete it later.
 * Platform is the owner in many tests: its m_log collects what calls and routines write, and
 * Crumble awaits tweens one after another. Expected places follow from share of time, ease and
 * distance, with a small margin where frames and rounding blur them.
 */
#include "TestScene.h"
#include "engine/time/Sequence.h"
#include "engine/time/TweenAnimation.h"

namespace {

class Platform : public Component {
 public:
  std::string m_log;

  // Awaits each kind in turn: two tweens of the transform, a sequence and a tween of a number.
  // That takes 0.5 + 0.5 + 0.2 + 0.1 = 1.3 s, plus a few frames for passing from one to the next.
  Routine Crumble() {
    co_await Tween(transform()).Shake(0.05f).For(0.5f);
    m_log += "shaken ";
    co_await Tween(transform()).MoveBy({0, -6, 0}).Ease(Ease::InQuad).For(0.5f);
    m_log += "fallen ";
    co_await Sequence(*this).Then(Tween(transform()).ScaleTo(2).For(0.1f)).Wait(0.1f).Then([this] {
      m_log += "call ";
    });
    // The callback holds a reference to this local, which lives on in the coroutine while it
    // waits. Its last character and the nd below spell the end that the test looks for.
    const std::string end(40, 'e');
    co_await Tween(*this, 0, 1, [this, &end](float share) {
      if (share == 1) m_log += end.substr(39);
    }).For(0.1f);
    m_log += "nd";
  }
  void Note() { m_log += "."; }
  void Other() { m_log += "o"; }
};

struct Motion {
  const char* name;
  std::function<TweenHandle(Transform&)> start;
  // Times count from the start and must not fall, since the test runs just the difference to the
  // one before.
  std::vector<std::pair<float, Vec3>> places;  // time, local position
};

TEST(Tween, MovesAsDescribed) {
  // Nothing moves for the first 0.5 s, not even to the from value. Then y goes from 1 to 3 within
  // a second: 2 at 1 s, 3 at 1.5 s.
  const TweenSettings settings{.fromCurrent = false,
                               .from = {0, 1, 0},
                               .to = {0, 3, 0},
                               .duration = 1,
                               .ease = Ease::Linear,
                               .startDelay = 0.5f};
  const Motion motions[] = {
      {"ends slowly by default",
       [](Transform& t) {
         // The default ease has covered three quarters of the way at half time, so x is 3 of 4.
         return Tween(t).MoveTo({4, 0, 0}).For(1);
       },
       {{0.5f, {3, 0, 0}}, {1, {4, 0, 0}}}},
      {"begins slowly when asked to, whatever the order",
       [](Transform& t) {
         // Squared, half the time gives a quarter of the way, and the ease counts although it is
         // set after the duration.
         return Tween(t).MoveTo({4, 0, 0}).For(1).Ease(Ease::InQuad);
       },
       {{0.5f, {1, 0, 0}}, {1, {4, 0, 0}}}},
      {"from a given value at once",
       [](Transform& t) {
         // The from value is in place before any frame has run, which the check at time 0 needs.
         return Tween(t).MoveTo({4, 0, 0}).Ease(Ease::Linear).From({2, 0, 0}).For(1);
       },
       {{0, {2, 0, 0}}, {0.5f, {3, 0, 0}}}},
      {"not touched during a delay",
       [settings](Transform& t) { return Tween(t).MoveLocalTo(settings); },
       {{0, {0, 0, 0}}, {0.4f, {0, 0, 0}}, {1, {0, 2, 0}}, {1.5f, {0, 3, 0}}}},
      {"at a speed",
       [](Transform& t) {
         // The distance sets the duration: 6 at a speed of 3 take 2 s.
         return Tween(t).MoveBy({0, 0, 6}).Ease(Ease::Linear).AtSpeed(3);
       },
       {{1, {0, 0, 3}}, {2, {0, 0, 6}}}},
      {"at once without a duration",
       [](Transform& t) {
         return Tween(t).MoveTo({4, 0, 0});
       },
       {{0.02f, {4, 0, 0}}}},
      {"there and back",
       [](Transform& t) { return Tween(t).MoveTo(Axis::Y, 2).Ease(Ease::Linear).For(1).ThereAndBack(); },
       {{0.5f, {0, 1, 0}}, {1, {0, 2, 0}}, {1.5f, {0, 1, 0}}, {2, {0, 0, 0}}}},
      {"again",
       [](Transform& t) {
         // A round takes 1 s and the rest 0.5 s. So at 1.25 s it rests at 2, at 1.5 s it begins
         // anew from 0, and at 2 s it is at 1.
         return Tween(t).MoveLocalTo(Axis::X, 2).Ease(Ease::Linear).For(1).RestAfterEachCycle(0.5f).Repeat(2);
       },
       {{0.5f, {1, 0, 0}}, {1.25f, {2, 0, 0}}, {2, {1, 0, 0}}, {3, {2, 0, 0}}}},
      {"onward without end",
       [](Transform& t) {
         // Each round begins where the last one ended: 5.25 s are 10.5 rounds of 0.5 s, so x is
         // 10.5.
         return Tween(t).MoveBy({1, 0, 0}).Ease(Ease::Linear).For(0.5f).Repeat(kEndless, Cycle::Onward);
       },
       {{0.25f, {0.5f, 0, 0}}, {5.25f, {10.5f, 0, 0}}}},
      {"along a curve",
       [](Transform& t) {
         // A curve may lead beyond the target: its value of 2 at half time puts x at 8 on the way
         // to 4.
         return Tween(t).MoveTo({4, 0, 0}).For(1).Ease(Curve{{0, 0}, {0.5f, 2}, {1, 1}});
       },
       {{0.5f, {8, 0, 0}}, {1, {4, 0, 0}}}},
  };
  for (const Motion& motion : motions) {
    SCOPED_TRACE(motion.name);
    TestScene scene;
    Transform& transform = AddObject("thing").transform();
    motion.start(transform);
    float now = 0;
    for (const auto& [time, place] : motion.places) {
      scene.Run(time - now);
      now = time;
      EXPECT_LT(Distance(transform.LocalPosition(), place), 0.01f)
          << "after " << time << " s: x " << transform.LocalPosition().x << " y " << transform.LocalPosition().y;
    }
  }
}

TEST(Tween, TurnsTheShortWayOrByNumbers) {
  TestScene scene;
  Transform& near = AddObject("near", {.turn = {0, 350, 0}}).transform();
  Transform& full = AddObject("full").transform();
  Transform& spun = AddObject("spun", {.turn = {30, 0, 0}}).transform();
  // From 350 to 10 the short way is 20 degrees through 360, so a quarter of it ends at 355. The
  // turn by numbers goes all the way round instead and is at 90 by then, and the spin of 720 is at
  // 180.
  Tween(near).TurnTo(Yaw(10)).Ease(Ease::Linear).For(1);
  Tween(full).EulerLocalTo({0, 360, 0}).Ease(Ease::Linear).For(1);
  Tween(spun).Spin(kUp, 720).Ease(Ease::Linear).For(1);
  // Begins when the spin ends and is over at 1.2 s, leaving no turn behind at the last check.
  Tween(spun).PunchTurn({0, 0, 20}).For(0.2f).Delay(1);
  scene.Run(0.25f);
  EXPECT_NEAR(DeltaAngle(near.EulerAngles().y, 355), 0, 0.1f);
  EXPECT_NEAR(full.EulerAngles().y, 90, 0.1f);
  EXPECT_LT(Angle(spun.Rotation(), Euler(30, 0, 0) * Yaw(180)), 0.1f);
  scene.Run(1);
  EXPECT_EQ(Angle(near.Rotation(), Yaw(10)), 0);
  EXPECT_LT(Angle(spun.Rotation(), Euler(30, 0, 0)), 0.1f);
}

// Hit again and again, who is on his way gets where he is going.
TEST(Tween, ShakesWhateverElseMovesItsTarget) {
  TestScene scene;
  Transform& crate = AddObject("crate", {.at = {1, 2, 3}}).transform();
  for (int hit = 0; hit < 40; ++hit) {
    // Hits come every 5 frames but last 0.37 s, so several shakes overlap. Each may take back only
    // its own offset; putting the crate back to a remembered place would undo the steps made
    // meanwhile.
    TweenHandle shake = Tween(crate).Shake(0.3f).For(0.37f);
    Tween(crate).PunchTurn({0, 0, 15}).For(0.37f);
    for (int frame = 0; frame < 5; ++frame) {
      crate.SetLocalPosition(crate.LocalPosition() + Vec3(0, 0, 0.01f));
      scene.Frames();
    }
    // A shake stopped halfway must take its offset back as well.
    if (hit % 4 == 0) shake.Stop();
  }
  scene.Run(1);
  // 40 hits with 5 steps of 0.01 move z by 2, from 3 to 5.
  EXPECT_LT(Distance(crate.Position(), {1, 2, 5}), 1e-3f);
  EXPECT_LT(Angle(crate.Rotation(), kNoRotation), 0.5f);
}

TEST(Tween, FollowsAWayAtOneSpeed) {
  TestScene scene;
  Transform& transform = AddObject("thing").transform();
  // The points lie 4 and 6 apart, yet each half second covers 2.5, so speed is kept across the
  // whole way and not per stretch.
  Tween(transform).Along({{0, 0, 0}, {0, 0, 4}, {0, 0, 10}}, 0.1f).Ease(Ease::Linear).AtSpeed(5);
  for (const float place : {2.5f, 5.0f, 7.5f, 10.0f}) {
    scene.Run(0.5f);
    EXPECT_NEAR(transform.Position().z, place, 0.01f);
    EXPECT_LT(Angle(transform.Forward(), kForward), 0.1f);
  }
}

TEST(TweenAnimation, IsPlayedByOthers) {
  TestScene scene;
  auto& animation = AddObject("coin").With<TweenAnimation>([](TweenAnimation& made) {
    // Works on the transform it is handed, so a copy moves itself and not the one it was copied
    // from.
    made.m_motion = [](Transform& self) { return Tween(self).MoveLocalBy(kUp).Ease(Ease::Linear).For(1); };
  });
  auto& copy = Copy(animation);
  scene.Run(0.5f);
  animation.Pause();
  scene.Run(1);
  EXPECT_NEAR(animation.Position().y, 0.5f, 0.01f);
  EXPECT_FALSE(animation.Playing());
  animation.Play();
  scene.Run(1);
  EXPECT_NEAR(animation.Position().y, 1, 0.01f);
  // The copy was not paused with the first one and has long arrived.
  EXPECT_NEAR(copy.Position().y, 1, 0.01f);
  animation.Restart();
  scene.Run(0.5f);
  EXPECT_NEAR(animation.Position().y, 0.5f, 0.01f);
  // The first one is halfway through its motion here; the copy must begin at its own 7 and not at
  // the other's start.
  auto& late = Copy(animation, Vec3(0, 7, 0));
  late.Restart();
  EXPECT_EQ(late.Position().y, 7) << "it has a place of its own";
  animation.Rewind();
  EXPECT_EQ(animation.Position().y, 0);
}

TEST(Tween, EndsInItsOwnWay) {
  TestScene scene;
  auto& platform = Add<Platform>("platform");
  std::string& log = platform.m_log;
  // From(0) makes each start independent of where the one before left the platform.
  const auto start = [&] {
    return TweenHandle(Tween(platform.transform()).MoveTo({4, 0, 0}).From(0).For(1).OnDone([&] { log += "done "; }));
  };
  TweenHandle handle = start();
  scene.Run(0.5f);
  handle.Stop();
  EXPECT_FALSE(handle.Running());
  scene.Run(1);
  // Stopping leaves the target where it is, at 3 of 4 after half the time, and doesn't call
  // OnDone.
  EXPECT_NEAR(platform.Position().x, 3, 0.01f);
  EXPECT_EQ(log, "");

  handle = start();
  handle.Complete();
  // The second call finds nothing to complete, so done is written once.
  handle.Complete();
  EXPECT_EQ(platform.Position().x, 4);
  EXPECT_EQ(log, "done ");

  handle = start();
  StopTweens(platform);
  EXPECT_FALSE(handle.Running());
  Object& child = AddObject("child");
  child.SetParent(&platform.object());
  handle = Tween(child.transform()).MoveBy(kUp).For(1).Repeat(kEndless);
  handle.Pause();
  scene.Run(0.5f);
  EXPECT_EQ(child.Position().y, 0);
  handle.Resume();
  scene.Run(0.5f);
  EXPECT_GT(child.Position().y, 0);
  // Reaches the child's tween through the parent, where StopTweens above was for the platform
  // itself.
  StopTweensBelow(platform);
  EXPECT_FALSE(handle.Running());

  handle = start();
  platform.object().SetActive(false);
  scene.Run(1);
  EXPECT_EQ(log, "done done ") << "an inactive target still moves";
  handle = start();
  platform.object().Destroy();
  // Destroying the target doesn't end the handle on the spot; it is over after the following
  // frames.
  EXPECT_TRUE(handle.Running());
  scene.Run(2);
  EXPECT_FALSE(handle.Running());
}

TEST(Tween, ItsCompletionMayStartItAgain) {
  TestScene scene;
  auto& platform = Add<Platform>("platform");
  TweenHandle handle;
  int rounds = 0;
  std::function<void()> round = [&] {
    // By the time OnDone is called the handle must no longer count as running, or the next round
    // would not start. The fourth call only raises rounds to 4 and returns.
    if (handle.Running() || ++rounds > 3) return;
    handle = Tween(platform.transform()).MoveBy({1, 0, 0}).For(0.5f).OnDone(round);
  };
  round();
  scene.Run(1.5f);
  EXPECT_EQ(rounds, 4);
  // Three rounds of 0.5 s fit into 1.5 s exactly, so no time may be lost between one and the next.
  EXPECT_NEAR(platform.Position().x, 3, 1e-5f);
}

TEST(Tween, TheLaterOneWins) {
  TestScene scene;
  Transform& transform = AddObject("thing").transform();
  Tween(transform).MoveTo({5, 0, 0}).For(1);
  Tween(transform).MoveTo({0, 5, 0}).For(1);
  scene.Run(1);
  // Both write the whole position, so nothing of the first one's x remains.
  EXPECT_EQ(transform.Position(), Vec3(0, 5, 0));
}

TEST(Tween, HandsValuesToACallWhileItsOwnerLives) {
  TestScene scene;
  auto& owner = Add<Platform>("owner");
  std::vector<int> counted;
  float ring = -1;
  // 0.1 s are 6 frames, so the call gets 0 at the start and then one number more per frame.
  Tween(owner, 0, 6, [&](int number) { counted.push_back(number); }).Ease(Ease::Linear).For(0.1f);
  Tween(owner, 360, 0, [&](float angle) { ring = angle; }).Ease(Ease::Linear).For(1);
  EXPECT_EQ(ring, 360);
  scene.Run(0.5f);
  EXPECT_NEAR(ring, 180, 0.1f);
  EXPECT_EQ(counted, (std::vector{0, 1, 2, 3, 4, 5, 6}));
  owner.object().Destroy();
  scene.Run(1);
  // With the owner gone the calls stop, and ring keeps its last value.
  EXPECT_NEAR(ring, 180, 0.1f);
}

TEST(Tween, StandsStillWithTheGameUnlessInRealTime) {
  TestScene scene;
  Transform& game = AddObject("game").transform();
  Transform& dialog = AddObject("dialog").transform();
  Transform& stepped = AddObject("stepped").transform();
  PauseReason pause;
  pause.Hold();
  Tween(game).MoveTo({1, 0, 0}).For(0.5f);
  Tween(dialog).MoveTo({1, 0, 0}).For(0.5f).RealTime();
  // Moves in steps of 0.02 s, each 0.02 / 0.5 = 0.04 of the way. The 3 frames after the pause make
  // 0.05 s, which holds 2 whole steps.
  Tween(stepped).MoveTo({1, 0, 0}).Ease(Ease::Linear).For(0.5f).InSteps();
  scene.Run(1);
  EXPECT_EQ(game.Position().x, 0);
  EXPECT_EQ(dialog.Position().x, 1);
  pause.Release();
  scene.Frames(3);
  const float steps = stepped.Position().x / 0.04f;
  EXPECT_GT(steps, 1);
  EXPECT_NEAR(steps, std::round(steps), 1e-4f) << "whole steps of 0.02 s";
  scene.Run(0.5f);
  EXPECT_EQ(game.Position().x, 1);
  EXPECT_EQ(stepped.Position().x, 1);
}

TEST(Tween, IsAwaitedByRoutines) {
  TestScene scene;
  auto& platform = Add<Platform>("platform", {.at = {0, 6, 0}});
  platform.Start(platform.Crumble());
  // The shake is just ending, and the routine hears of it a frame or so later; hence the two extra
  // frames below.
  scene.Run(0.5f);
  EXPECT_EQ(platform.m_log, "");
  scene.Frames(2);
  EXPECT_EQ(platform.m_log, "shaken ");
  EXPECT_LT(Distance(platform.Position(), {0, 6, 0}), 0.1f);
  scene.Run(0.9f);
  EXPECT_EQ(platform.m_log, "shaken fallen call end");
  EXPECT_EQ(platform.Position(), kZero);
  platform.Start(platform.Crumble());
  scene.Run(0.1f);
  // The routine and its tween are left in the middle, and running on must not touch the destroyed
  // platform.
  platform.object().Destroy();  // while it waits
  scene.Run(1);
}

TEST(Sequence, RunsItsPartsInTurn) {
  TestScene scene;
  auto& owner = Add<Platform>("owner");
  Transform& t = owner.transform();
  std::string log;
  const auto note = [&log](const char* text) { return [&log, text] { log += text; }; };
  Sequence path(owner);
  path.Then(note("a"));
  // The move of 4 at a speed of 4 fills the first second; the scaling runs beside it and doesn't
  // lengthen it.
  path.Then(Tween(t).MoveTo({4, 0, 0}).From(0).Ease(Ease::Linear).AtSpeed(4)).With(Tween(t).ScaleTo(2).For(0.5f));
  // The time given to At counts from the start of the sequence, so this call comes at 0.5 s,
  // before the b at 1 s.
  path.Then(note("b")).At(0.5f, note("half "));
  // A round takes 0.5 s of waiting and 0.5 s of moving, so c is written at 2 s and at 3 s.
  path.Then(Sequence(owner).Wait(0.5f).Then(Tween(t).MoveBy({0, 2, 0}).For(0.5f)).Then(note("c")).Repeat(2));
  path.Then(Tween(t).MoveTo({0, 0, 9})).OnDone(note("done"));
  const TweenHandle handle = path;
  EXPECT_EQ(log, "") << "calls come with the frames, not while it is set up";
  scene.Run(0.4f);
  EXPECT_EQ(log, "a");
  scene.Run(0.2f);
  EXPECT_EQ(log, "ahalf ");
  EXPECT_EQ(t.LocalScale(), Vec3(2));
  EXPECT_NEAR(t.Position().x, 2.4f, 0.01f);
  scene.Run(0.9f);
  EXPECT_EQ(log, "ahalf b");
  EXPECT_EQ(t.Position(), Vec3(4, 0, 0));
  scene.Run(0.5f);
  EXPECT_EQ(log, "ahalf bc");
  scene.Run(0.5f);
  EXPECT_NEAR(t.Position().y, 0, 1e-3f) << "the second round begins where the first one began";
  scene.Run(0.6f);
  EXPECT_EQ(log, "ahalf bccdone");
  // The last move has no duration and is done at once, after the second c.
  EXPECT_EQ(t.Position(), Vec3(0, 0, 9));
  EXPECT_FALSE(handle.Running());
}

struct Rounds {
  Cycle mode;
  std::vector<float> heights;  // after 0.5, 1.5, 2.5... seconds
  std::string log;
};

TEST(Sequence, RepeatsAsAWhole) {
  // A round is two legs of 1 s. At 2.5 s Restart is back at 0.5, ThereAndBack comes down through
  // 1.5 and Onward has climbed to 2.5. The call at the end of a round is made at 2 s and 4 s, but
  // on the way back it stays silent, hence the single mark.
  const Rounds cases[] = {
      {Cycle::Restart, {0.5f, 1.5f, 0.5f, 1.5f, 0.5f}, "!!"},
      {Cycle::ThereAndBack, {0.5f, 1.5f, 1.5f, 0.5f, 0.5f}, "!"},
      {Cycle::Onward, {0.5f, 1.5f, 2.5f, 3.5f, 4.5f}, "!!"},
  };
  for (const Rounds& rounds : cases) {
    SCOPED_TRACE(static_cast<int>(rounds.mode));
    TestScene scene;
    auto& owner = Add<Platform>("owner");
    std::string log;
    const auto leg = [&] { return Tween(owner.transform()).MoveLocalBy(kUp); };
    TweenHandle handle = Sequence(owner)
                             .Then(leg().Ease(Ease::Linear).For(1))
                             .Then(leg().Ease(Ease::Linear).For(1))
                             .Then([&] { log += "!"; })
                             .Repeat(kEndless, rounds.mode);
    scene.Run(0.5f);
    for (const float height : rounds.heights) {
      EXPECT_NEAR(owner.Position().y, height, 0.01f);
      scene.Run(1);
    }
    EXPECT_EQ(log, rounds.log);
    // Even without an end a sequence can be completed, and then it is over.
    handle.Complete();
    EXPECT_FALSE(handle.Running());
  }
}

// Its first way is shorter than the others.
TEST(Sequence, APatrolMayBeginBetweenItsEnds) {
  TestScene scene;
  Transform& guard = AddObject("guard", {.at = {3, 0, 0}}).transform();
  // With a speed instead of a duration, each walk's time depends on where the guard stands when
  // its turn comes: the walk to 4 is 1 m in the first round and 8 m later.
  const auto walk = [&guard](float x) { return Tween(guard).MoveTo({x, 0, 0}).Ease(Ease::Linear).AtSpeed(4); };
  const TweenHandle patrol = Sequence(guard).Then(walk(4)).Then(walk(-4)).Repeat(3, Cycle::Onward);
  float furthest = 0;
  const auto walkFor = [&](float seconds) {
    for (float left = seconds; left > 0.01f; left -= Time::kFrame) {
      const float before = guard.Position().x;
      scene.Frames();
      // Keeps the longest move within one frame, so that a jump between walks or rounds shows up
      // even if the end is right.
      furthest = std::max(furthest, std::abs(guard.Position().x - before));
    }
  };
  walkFor(2.25f);
  EXPECT_NEAR(guard.Position().x, -4, 0.1f) << "1 m there, 8 back";
  walkFor(7.9f);
  EXPECT_TRUE(patrol.Running());
  walkFor(0.2f);
  EXPECT_FALSE(patrol.Running()) << "9 + 16 + 16 m at 4 m/s take 10.25 s";
  EXPECT_LT(furthest, 4 * Time::kFrame + 0.01f);
}

TEST(Sequence, GoesOnWithoutAPartWhoseTargetIsGone) {
  TestScene scene;
  auto& owner = Add<Platform>("owner");
  Object& other = AddObject("other");
  std::string log;
  // The first part is dropped when its turn comes because its target is gone, and its OnDone is
  // not called. The third part destroys the owner, so the last call is not made.
  Sequence(owner)
      .Then(Tween(other.transform()).MoveBy(kUp).AtSpeed(1).OnDone([&] { log += "never"; }))
      .Then(Tween(owner.transform()).MoveBy(kUp).For(0.5f))
      .Then([&] {
        log += "a";
        owner.object().Destroy();
      })
      .Then([&] { log += "never"; });
  other.Destroy();
  scene.Run(2);
  EXPECT_EQ(log, "a");
}

TEST(Object, StopsAllThatRunsOnItAndBelow) {
  TestScene scene;
  auto& owner = Add<Platform>("pooled");
  // While this stands, new objects are put below the owner; that is why other has to be taken out
  // again by hand.
  const Inside inside(owner);
  auto& child = Add<Platform>("child");
  for (Platform* one : {&owner, &child}) {
    one->Every(0.1f, &Platform::Note);
    one->Start(one->Crumble());
    Tween(one->transform()).MoveBy(kUp).For(1);
    Sequence(*one).Wait(0.2f).Then([one] { one->m_log += "s"; });
  }
  auto& other = Add<Platform>("other");
  other.object().SetParent(nullptr);
  other.After(0.3f, &Platform::Note);
  // Must end the repeated call, the routine, the tween and the sequence, on the owner and on its
  // child, but not what runs on other.
  owner.object().StopAll();
  scene.Run(3);
  EXPECT_EQ(owner.m_log + child.m_log, "");
  EXPECT_EQ(child.Position(), kZero);
  EXPECT_EQ(other.m_log, ".");
}

TEST(Delay, CallsOnceOrAgainAndAgain) {
  TestScene scene;
  auto& owner = Add<Platform>("owner");
  std::string& log = owner.m_log;
  owner.After(0.5f, &Platform::Note);
  owner.After(0.5f, [&] { log += "x"; });
  // 29 frames fall just short of 0.5 s; the 30th brings both calls, in the order they were asked
  // for.
  scene.Frames(29);
  EXPECT_EQ(log, "");
  scene.Frames(1);
  EXPECT_EQ(log, ".x");

  log.clear();
  owner.object().SetActive(false);
  // The last argument is the wait before the first call, so one comes in the next frame and then
  // one each 0.5 s, although the object is inactive.
  TweenHandle handle = owner.Every(0.5f, &Platform::Note, 0);
  scene.Frames(1);
  EXPECT_EQ(log, ".");
  scene.Run(1);
  EXPECT_EQ(log, "...");
  handle.Stop();

  owner.Every(0.1f, &Platform::Note);
  owner.After(0.1f, &Platform::Note);
  owner.After(0.1f, &Platform::Other);
  // Cancels the repeated and the single call of Note alike and leaves Other alone.
  owner.CancelCalls(&Platform::Note);
  scene.Run(0.5f);
  EXPECT_EQ(log, "...o");
  owner.After(0.1f, &Platform::Other);
  owner.CancelCalls();
  owner.After(0.1f, &Platform::Other);
  // The log belongs to the owner, so nothing reads it after this; the pending call must simply not
  // come.
  owner.object().Destroy();
  scene.Run(0.5f);
}

// Begun inside a frame, a call still waits for as long as it was asked to.
TEST(Delay, IsNeverEarly) {
  class Impatient : public Component {
   public:
    double m_waited = 0;

   protected:
    void Begin() override {
      After(0.5f, [this, since = Time::Now()] { m_waited = Time::Now() - since; });
    }
  };
  TestScene scene;
  auto& impatient = Add<Impatient>("impatient");
  scene.Run(1);
  EXPECT_NEAR(impatient.m_waited, 0.5, 1e-3);
}

TEST(Curve, GoesThroughItsPointsAndNotBeyond) {
  const Curve curve{{0, 0}, {0.4f, 1}, {1, 0.5f}};
  float highest = 0;
  // Goes beyond both ends, where the curve holds its first and last value. Between its points it
  // may not swing above the highest one, 1.
  for (float x = -0.5f; x < 1.5f; x += 0.01f) highest = std::max(highest, curve.At(x));
  EXPECT_LE(highest, 1.0001f);
  EXPECT_EQ(curve.At(-1), 0);
  EXPECT_NEAR(curve.At(0.4f), 1, 1e-6f);
  EXPECT_EQ(curve.At(2), 0.5f);
  const Gradient gradient{{0, {1, 0, 0, 1}}, {1, {0, 0, 1, 0}}};
  // All four parts are blended, the last one too: halfway from 1 to 0 is 0.5.
  EXPECT_EQ(gradient.At(0.5f), Vec4(0.5f, 0, 0.5f, 0.5f));
}

}  // namespace
