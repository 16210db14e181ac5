/*
 * Puts characters into small scenes and checks which movement state they end up in and how they
 * move there: walking, climbing, flying, dead. A bare state machine comes first, with states that
 * write a diary; then the switching between real states, then climbing and flying in detail. Tests
 * steer by the actor's input and by flags such as IsDead or canFly, and run frames before they
 * look, as a change of state takes place during a frame. Most add solid ground whose top is at y
 * 0, so heights can be read directly.
 */
#include "Actor.h"
#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/moving/CarpetMovement.h"
#include "characters/moving/FlyingCarpetMovement.h"
#include "characters/moving/JetpackFuel.h"
#include "characters/player/PlayerDeathStateSetup.h"
#include "characters/player/PlinthPlayerStateSetup.h"
#include "engine/time/Tween.h"

namespace {

// --- The machine ---

struct Mood : Component, IPlinthState {
  // Shared by all moods of a test, so that it keeps the order of calls across states: "+" for
  // entering, "." for a tick, "-" for leaving. It has to be set before the first of these calls.
  std::string* m_diary = nullptr;
  void OnEnter() override { *m_diary += "+" + object().Name(); }
  void OnTick(float) override { *m_diary += "."; }
  void OnExit() override { *m_diary += "-" + object().Name(); }
};

struct Moods : PlinthStateMachine<Mood> {
  using PlinthStateMachine::EnterFirst;
  // One turn: either a transition or a tick, never both.
  void Advance() {
    if (!TakeTransition()) m_currentState->OnTick(0);
  }
};

TEST(StateMachine, TakesTheFirstWayThatIsOpen) {
  TestScene scene;
  std::string diary;
  const auto addMood = [&diary](const char* name) -> Mood& {
    Mood& mood = Add<Mood>(name);
    mood.m_diary = &diary;
    return mood;
  };
  Mood &calm = addMood("calm"), &glad = addMood("glad"), &cross = addMood("cross"), &odd = addMood("odd");
  auto& moods = Add<Moods>("moods");
  int asked = 0;
  bool open = false;
  moods.AddTransition(calm, glad, [&] { return open; });
  // The count is above 0 as soon as it is raised, so the answer depends on open alone, and asked
  // tells how often the machine came this far down its list.
  moods.AddTransition(calm, cross, [&] { return ++asked > 0 && open; });
  moods.m_currentState = calm;
  moods.EnterFirst();
  // No way is open yet: both conditions are asked, which makes asked 1, and calm ticks once.
  moods.Advance();
  open = true;
  moods.Advance();  // a way that is taken uses up the turn
  EXPECT_EQ(diary, "+calm.-calm+glad");
  EXPECT_EQ(asked, 1) << "who comes later isn't asked once a way was taken";

  diary.clear();
  moods.ChangeState(glad);  // where it is already
  scene.ExpectErrors(1);
  moods.ChangeState(odd);  // which it doesn't know
  EXPECT_EQ(diary, "");
  // It became known as the target of a transition; odd was never named in one.
  moods.ChangeState(cross);  // known, though no way leads on from there
  EXPECT_EQ(diary, "-glad+cross");
}

// --- The tables ---

TEST(PlayerStateSwitcher, FollowsTheFlagAndTheCarpet) {
  Actor<> actor([](Object& object) { object.With<FlyingCarpetMovement>(); });
  auto& carpet = actor.object.Get<FlyingCarpetMovement>();
  const Ref flag = actor.object.Get<KillableFlag>();
  AddSolid({0, -0.5f, 0}, {100, 1, 100});
  // Gives the switcher two frames before it looks, so each check also moves the scene on.
  const auto becomes = [&](const PlinthMovementState& state) {
    actor.Frames(2);
    return actor.Is(state);
  };
  EXPECT_TRUE(becomes(actor.walking));
  actor.input.FlyHeld = true;
  EXPECT_TRUE(becomes(actor.walking)) << "the gear isn't worn";
  carpet.canFly = true;
  EXPECT_TRUE(becomes(carpet));
  flag->IsDead = true;
  EXPECT_TRUE(becomes(carpet)) << "one only dies on foot";
  actor.input.FlyHeld = false;
  // Leaving the carpet and dying are two changes, one after the other, so this gets more frames
  // than the other checks.
  actor.Frames(2);
  EXPECT_TRUE(becomes(actor.object.Get<DeathState>()));
  // The dead are neither moved nor in anyone's way, and both motor and capsule have to be back
  // once the flag is cleared.
  EXPECT_FALSE(actor.motor.Running());
  EXPECT_FALSE(actor.motor.Capsule().Running());
  flag->IsDead = false;
  EXPECT_TRUE(becomes(actor.walking));
  EXPECT_TRUE(actor.motor.Running());
  EXPECT_TRUE(actor.motor.Capsule().Running());
}

TEST(PlayerStateSwitcher, TakesOffWithTheJetpackWhenNothingElseIsDue) {
  Actor<> actor([](Object& object) { object.With<JetpackState>(); });
  auto& jetpack = actor.object.Get<JetpackState>();
  const Ref flag = actor.object.Get<KillableFlag>();
  AddSolid({0, -0.5f, 0}, {100, 1, 100});
  auto& truss = AddSolid({0, 5, 1.2f}, {4, 10, 1});
  truss.object().SetLayer(kTrussLayer);
  const auto becomes = [&](const PlinthMovementState& state) {
    actor.Frames(2);
    return actor.Is(state);
  };
  actor.Frames(2);
  // Both become due at once, which shows that death goes before the jetpack.
  flag->IsDead = jetpack.canJetpack = true;
  EXPECT_TRUE(becomes(actor.object.Get<DeadMovementState>())) << "the dead don't fly";
  flag->IsDead = false;
  EXPECT_TRUE(becomes(jetpack));
  flag->IsDead = true;
  EXPECT_TRUE(becomes(jetpack)) << "one only dies on foot";
  jetpack.canJetpack = false;
  actor.Frames(2);
  EXPECT_TRUE(becomes(actor.object.Get<DeadMovementState>()));
  flag->IsDead = false;
  actor.Run(0.3f);

  // The truss begins 0.7 m ahead, so a short walk is enough.
  actor.input.Move = kForward;  // into the truss
  ASSERT_TRUE(actor.RunUntil([&] { return actor.Is(actor.climbing); }));
  jetpack.canJetpack = true;
  EXPECT_TRUE(becomes(actor.climbing)) << "both hands are on the truss";
}

TEST(PlayerDeathStateSetup, DiesWhileItClimbs) {
  Actor<PlayerDeathStateSetup> actor;
  actor.Frames();
  // Put into climbing by hand, with no truss near. The single frame that follows has to lead to
  // death, not back to walking.
  actor.controller.ChangeState(actor.climbing);
  actor.object.Get<KillableFlag>().IsDead = true;
  actor.Frames();
  EXPECT_TRUE(actor.Is(actor.object.Get<DeathState>()));
  actor.object.Get<KillableFlag>().IsDead = false;
  actor.Frames();
  EXPECT_TRUE(actor.Is(actor.walking));
}

TEST(PlinthPlayerStateSetup, DiesOfWhatIsDeadlyAndComesBack) {
  Actor<PlinthPlayerStateSetup> actor;
  AddSolid({0, -0.5f, 0}, {100, 1, 100});
  Object& thorns = AddSolid({0, 1, 2}, {4, 2, 1}).object();
  thorns.SetTag(kKillingTags.front());
  auto& death = actor.object.Get<DeathState>();
  int deaths = 0;
  actor.object.Get<PlinthPlayerStateSetup>().OnDeathAction.Add([&] { ++deaths; });
  actor.input.Move = kForward;
  ASSERT_TRUE(actor.RunUntil([&] { return actor.Is(death); }));
  // Has to be gone before he is back: he still pushes forward and would die a second time, and
  // deaths would be 2.
  thorns.Destroy();
  // Death lasts 2 s: still dead shortly before, walking again at 2.1 s.
  actor.Run(1.9f);
  EXPECT_TRUE(actor.Is(death));
  actor.Run(0.2f);
  EXPECT_TRUE(actor.Is(actor.walking));
  EXPECT_EQ(deaths, 1);
}

// Whatever is solid and deadly kills, also who doesn't run into it.
TEST(DeathEvent, SolidThingsKillWhoeverTheyTouch) {
  // A deadly floor to walk onto, a bar that comes to him, and a floor without the tag to show that
  // it's the tag that kills.
  enum What { Floor, Bar, Harmless };
  for (const What what : {Floor, Bar, Harmless})
    for (const bool flies : {false, true}) {
      Actor<> actor([](Object& object) {
        object.With<CheckpointProgress>();
        object.With<Parkour_DeathEvent>();
        object.With<FlyingCarpetMovement>();
      });
      SCOPED_TRACE(fmt::format("{} {}", static_cast<int>(what), flies));
      auto& carpet = actor.object.Get<FlyingCarpetMovement>();
      // Whoever flies has to live through all three, since one only dies on foot.
      carpet.canFly = actor.input.FlyHeld = flies;
      AddSolid({0, -0.5f, 0}, {10, 1, 10});
      // The ground ends at z 5 and the other floor begins there at the same height, so he walks
      // onto it without a step. The bar starts 3 m to the side, about 1 m up.
      Object& thing =
          what == Bar ? AddSolid({3, 1, 0}, {1, 0.5f, 8}).object() : AddSolid({0, -0.5f, 10}, {10, 1, 10}).object();
      if (what != Harmless) thing.SetTag(kKillingTags.front());
      actor.Run(0.3f);
      EXPECT_FALSE(actor.object.Get<KillableFlag>().IsDead);
      if (what == Bar)
        Tween(thing.transform()).MoveTo({-3, 1, 0}).For(1);
      else
        actor.input.Move = kForward * (flies ? 0.3f : 1);
      actor.Run(1.5f);
      EXPECT_EQ(actor.object.Get<KillableFlag>().IsDead, what != Harmless && !flies);
    }
}

TEST(Characters, CopiesLiveOnTheirOwn) {
  Actor<PlinthPlayerStateSetup> actor;
  AddSolid({0, -0.5f, 0}, {100, 1, 100});
  actor.Run(0.2f);
  Object& twin = Copy(actor.object, {10, 0, 0});
  // Only the copy gets input and dies. If they shared an input holder or a flag, the first one
  // would walk off or die as well.
  twin.Get<PlinthBrain>().m_inputHolder->Move = kForward;
  twin.Get<PlinthPlayerStateSetup>().MarkDead();
  actor.Frames(2);
  EXPECT_TRUE(actor.Is(actor.walking));
  EXPECT_EQ(twin.Get<PlinthStateController>().m_currentState, twin.Find<DeathState>());
  // Longer than the 2 s of death, so the twin has come back and walked on by its own input, which
  // was never reset.
  actor.Run(3);
  EXPECT_GT(twin.Position().z, 2);
  EXPECT_LT(Length(actor.At()), 0.01f);
}

// --- Climbing ---

struct Climb : Actor<PlinthPlayerStateSetup> {
  // A truss with its front at z 1.75 before a solid block, both 5 m high. The actor starts with
  // forward held, so that it walks up and takes hold by itself.
  explicit Climb(float yaw = 0) {
    AddSolid({0, -0.5f, 0}, {100, 1, 100});
    AddSolid({0, 2.5f, 3}, {4, 5, 3}, {0, yaw, 0}).SetCentre({0, 0, 0.2f});
    truss = AddSolid({0, 2.5f, 2}, {1, 5, 0.5f});
    truss->object().SetLayer(kTrussLayer);
    input.Move = kForward;
  }
  bool Climbs() const { return Is(climbing); }

