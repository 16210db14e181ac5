/*
 * Checks coroutines that belong to a component: what they can wait for, what ends them and how
 * they stand still with the game. Start runs a routine up to its first wait at once, and from
 * there the frames of the scene carry it on. Worker's routines add a letter to m_log at each step,
 * so the log shows how far they have come.
 */
#include "TestScene.h"

namespace {

class Worker : public Component {
 public:
  std::string m_log;

  Routine Work() {
    m_log += "a";
    co_await Seconds(0.5f);
    m_log += "b";
    co_await Inner();
    m_log += "d";
    co_await Until([this] { return m_go; });
    m_log += "e";
  }
  Routine Inner() {
    co_await Frames(2);
    m_log += "c";
  }
  Routine StopsItself() {
    m_log += "x";
    // Ends the routine that is running right now, which still goes on to its next wait: y is
    // written, what follows the wait is not.
    StopRoutines();
    m_log += "y";
    co_await NextFrame();
    m_log += "never";
  }
  Routine Follows(RoutineHandle other) {
    co_await other;
    m_log += "!";
  }
  Routine Short() {
    m_log += "s";
    co_return;
  }
  bool m_go = false;
};

TEST(Routine, WaitsForTimeFramesConditionsAndOthers) {
  TestScene scene;
  auto& worker = Add<Worker>("worker");
  const RoutineHandle work = worker.Start(worker.Work());
  worker.Start(worker.Follows(work));
  EXPECT_EQ(worker.m_log, "a");
  // Half a second is 30 frames of a sixtieth. After b, Inner waits two more frames, and Work goes
  // on in the same frame in which Inner ends, so c and d come together.
  scene.Frames(29);
  EXPECT_EQ(worker.m_log, "a");
  scene.Frames(1);
  EXPECT_EQ(worker.m_log, "ab");
  scene.Frames(1);
  EXPECT_EQ(worker.m_log, "ab");
  scene.Frames(1);
  EXPECT_EQ(worker.m_log, "abcd");
  scene.Frames(5);
  worker.m_go = true;
  EXPECT_TRUE(work.Running());
  scene.Frames(2);
  EXPECT_EQ(worker.m_log, "abcde!");
  EXPECT_FALSE(work.Running());
}

TEST(Routine, EndsWithItsOwner) {
  TestScene scene;
  auto& worker = Add<Worker>("worker");
  // Short ends inside Start, so its handle is done from the beginning.
  EXPECT_FALSE(worker.Start(worker.Short()).Running());
  RoutineHandle work = worker.Start(worker.StopsItself());
  EXPECT_FALSE(work.Running());
  EXPECT_EQ(worker.m_log, "sxy");

  work = worker.Start(worker.Work());
  // Switching off the component leaves its routines running; switching off the object ends them,
  // and they don't come back with it.
  worker.Enable(false);
  EXPECT_TRUE(work.Running());
  worker.object().SetActive(false);
  EXPECT_FALSE(work.Running());
  EXPECT_FALSE(worker.Start(worker.Work()).Running());
  worker.object().SetActive(true);
  worker.m_log.clear();
  scene.Run(1);
  EXPECT_EQ(worker.m_log, "");

  work = worker.Start(worker.Work());
  worker.object().Destroy();
  EXPECT_FALSE(work.Running());
  scene.Frames();
}

TEST(Routine, StandsStillWithTheGame) {
  TestScene scene;
  auto& worker = Add<Worker>("worker");
  worker.Start(worker.Work());
  PauseReason dialog, advertisement;
  dialog.Hold();
  advertisement.Hold();
  scene.Run(1);
  // The game stands still until the last reason is released.
  dialog.Release();
  scene.Run(1);
  EXPECT_EQ(worker.m_log, "a");
  advertisement.Release();
  scene.Run(0.5f);
  EXPECT_EQ(worker.m_log, "ab");
}

TEST(Routine, MayEndThroughItsOwnCondition) {
  TestScene scene;
  scene.ExpectErrors(1);
  auto& worker = Add<Worker>("worker");
  // A coroutine made from a lambda reaches its captures through the lambda object, so waitFor must
  // outlive its routines. The condition is a parameter and is kept in the coroutine itself.
  const auto waitFor = [&worker](std::function<bool()> condition) -> Routine {
    co_await Until(std::move(condition));
    worker.m_log += "never";
  };
  const RoutineHandle stopped = worker.Start(waitFor([&worker] {
    worker.StopRoutines();
    return true;
  }));
  scene.Frames();
  EXPECT_FALSE(stopped.Running());
  const RoutineHandle failing = worker.Start(waitFor([]() -> bool { throw std::runtime_error("no idea"); }));
  scene.Frames();
  EXPECT_FALSE(failing.Running());
  EXPECT_EQ(worker.m_log, "");
}

TEST(Routine, MayRestartItself) {
  class Pulse : public Component {
   public:
    int m_beats = 0;
    RoutineHandle m_beat;
    Routine Beat() {
      ++m_beats;
      co_await NextFrame();
      // Stops the very routine that runs this line; it still starts its successor, then ends at
      // the next wait, so m_beats is never set to -1000. One beat at the start and one in each of
      // 6 frames make 7.
      m_beat.Stop();
      m_beat = Start(Beat());
      co_await NextFrame();
      m_beats = -1000;
    }
  };
  TestScene scene;
  auto& pulse = Add<Pulse>("pulse");
  pulse.m_beat = pulse.Start(pulse.Beat());
  scene.Frames(6);
  EXPECT_EQ(pulse.m_beats, 7);
  EXPECT_TRUE(pulse.m_beat.Running());
}

}  // namespace
