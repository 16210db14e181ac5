/*
 * Lets bots follow waypoints and checks where they go, wait, stop and jump. In most tests Legs
 * ticks the follow state by hand and turns the input it writes into steps of 4 m/s, so distances
 * follow from the time run. Course links two waypoints, sets the first as the current one and
 * enters the state; a test that changes what is read on entering must enter it again. The bot
 * setup is tried on a whole character instead, and the choice of random indices by itself.
 */
#include "Actor.h"
#include "TestWaypoint.h"
#include "characters/bots/BotBrainSetup.h"
#include "engine/physics/BoxCollider.h"

namespace {

// Stands in for the machine and the movement state of a bot: runs the state and goes where it steers.
class Legs : public Component {
 public:
  BotFollowWaypointsState* m_state;
  int m_jumps = 0;

 protected:
  // Gives the state the brain and the blackboard it would otherwise get from its machine. Both
  // point at the same input holder, which Frame reads after the tick.
  void Wake() override {
    auto& brain = With<PlinthBrain>();
    auto& motor = With<CharacterMotor>();
    m_state = &With<BotFollowWaypointsState>();
    m_state->m_brain = brain;
    m_state->m_blackboard = std::make_shared<PlinthStateBlackboard>(
        PlinthStateBlackboard{.InputHolder = brain.m_inputHolder, .Motor = motor});
  }
  void Frame() override {
    // The tick comes first, so the step below uses what the state has steered in this frame.
    m_state->OnTick(Time::Delta());
    const PlinthInputHolder& input = *m_state->m_brain->m_inputHolder;
    // Adds one for each frame in which jump is pressed, so a press that was held on would count
    // more than once.
    m_jumps += input.JumpPressed;
    auto& motor = Get<CharacterMotor>();
    motor.SetPosition(motor.Position() + input.Move * 4.0f * Time::Delta());
  }
};

struct Course : TestScene {
  WaypointNode& first = AddWaypoint({0, 0, 4});
  WaypointNode& second = AddWaypoint({6, 0, 4});
  Legs& legs = Add<Legs>("bot");
  // Bound while Course is being built: Wake must have set m_state by then, and legs has to be
  // declared above.
  BotFollowWaypointsState& state = *legs.m_state;
  Course() {
    Add<BoxCollider>("ground", {.at = {0, -0.5f, 0}, .scale = {40, 1, 40}});
    first.AddNextWaypoint(second);
    // The same neighbour a second time is dropped, which the size of 1 confirms.
    first.AddNextWaypoint(second);
    EXPECT_EQ(first.m_nextWaypoints.size(), 1u);
    state.m_currentWaypoint = first;
    state.OnEnter();
  }
  Vec3 Bot() { return legs.Position(); }
  bool Stands() { return state.m_brain->m_inputHolder->Move == kZero; }
};

TEST(Waypoints, AreFollowedToTheEnd) {
  Course course;
  course.first.m_overrideWait = 1;
  course.first.m_overrideMargins = 0.5f;
  // Enters again with the overrides in place. The bot stops at 4 - 0.5 = 3.5 m after 0.875 s and
  // waits until 1.875 s, so it still stands at 1.75 s and walks at 2.25 s. The next waypoint is
  // already the current one while it waits.
  course.state.OnEnter();
  course.Run(0.95f);  // 3.5 m
  EXPECT_EQ(course.state.m_currentWaypoint, &course.second);
  EXPECT_TRUE(course.Stands());
  course.Run(0.8f);
  EXPECT_NEAR(course.Bot().z, 3.5f, 0.1f);
  EXPECT_TRUE(course.Stands());
  course.Run(0.5f);
  EXPECT_FALSE(course.Stands());
  EXPECT_FALSE(course.state.Finished);
  course.Run(2);
  EXPECT_TRUE(course.state.Finished);
  EXPECT_FALSE(course.state.m_currentWaypoint);
  EXPECT_TRUE(course.Stands());
  EXPECT_NEAR(course.Bot().x, 5, 0.2f);  // the bot's own margin is 1
}

TEST(Waypoints, HoldBackWhoIsOnTheWay) {
  Course course;
  course.Run(0.5f);
  course.first.SetCanMove(false);
  course.Run(2);
  // Half a second at 4 m/s makes 2 m, and there it stays while the waypoint is closed.
  EXPECT_NEAR(course.Bot().z, 2, 0.2f);
  course.first.SetCanMove(true);
  course.Run(0.5f);
  EXPECT_TRUE(course.state.m_currentWaypoint == &course.second);
  course.second.object().Destroy();
  course.Run(1);
  EXPECT_TRUE(course.Stands());
}

TEST(Waypoints, ThatCloseLetAJumpEnd) {
  Course course;
  course.Run(0.2f);
  auto& motor = course.legs.Get<CharacterMotor>();
  // In the air, 3 m above the floor. The frames after it let the motor notice before the waypoint
  // closes.
  motor.SetPosition({0, 3, 1});
  course.Frames(3);
  course.first.SetCanMove(false);
  course.Run(0.2f);
  EXPECT_FALSE(course.Stands()) << "it would fall where the jump was to cross";
  motor.SetPosition({0, 0, 2});
  course.Frames(4);
  EXPECT_TRUE(course.Stands());
}

TEST(Waypoints, ThatAreMissingAreNotGoneTo) {
  Course course;
  course.second.object().Destroy();
  course.ExpectErrors(1);
  course.first.m_overrideWait = 5;
  course.Run(2);
  // The first waypoint is reached after 0.75 s, but its neighbour is gone, so it stays the current
  // one and the bot stands there.
  EXPECT_EQ(course.state.m_currentWaypoint, &course.first);
  EXPECT_TRUE(course.Stands());
}

TEST(Waypoints, FollowersJumpOverWhatKills) {
  Course course;
  auto& relay = Add<TriggerRelay>("ahead");
  course.state.OnExit();
  // Exchanged between leaving and entering, so that the state is entered with the relay as its
  // trigger.
  course.state.m_triggerBox = relay;
  course.state.OnEnter();
  auto& met = Add<BoxCollider>("met");
  relay.OnEntered(met);
  course.Frames(2);
  EXPECT_EQ(course.legs.m_jumps, 0);
  for (const char* tag : {"deadly", "hurdle"}) {
    met.object().SetTag(Tag(tag));
    relay.OnEntered(met);
  }
  course.Frames(3);
  // An untagged thing gives no jump, and two tagged ones met at the same moment give one, not two.
  EXPECT_EQ(course.legs.m_jumps, 1);
}

TEST(BotBrainSetup, LoitersOnAfterADeathAtTheEndOfItsWay) {
  Actor<> bot([](Object& object) {
    auto& setup = object.With<BotBrainSetupWithDeath>();
    setup.StateController = object.With<BotBrain>();
    setup.m_followWps = object.With<BotFollowWaypointsState>();
    setup.m_wanderAround = object.With<BotWaitState>();
    setup.m_doNothing = object.With<BotIdleState>();
    setup.m_deathToggler = object.Get<KillableFlag>();
    setup.StateController->m_currentState = setup.m_followWps;
    setup.m_followWps->m_currentWaypoint = AddWaypoint({0, 0, 2});
  });
  AddSolid({0, -0.5f, 0}, {40, 1, 40});
  bot.Run(2);
  const auto& setup = bot.object.Get<BotBrainSetupWithDeath>();
  // The way has a single waypoint, so within 2 s the bot is through with it and has gone over to
  // m_wanderAround. Death and revival then have to lead back to moving about.
  ASSERT_EQ(setup.StateController->m_currentState, setup.m_wanderAround);
  for (const bool dead : {true, false}) {
    setup.m_deathToggler->IsDead = dead;
    bot.Run(0.5f);
  }
  Vec3 last = bot.At();
  float way = 0;
  for (int i = 0; i < 300; ++i) {
    bot.Frames();
    // exchange hands out the old place and stores the new one, so the length of each step is
    // summed. Walking to and fro counts, which the distance between start and end would miss.
    way += Distance(std::exchange(last, bot.At()), bot.At());
  }
  EXPECT_GT(way, 4);
}

TEST(Waypoints, DistinctIndicesNeverLeaveTheirRange) {
  TestScene scene;
  scene.ExpectErrors(1);
  for (const int count : {2, 3, 5}) {
    std::vector<int> indices = WaypointUtil::RandomDistinctIndices(count, 3);
    std::ranges::sort(indices);
    // Asked for 5 out of 3, it gives min(5, 3) = 3. Sorting before this puts equal indices side by
    // side, where adjacent_find sees them.
    EXPECT_EQ(indices.size(), static_cast<std::size_t>(std::min(count, 3)));
    EXPECT_EQ(std::ranges::adjacent_find(indices), indices.end());
    EXPECT_TRUE(std::ranges::all_of(indices, [](int index) { return index >= 0 && index < 3; }));
  }
}

}  // namespace