  Ref<BoxCollider> truss;
};

TEST(Climbing, LeadsOverTheTop) {
  Climb actor;
  ASSERT_TRUE(actor.RunUntil([&] { return actor.Climbs(); }));
  actor.Run(0.5f);
  EXPECT_NEAR(actor.Velocity().y, actor.climbing.m_climbSpeed, 0.01f);
  ASSERT_TRUE(actor.RunUntil([&] { return !actor.Climbs(); }));
  // The top of the truss is at 5, and he leaves it with his feet there, not by a leap above it.
  EXPECT_NEAR(actor.At().y, 5, 0.05f);
  actor.Run(0.2f);
  EXPECT_TRUE(actor.motor.StableOnGround());
  EXPECT_GT(actor.At().z, 2);
}

TEST(Climbing, EndsAtTheFootAndByAJump) {
  Climb actor;
  ASSERT_TRUE(actor.RunUntil([&] { return actor.At().y > 2; }));
  actor.input.Move = kRight;
  // Lets the upward speed die down first, so that the height is compared only between two moments
  // of moving sideways.
  actor.Run(0.5f);
  const float height = actor.At().y;
  actor.Run(0.5f);
  EXPECT_NEAR(actor.At().y, height, 0.01f) << "sideways is neither up nor down";
  actor.input.Move = -kForward;
  ASSERT_TRUE(actor.RunUntil([&] { return !actor.Climbs(); }));
  EXPECT_NEAR(actor.At().y, 0, 0.05f);

  actor.input.Move = kForward;
  ASSERT_TRUE(actor.RunUntil([&] { return actor.At().y > 2; }));
  // With no other input the speed can only come from the jump. The truss lies towards +z, so a
  // negative z is away from it.
  actor.input.Move = kZero;
  actor.input.JumpPressed = true;
  actor.Frames(2);
  EXPECT_FALSE(actor.Climbs());
  EXPECT_LT(actor.Velocity().z, -1.5f);
}

TEST(Climbing, NeedsABoxStraightAhead) {
  for (const auto& [sideways, climbs] : {std::pair{0.3f, true}, {0.9f, false}}) {  // 17 and 42 degrees off
    Climb actor;
    // Starts as far aside as he drifts within a metre: from {-0.3, 0.7} he is at x 0 when z is
    // 1.7, right before the truss. So only the angle differs, not the place he reaches.
    actor.motor.SetPosition({-sideways, 0, 0.7f});
    actor.input.Move = Normalized(kForward + kRight * sideways);
    actor.Run(0.4f);
    EXPECT_EQ(actor.Climbs(), climbs);
  }
  Climb actor;
  // Same object and layer, but a capsule instead of the box, so it's the shape that is refused.
  actor.truss->object().With<CapsuleCollider>();
  actor.truss->Remove();
  actor.Run(1);
  EXPECT_FALSE(actor.Climbs());
}

TEST(Climbing, TakesHoldAtAnySpeed) {
  for (const float speed : {6.0f, 15.0f, 30.0f}) {
    Climb actor;
    // At 30 he covers five times as much between two frames as at 6, and must still not miss the
    // moment to take hold.
    actor.walking.MaxStableMoveSpeed = speed;
    actor.motor.SetPosition({-0.25f, 0, 0.4f});
    actor.input.Move = Normalized(Vec3(0.25f, 0, 1));
    EXPECT_TRUE(actor.RunUntil([&] { return actor.At().y > 4; })) << speed;
  }
}

TEST(Climbing, HoldsAPieceBetweenHeadAndFeet) {
  Climb actor;
  actor.truss->object().Destroy();
  // Reaches only from y 0.5 to 1.2, so neither the feet nor the head are level with it.
  AddSolid({0, 0.85f, 2}, {1, 0.7f, 0.5f}).object().SetLayer(kTrussLayer);
  int changes = 0;
  bool climbed = false;
  for (int i = 0; i < 60; ++i) {
    actor.Frames();
    // Counts each change between climbing and not climbing: exchange gives the last frame's answer
    // and keeps the new one. Taking hold and letting go make 2; flickering between the states
    // would make far more.
    changes += std::exchange(climbed, actor.Climbs()) != actor.Climbs();
  }
  EXPECT_LE(changes, 2);
}

TEST(Climbing, EndsWithTheTruss) {
  Climb actor;
  ASSERT_TRUE(actor.RunUntil([&] { return actor.At().y > 2; }));
  actor.truss->object().Destroy();
  actor.input.Move = kZero;
  actor.Run(1);
  EXPECT_TRUE(actor.Is(actor.walking));
  EXPECT_NEAR(actor.At().y, 0, 0.05f);
}

TEST(Climbing, IsOverForWhoComesBackFromTheDead) {
  Climb actor;
  AddSolid({30, 9.5f, 0}, {6, 1, 6});
  ASSERT_TRUE(actor.RunUntil([&] { return actor.At().y > 2; }));
  // Moved away in the middle of a climb, as a return to a checkpoint would do, onto a platform
  // whose top is at y 10.
  actor.motor.SetPosition({30, 10, 0});
  actor.input.Move = kZero;
  actor.Run(1);
  EXPECT_TRUE(actor.Is(actor.walking));
  EXPECT_NEAR(actor.At().y, 10, 0.05f);
}

// --- Flying ---

TEST(FlyingCarpet, RisesStraightUpAndBrakes) {
  Actor<> actor([](Object& object) { object.With<FlyingCarpetMovement>(); });
  AddSolid({0, -0.5f, 0}, {100, 1, 100});
  auto& carpet = actor.object.Get<FlyingCarpetMovement>();
  int started = 0;
  carpet.onStarted.Add([&] { ++started; });
  actor.Run(0.2f);
  carpet.canFly = actor.input.FlyHeld = true;
  carpet.HoldUp(true);
  carpet.HoldDown(true);  // up wins
  actor.Run(3);
  // It rises 5 m a second, so 3 s make 15 m. The fly height is 8 all the same, so it isn't the
  // distance to the ground.
  EXPECT_NEAR(actor.At().y, 15, 0.5f);
  EXPECT_EQ(carpet.currentFlyHeight, 8);
  EXPECT_LT(Length(Flat(actor.At())), 0.01f);
  EXPECT_EQ(started, 1);

  actor.input.Move = kForward;
  actor.Run(1);
  EXPECT_NEAR(actor.Velocity().z, 20, 0.1f);
  actor.input.Move = kZero;
  actor.Run(0.1f);
  // From 20 to below 2.5 within 0.1 s, while the climb goes on at 5 because up is still held.
  EXPECT_LT(actor.Velocity().z, 2.5f);
  EXPECT_EQ(actor.Velocity().y, 5);

  actor.input.FlyHeld = false;
  ASSERT_TRUE(actor.RunUntil([&] { return actor.motor.StableOnGround(); }));
  EXPECT_EQ(carpet.currentFlyHeight, 0);
}

// Flies for as long as the fuel lasts, and takes off again once there is enough.
TEST(Jetpack, FliesUntilItsFuelIsUsedUp) {
  Actor<> actor([](Object& object) {
    object.With<JetpackState>();
    object.With<JetpackFuel>();
  });
  AddSolid({0, -0.5f, 0}, {100, 1, 100});
  auto& jetpack = actor.object.Get<JetpackState>();
  auto& fuel = actor.object.Get<JetpackFuel>();
  actor.Run(0.3f);
  EXPECT_TRUE(actor.Is(actor.walking)) << "nobody flies before the bar is shown";
  // Set before the fuel is enabled, so the whole flight uses these rates.
  fuel.consumeRate = 2;
  fuel.rechargeRate = 0.25f;
  fuel.Enable();
  actor.Frames(2);
  jetpack.HoldUp(true);
  jetpack.HoldDown(true);  // up wins
  float seconds = 0;
  // Bounded to 10 s, so that a jetpack that never runs dry fails the test instead of hanging it.
  for (; actor.Is(jetpack) && seconds < 10; seconds += Time::kFrame) actor.Frames();
  EXPECT_NEAR(seconds, 3.75f, 0.1f);
  // It rises 5 m a second, as the carpet does: 18.75 m in 3.75 s.
  EXPECT_NEAR(actor.At().y, 5 * 3.75f, 0.5f);
  const float left = fuel.currentFuel;
  actor.Run(0.5f);
  EXPECT_EQ(fuel.currentFuel, left) << "it is still in the air";
  ASSERT_TRUE(actor.RunUntil([&] { return actor.motor.StableOnGround(); }));
  // Up is still held, so it needs no new press, just fuel that was refilled on the ground.
  EXPECT_TRUE(actor.RunUntil([&] { return actor.Is(jetpack); }));
}

TEST(Carpet, DivesWhereTheCameraLooks) {
  Actor<> actor(
      [](Object& object) { object.Get<PlinthStateController>().m_currentState = object.With<CarpetMovement>(); });
  const Quat look = Euler(30, 90, 0);
  actor.input.LookForward = look * kForward;
  actor.input.LookUp = look * kUp;
  actor.input.Move = kForward;
  actor.Run(2);
  // The full speed of 30 goes along the look, here about 26 m a second level and 15 down.
  EXPECT_LT(Distance(actor.Velocity(), look * kForward * 30.0f), 0.01f);
  // The body takes over only the 90 degrees of turning, not the 30 of looking down: the motor
  // stays upright.
  EXPECT_NEAR(actor.object.transform().EulerAngles().y, 90, 1);
  EXPECT_NEAR(actor.motor.Up().y, 1, 1e-3f);
}

}  // namespace
