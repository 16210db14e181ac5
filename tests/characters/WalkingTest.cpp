/*
 * Steers a walking character by writing its input fields, lets frames pass with Frames, Run or
 * RunUntil, and checks where it is and how fast. Jump presses and limits are set on input and
 * walking between the steps, so their order decides what a test measures. Most scenes stand on the
 * floor of Walk; tests that need an edge or a slide build their own ground. Expected numbers hang
 * together across tests: a walk of 6 m/s and a jump of 1.6 m recur as limits.
 */
#include "Actor.h"
#include "characters/moving/NormalMovementState.h"

namespace {

// The floor is 1 m thick with its centre at -0.5, so its top is y 0 and At().y reads as height
// above it.
struct Walk : Actor<> {
  Walk() { AddSolid({0, -0.5f, 0}, {100, 1, 100}); }

  // Presses jump once and keeps the highest rise over 40 frames, two thirds of a second at 60 a
  // second. It starts from 0, so a character that stays down or sinks gives 0, never less.
  float JumpHeight() {
    const float from = At().y;
    input.JumpPressed = true;
    float height = 0;
    for (int i = 0; i < 40; ++i) {
      Frames();
      height = std::max(height, At().y - from);
    }
    return height;
  }
};

TEST(Walking, CoversWhatCoursesAreBuiltFor) {
  Walk actor;
  EXPECT_NEAR(actor.JumpHeight(), 1.6f, 0.05f);
  actor.input.Move = kForward;
  actor.Run(1);
  EXPECT_NEAR(actor.Velocity().z, 6, 0.01f);

  float from = 0;
  // The start is taken when the jump is performed, which may be later than the press; at 6 m/s
  // each frame between them would add 0.1 m to the width.
  actor.walking.OnJumpPerformed.Add([&] { from = actor.At().z; });
  actor.input.JumpPressed = true;
  // It has to be seen above 1 m first. On the ground the wait for less than 0.01 m would be over
  // at once.
  ASSERT_TRUE(actor.RunUntil([&] { return actor.At().y > 1; }));
  ASSERT_TRUE(actor.RunUntil([&] { return actor.At().y < 0.01f; }));
  EXPECT_NEAR(actor.At().z - from, 4.5f, 0.15f);
  actor.input.Move = kZero;
  const float landed = actor.At().z;
  actor.Run(0.5f);
  // Without braking, half a second at 6 m/s would carry it 3 m.
  EXPECT_LT(actor.At().z - landed, 0.7f) << "it must stop where the player wants";
}

TEST(Walking, FallsDontTurnIntoSpeed) {
  Walk actor;
  actor.input.Move = kForward;
  // Steps of 2 cm shift the moment of landing within a frame, so a gain of speed that shows up at
  // few heights is still met. A fall from 1.3 m takes about 0.3 s, and the 50 frames leave time
  // for the walk after it.
  for (float height = 1; height < 1.3f; height += 0.02f) {
    actor.motor.SetPosition(kUp * height);
    for (int i = 0; i < 50; ++i) {
      actor.Frames();
      ASSERT_LT(Length(Flat(actor.Velocity())), 6.01f) << "from " << height;
    }
  }
}

// Seconds from the press to the landing, or from the edge to the press.
TEST(Walking, JumpsThatComeALittleEarlyOrLateCount) {
  const struct {
    float grace, before;
    bool jumps;
  } landings[] = {{0, 0.03f, false}, {0.14f, 0.1f, true}, {0.14f, 0.25f, false}};
  for (const auto& landing : landings) {
    Walk actor;
    actor.walking.JumpPreGroundingGraceTime = landing.grace;
    // Half of a gravity of 30, times the time squared: 15 x 0.25 = 3.75 m.
    actor.motor.SetPosition({0, 15 * 0.5f * 0.5f, 0});  // half a second above the ground
    actor.Run(0.5f - landing.before);
    EXPECT_FALSE(actor.motor.StableOnGround());
    actor.input.JumpPressed = true;
    // The run ends 0.15 s after the landing would have been, when a jump that counted is above 0.5
    // m and one that didn't leaves it on the floor.
    actor.Run(landing.before + 0.15f);
    EXPECT_EQ(actor.At().y > 0.5f, landing.jumps) << landing.before << " s before it lands";
  }
  const struct {
    float grace, after;
    bool jumps;
  } edges[] = {{0.1f, 0.06f, true}, {0.1f, 0.2f, false}, {0, 0.06f, false}};
  for (const auto& edge : edges) {
    Actor<> actor;
    AddSolid({0, -0.5f, 0}, {4, 1, 4});
    actor.walking.JumpPostGroundingGraceTime = edge.grace;
    actor.input.Move = kForward;
    // It must stand before the wait for the edge begins, or that wait could end at the start. In
    // 0.3 s it gets at most 6 x 0.3 = 1.8 m, short of the edge at 2 m.
    actor.Run(0.3f);
    ASSERT_TRUE(actor.RunUntil([&] { return !actor.motor.StableOnGround(); }));
    actor.Run(edge.after);
    actor.input.JumpPressed = true;
    actor.Frames(3);
    EXPECT_EQ(actor.Velocity().y > 0, edge.jumps) << edge.after << " s past the edge";
    actor.input.JumpPressed = true;
    actor.Run(0.2f);
    EXPECT_LT(actor.Velocity().y, 7) << "nobody jumps twice";
  }
}

TEST(Walking, SlopesAreClimbedUpToALimit) {
  for (const auto& [angle, climbs] : {std::pair{30.0f, true}, {50.0f, true}, {70.0f, false}}) {
    Walk actor;
    // The centre lies half a box down and half a box ahead, so the box turns about its upper near
    // edge and the foot of the ramp stays at z 1 for all angles.
    AddSolid({0, 0, 1}, {4, 1, 8}, {-angle, 0, 0}).SetCentre({0, -0.5f, 0.5f});
    actor.input.Move = kForward;
    actor.Run(2);
    EXPECT_EQ(actor.At().y > 1, climbs) << angle << " degrees";
  }
}

TEST(Walking, JumpsOffWhatItSlidesOnOnlyIfAllowed) {
  for (const bool allowed : {false, true}) {
    Actor<> actor;
    AddSolid({0, -10, 0}, {20, 1, 40}, {65, 0, 0});
    actor.walking.AllowJumpingWhenSliding = allowed;
    ASSERT_TRUE(actor.RunUntil([&] { return actor.motor.Ground().any; }));
    EXPECT_FALSE(actor.motor.StableOnGround());
    const Vec3 slope = actor.motor.Ground().normal;
    // Sliding runs along the slope and adds next to nothing along its normal, so a jump stands out
    // there. The normal is copied first, as the ground changes once the character leaves it.
    const float before = dot(actor.Velocity(), slope);
    actor.input.JumpPressed = true;
    actor.Frames(2);
    EXPECT_EQ(dot(actor.Velocity(), slope) - before > 5, allowed);
  }
}

// The side of a head is a slope, and as such it once threw whoever was fast 40 m up.
TEST(Walking, SlipsOffTheHeadsOfOthers) {
  const auto addOther = [] {
    const Building building;
    AddCharacter("other", {.at = {0.05f, 0, 0}}).With<PlinthBrain>();
  };
  for (const float speed : {6.0f, 28.0f, 45.0f, 110.0f})
    for (float jumpsAt = 0.1f; jumpsAt < 0.65f; jumpsAt += 0.03f) {  // seconds before he is there
      SCOPED_TRACE(testing::Message() << speed << " m/s, " << jumpsAt << " s");
      Walk actor;
      addOther();
      actor.walking.MaxStableMoveSpeed = actor.walking.MaxAirMoveSpeed = speed;
      // So far away that he is reached after jumpsAt seconds: at 28 m/s and 0.4 s it starts at z
      // -11.2.
      actor.motor.SetPosition({0, 0, -speed * jumpsAt});
      actor.Frames(3);
      actor.motor.SetBaseVelocity(kForward * speed);
      actor.input.Move = kForward;
      actor.input.JumpPressed = true;
      float highest = 0;
      for (int i = 0; i < 50; ++i) {
        actor.Frames();
        highest = std::max(highest, actor.At().y);
      }
      // A plain jump reaches about 1.6 m; more than 1.7 means that the head has lifted it.
      EXPECT_LT(highest, 1.7f);
    }
  Walk actor;
  addOther();
  actor.motor.SetPosition({0.05f, 3, 0});  // right on top
  actor.Run(2);
  EXPECT_LT(actor.At().y, 0.01f);
}

TEST(Walking, DoesNothingWhileItMayNot) {
  Walk actor;
  actor.walking.CanMove = false;
  actor.input.Move = kForward;
  EXPECT_LT(actor.JumpHeight(), 0.01f);
  EXPECT_NEAR(actor.At().z, 0, 0.01f);
  actor.walking.CanMove = true;
  actor.Run(0.5f);
  EXPECT_GT(actor.At().z, 1);
}

TEST(Walking, IsPushedOnceByAllThatPushes) {
  Walk actor;
  actor.Run(0.2f);
  // With no sharpness the walk doesn't pull the speed back to the input, so the pushes stay to be
  // measured: 1 + 2 = 3. Were they applied again in later frames, the sum would grow.
  actor.walking.StableMovementSharpness = 0;
  actor.walking.AddExtraVelocity({1, 0, 0});
  actor.walking.AddExtraVelocity({2, 0, 0});
  actor.Run(0.5f);
  EXPECT_NEAR(actor.Velocity().x, 3, 0.01f);
}

TEST(Walking, TurnsWhereItGoesOrWhereTheCameraLooks) {
  for (const auto& [facing, yaw] :
       {std::pair{WalkingState::Facing::Movement, 180.0f}, {WalkingState::Facing::Camera, 90.0f}}) {
    Walk actor;
    actor.walking.OrientationMethod = facing;
    actor.input.LookForwardPlanar = kRight;
    // Looking along +x, right is -z, so both ways of facing walk to negative z. Turning with the
    // movement gives a yaw of 180, with the camera 90.
    actor.input.Move = kRight;  // as seen from there
    actor.Run(1);
    EXPECT_LT(actor.At().z, -3);
    EXPECT_NEAR(actor.object.transform().EulerAngles().y, yaw, 1);
  }
}

TEST(Walking, StandsUpOnceThereIsRoom) {
  Walk actor;
  // Its underside is at 1.5 - 0.5 = 1 m: room for the crouched 0.75 m, but not for the standing
  // 1.5 m.
  Collider& ceiling = AddSolid({0, 1.5f, 0}, {4, 1, 4});
  actor.Frames();
  actor.input.CrouchHeld = true;
  actor.Frames();
  EXPECT_EQ(actor.motor.Capsule().Height(), 0.75f);
  actor.input.CrouchHeld = false;
  actor.Frames(3);
  EXPECT_EQ(actor.motor.Capsule().Height(), 0.75f);
  ceiling.object().Destroy();
  actor.Frames(3);
  EXPECT_EQ(actor.motor.Capsule().Height(), 1.5f);
  EXPECT_EQ(actor.walking.MeshRoot->LocalScale(), kOne);
}

TEST(Walking, FollowsTheStatsOfItsTwin) {
  Actor<> actor([](Object& object) {
    auto& twin = object.With<NormalMovementState>();
    // Two stats live on one object, and each must be its own: if the second With gave back the
    // first, its 15 would replace the speed of 3.
    twin.MaxStableMoveSpeed = object.With<PlinthStat>([](PlinthStat& speed) { speed.SetBase(3); });
    twin.StableMovementSharpness = object.With<PlinthStat>([](PlinthStat& sharpness) { sharpness.SetBase(15); });
    object.Get<PlinthStateController>().m_currentState = twin;
  });
  AddSolid({0, -0.5f, 0}, {100, 1, 100});
  actor.input.Move = kForward;
  actor.Run(1);
  EXPECT_NEAR(actor.Velocity().z, 3, 0.01f);
  // The stat is changed through the twin alone, and the walk has to follow from 3 to 6 without
  // being told.
  actor.object.Get<NormalMovementState>().MaxStableMoveSpeed->Multiply(2);
  actor.Run(1);
  EXPECT_NEAR(actor.Velocity().z, 6, 0.01f);
}

}  // namespace
