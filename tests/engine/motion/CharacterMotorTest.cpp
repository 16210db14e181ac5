/*
 * Drives a CharacterMotor through Walker over solids placed by AddSolid and checks where it ends
 * up. A test sets m_walk or m_jump, runs the scene, and reads the place from the motor or, where
 * drawing matters, from the transform. The tests go from still ground and walls to moving plates,
 * pushed bodies, colliders switched off in callbacks, and places written from outside. Carriers
 * repeats its tests for a plate driven by a Mover and for one moved by its transform.
 */
#include "TestScene.h"
#include "engine/motion/Walker.h"
#include "engine/physics/Body.h"
#include "engine/time/Tween.h"

namespace {

Walker& AddWalker(Vec3 at, Vec3 walk = kZero) {
  Walker& walker = Add<Walker>("walker", {.at = at});
  walker.m_walk = walk;
  return walker;
}

struct Floor {
  // Centre at -0.5 and height 1 put the top at y = 0, so a walker's height reads directly as its
  // distance from the floor.
  Floor() { AddSolid({0, -0.5f, 0}, {200, 1, 200}); }
};

// --- The ground ---

TEST(CharacterMotor, StandsWalksAndJumps) {
  TestScene scene;
  const Floor floor;
  Walker& walker = AddWalker({0, 1, 0});
  scene.Run(1);
  EXPECT_TRUE(walker.m_motor->Ground().stable);
  EXPECT_NEAR(walker.At().y, 0, 0.01f);
  walker.m_walk = {5, 0, 0};
  scene.Run(1);
  EXPECT_NEAR(walker.At().x, 5, 0.15f);
  EXPECT_NEAR(walker.At().y, 0, 0.01f);

  float highest = 0;
  walker.m_jump = 10;
  for (int frame = 0; frame < 60; ++frame) {
    scene.Frames();
    highest = std::max(highest, walker.At().y);
  }
  // Speed 10 against the walker's fall of 30 gives a height of 10 * 10 / (2 * 30), about 1.67. Up
  // and down take about 0.67 s, so the 60 frames also cover the landing.
  EXPECT_NEAR(highest, 10.0f * 10 / 60, 0.15f);
  EXPECT_TRUE(walker.m_motor->Ground().stable);
}

struct Slope {
  float degrees;
  float limit;
  bool climbs;
};

TEST(CharacterMotor, ClimbsSlopesUpToItsLimit) {
  // 58 and 62 lie close on both sides of the limit of 60. The last two show that the limit itself
  // decides: 40 fails under a limit of 35, and 80 passes under 90.
  for (const Slope& slope : {Slope{20, 60, true}, Slope{45, 60, true}, Slope{58, 60, true}, Slope{62, 60, false},
                             Slope{75, 60, false}, Slope{40, 35, false}, Slope{80, 90, true}}) {
    SCOPED_TRACE(slope.degrees);
    TestScene scene;
    const Floor floor;
    const Vec3 up = Euler(0, 0, slope.degrees) * kUp;
    // The offset is turned together with the box, so the lower end of its top face stays at (3, 0,
    // 0) for any angle and the slope starts at floor level.
    AddSolid(Vec3(3, 0, 0) + Euler(0, 0, slope.degrees) * Vec3(15, -0.5f, 0), {30, 1, 10}, {0, 0, slope.degrees});
    Walker& walker = AddWalker({0, 0, 0}, {4, 0, 0});
    walker.m_motor->MaxStableSlopeAngle = slope.limit;
    scene.Run(3);
    if (slope.climbs) {
      EXPECT_GT(walker.At().y, 2.5f);
      EXPECT_TRUE(walker.m_motor->Ground().stable);
      EXPECT_LT(Distance(walker.m_motor->Ground().normal, up), 0.01f);
    } else {
      EXPECT_LT(walker.At().y, 0.5f);
    }
    // Standing on it, it stays; on one too steep it slides down.
    const Vec3 place = Vec3(3, 0, 0) + Euler(0, 0, slope.degrees) * Vec3(8, 0, 0) + kUp * 1.0f;
    // The place is 8 along the slope and 1 above it, at 20 degrees about (10.5, 3.7, 0). With no
    // walk left, any movement after landing comes from the slope.
    walker.m_walk = kZero;
    walker.m_motor->SetPosition(place);
    scene.Run(0.5f);
    const Vec3 landed = walker.At();
    scene.Run(1);
    if (slope.climbs)
      EXPECT_LT(Distance(walker.At(), landed), 0.01f);
    else
      EXPECT_LT(walker.At().y, landed.y - 1);
  }
}

TEST(CharacterMotor, ClimbsStairsAndComesDownWithoutLeavingTheGround) {
  for (const float speed : {1.0f, 4.0f, 12.0f}) {
    SCOPED_TRACE(speed);
    TestScene scene;
    const Floor floor;
    for (int step = 0; step < 10; ++step) {
      const float height = 0.3f * static_cast<float>(step + 1);
      // The ten steps are 1 deep and rise by 0.3, from x = 2.5 to 12.5. The landing after them has
      // its top at 3, level with the last step.
      AddSolid({3.0f + static_cast<float>(step), height / 2, 0}, {1, height, 4});
    }
    AddSolid({22.5f, 1.5f, 0}, {20, 3, 4});
    Walker& walker = AddWalker(kZero, {speed, 0, 0});
    // The time shrinks with the speed, so the walker covers 15 at any of them: 15 s at speed 1,
    // 1.25 s at speed 12.
    scene.Run(15 / speed);
    EXPECT_NEAR(walker.At().y, 3, 0.02f);
    EXPECT_NEAR(walker.At().x, 15, 1);
    walker.m_walk.x = -speed;
    for (int frame = 0; frame < 60 * 15 / speed; ++frame) {
      scene.Frames();
      // Asked in each frame, since a short hop off an edge would be over by the time the walker is
      // down.
      ASSERT_TRUE(walker.m_motor->Ground().stable) << walker.At().x;
    }
    EXPECT_NEAR(walker.At().y, 0, 0.02f);
  }
}

TEST(CharacterMotor, RunsUpNarrowStairsAtAnySpeed) {
  const struct { float height, depth; } kinds[] = {{0.21f, 0.3f}, {0.3f, 0.3f}, {0.3f, 0.45f}, {0.38f, 0.45f}};
  for (const auto& stairs : kinds)
    for (const float speed : {3.0f, 18.0f, 24.0f, 31.0f, 47.0f}) {
      SCOPED_TRACE(testing::Message() << speed << " m/s, " << stairs.height << " high, " << stairs.depth << " deep");
      TestScene scene;
      const Floor floor;
      for (int step = 1; step <= 20; ++step) {
        const float top = stairs.height * static_cast<float>(step);
        // Each box is 100 long and begins at x = 5 + depth * step, so the boxes lie inside each
        // other and only their front edges make stairs. The long top also keeps the fastest walker
        // from running off the far end.
        AddSolid({55 + stairs.depth * static_cast<float>(step), top / 2, 0}, {100, top, 4});
      }
      Walker& walker = AddWalker(kZero, {speed, 0, 0});
      // Enough for 20 at full speed and 0.6 s to spare. The last front edge is at 14 at most, so x
      // above 16 means that the stairs lie behind it.
      scene.Run(20 / speed + 0.6f);
      EXPECT_NEAR(walker.At().y, stairs.height * 20, 0.02f);
      EXPECT_GT(walker.At().x, 16);
    }
}

TEST(CharacterMotor, WalksOntoARampAsIfItWereOnePiece) {
  TestScene scene;
  AddSolid({10, -0.5f, 0}, {20, 1, 4});
  // The upper end of the ramp's top face meets the floor's edge at x = 0, and from there it leads
  // down to the left, the way the walker goes.
  AddSolid(Euler(0, 0, 45) * Vec3(-5, -0.5f, 0), {10, 1, 4}, {0, 0, 45});  // its end is hidden in the floor
  Walker& walker = AddWalker({2, 0, 0}, {-3, 0, 0});
  scene.Run(0.1f);
  while (walker.At().x > -0.3f) {
    const float before = walker.At().x;
    scene.Run(0.1f);
    // Speed 3 for 0.1 s makes 0.3. Catching on the hidden end would shorten one stretch, and a hop
    // over it would show in the height below.
    ASSERT_NEAR(before - walker.At().x, 0.3f, 0.01f);
    ASSERT_LT(walker.At().y, 0.01f);
  }
}

TEST(CharacterMotor, AStepTooHighIsAWall) {
  TestScene scene;
  const Floor floor;
  // The top is at 0.6 and the near face at x = 3. The walker stops at 2.5 because its capsule
  // reaches 0.5 ahead of its middle.
  AddSolid({5, 0.3f, 0}, {4, 0.6f, 4});
  Walker& walker = AddWalker(kZero, {5, 0, 0});
  scene.Run(2);
  EXPECT_NEAR(walker.At().x, 2.5f, 0.05f);
  EXPECT_TRUE(walker.m_motor->Walled());
  EXPECT_NEAR(walker.m_motor->BaseVelocity().x, 5, 0.01f) << "what was asked for stays readable";
  walker.m_walk = kZero;
  scene.Run(0.1f);
  EXPECT_FALSE(walker.m_motor->Walled());
  EXPECT_LE(SquaredLength(Flat(walker.m_motor->BaseVelocity())), 1e-9f);
}

TEST(CharacterMotor, TellsOfALedgeBeforeItFalls) {
  for (const float speed : {2.0f, 10.0f, 20.0f}) {
    SCOPED_TRACE(speed);
    TestScene scene;
    AddSolid({0, -0.5f, 0}, {20, 1, 20});
    Walker& walker = AddWalker(kZero, {speed, 0, 0});
    bool warned = false;
    // The second condition keeps the loop going through the first frames, before the motor has
    // found the ground.
    while (walker.m_motor->Ground().stable || walker.At().x < 1) {
      scene.Frames();
      // Skips the frames in the air, so after the loop warned holds what the last frame on the
      // ground said. The floor ends at x = 10, and a warning before 9 would be too early.
      if (!walker.m_motor->Ground().stable) continue;
      warned = walker.m_motor->Ground().onLedge;
      ASSERT_FALSE(warned && walker.At().x < 9);
    }
    EXPECT_TRUE(warned);
    scene.Run(0.5f);
    EXPECT_LT(walker.At().y, -1);
  }
}

// --- Walls ---

TEST(CharacterMotor, SlidesAlongWallsAndStopsInCorners) {
  TestScene scene;
  const Floor floor;
  AddSolid({5, 2, 0}, {1, 4, 20});
  Walker& walker = AddWalker(kZero, {5, 0, 5});
  scene.Run(1.4f);
  // The wall's face is at 4.5 and the capsule reaches 0.5, which leaves 4. Along the wall nothing
  // is lost: 5 * 1.4 = 7.
  EXPECT_NEAR(walker.At().x, 4, 0.02f);
  EXPECT_NEAR(walker.At().z, 7, 0.2f);
  AddSolid({0, 2, 9}, {20, 4, 1});
  scene.Run(1);
  EXPECT_LT(Distance(walker.At(), {4, 0, 8}), 0.03f);
}

TEST(CharacterMotor, DoesntFitUnderALowCeiling) {
  TestScene scene;
  const Floor floor;
  AddSolid({5, 2.5f, 0}, {4, 2, 4});  // 1.5 above the floor
  Walker& walker = AddWalker(kZero, {5, 0, 0});
  scene.Run(1);
  EXPECT_LT(walker.At().x, 3);
  EXPECT_NEAR(walker.At().y, 0, 0.01f);
  // A height of 1.2 goes under the gap of 1.5, while the height of 2 asked about below doesn't.
  walker.m_motor->SetCapsule(0.5f, 1.2f, 0.6f);
  scene.Run(0.5f);
  EXPECT_GT(walker.At().x, 4);
  EXPECT_FALSE(walker.m_motor->HasRoomFor(0.5f, 2, 1));
  walker.m_jump = 10;
  scene.Run(0.1f);
  EXPECT_LT(walker.m_motor->BaseVelocity().y, 0.1f) << "the ceiling ends the jump";
  // The block ends at x = 7, so another second at speed 5 brings the walker out from under it and
  // there is room to stand up again.
  scene.Run(1);
  EXPECT_TRUE(walker.m_motor->HasRoomFor(0.5f, 2, 1));
}

TEST(CharacterMotor, TunnelsThroughNothingAtFullSpeed) {
  for (const Vec3 direction : {Vec3(1, 0, 0), Vec3(1, 0, 0.01f), Vec3(0, -1, 0), Vec3(0.7f, -0.7f, 0)}) {
    TestScene scene;
    AddSolid({20, 0, 0}, {0.05f, 200, 200});
    AddSolid({0, -20, 0}, {200, 0.05f, 200});
    Walker& walker = AddWalker(kZero);
    // The walk has to match the velocity, because in the air Walker pulls its sideways speed
    // towards m_walk and would brake the shot. At 80 a sixtieth of a second covers about 1.3, far
    // more than the 0.05 of the wall.
    walker.m_walk = Flat(direction) * 80.0f;
    walker.m_motor->SetBaseVelocity(direction * 80.0f);
    scene.Run(1);
    EXPECT_LT(walker.At().x, 19.6f);
    EXPECT_GT(walker.At().y, -20.1f);
  }
}

// --- What moves ---

class Path : public Component, public MoverController {
 public:
  Vec3 m_speed{0};
  float m_turns = 0;  // degrees a second

  void UpdateMovement(Vec3& position, Quat& rotation, float dt) override {
    position += m_speed * dt;
    // Multiplied from the left, so the plate turns about the world's upright axis even when it is
    // tilted.
    rotation = Yaw(m_turns * dt) * rotation;
  }

 protected:
  // The Mover asks this component for the next place through UpdateMovement, so the speed can be
  // changed at any moment without telling it.
  void Wake() override { object().With<Mover>().SetController(this); }
};

// The same without a mover, as a tween or a script does it: in the frame.
class Script : public Component {
 public:
  Vec3 m_speed{0};
  float m_turns = 0;

 protected:
  void Frame() override {
    transform().Move(m_speed * Time::Delta());
    transform().Turn(kUp, m_turns * Time::Delta());
  }
};

template <class Driver>
class Carriers : public testing::Test {
 protected:
  // One scene serves the whole test, so a test that loops over cases has to destroy its plate and
  // walker at the end of each round. A driver needs m_speed and m_turns, which AddPlate fills in.
  TestScene m_scene;
  Driver& AddPlate(Vec3 at, Vec3 size, Vec3 speed, float turns = 0) {
    Driver& plate = Add<Driver>("plate", {.at = at, .scale = size});
    plate.template With<BoxCollider>();
    plate.m_speed = speed;
    plate.m_turns = turns;
    return plate;
  }
};
using Drivers = testing::Types<Path, Script>;
TYPED_TEST_SUITE(Carriers, Drivers);

TYPED_TEST(Carriers, TakeAlongWhoStandsOnThem) {
  // At -12 the plate drops faster at first than the walker would fall, since a fall of 30 needs
  // 0.4 s to reach that speed. It stays on only if the motor holds it to the ground.
  for (const Vec3 speed : {Vec3(4, 0, 0), Vec3(0, 5, 0), Vec3(0, -5, 0), Vec3(3, -12, 0)}) {
    // The plate stands still until the walker has settled, and two more frames let the new speed
    // take hold before anything is compared.
    auto& plate = this->AddPlate({0, -0.5f, 0}, {4, 1, 4}, kZero);
    Walker& walker = AddWalker({1, 0, 0});
    this->m_scene.Run(0.2f);
    plate.m_speed = speed;
    this->m_scene.Frames(2);
    for (int frame = 0; frame < 60; ++frame) {
      this->m_scene.Frames();
      ASSERT_TRUE(walker.m_motor->Ground().stable);
      // As it is drawn.
      ASSERT_LT(Distance(walker.transform().Position(), plate.transform().Position() + Vec3(1, 0.5f, 0)), 0.01f);
    }
    EXPECT_LT(Distance(walker.m_motor->Velocity(), speed), 0.2f * Length(speed));
    for (int frame = 0; frame < 10; ++frame) {  // on a slow phone not every step sees the plate move
      Loop::Frame(1.0f / 30);
      ASSERT_LT(Distance(walker.m_motor->Velocity(), speed), 0.3f * Length(speed));
    }
    plate.object().Destroy();
    walker.object().Destroy();
  }
}

TYPED_TEST(Carriers, LeaveTheirSpeedToWhoJumpsButNotToWhoComesBack) {
  // After the jump the walker flies on, is switched off and moved, or is moved while it stays on.
  // Only in the first case may the plate's speed remain.
  enum End { kFlies, kSwitchedOff, kPutElsewhere };
  for (const End end : {kFlies, kSwitchedOff, kPutElsewhere}) {
    SCOPED_TRACE(end);
    const Floor floor;
    auto& plate = this->AddPlate({0, 4.5f, 0}, {4, 1, 4}, {0, 0, 9.5f});
    Walker& walker = AddWalker({0, 5, 0});
    this->m_scene.Run(0.5f);
    walker.m_jump = 32;
    // Walker sets m_jump back to zero when it takes the jump, which tells that the walker has left
    // the plate. The limit of 9 keeps a jump that is never taken from hanging the test.
    for (int frame = 0; walker.m_jump > 0 && frame < 9; ++frame) this->m_scene.Frames();
    if (end != kFlies) {
      if (end == kSwitchedOff) walker.object().SetActive(false);
      walker.m_motor->SetPosition({-30, 1, 0});
      // With its own velocity cleared, whatever speed is still measured below could only be left
      // over from the plate.
      walker.m_motor->SetBaseVelocity(kZero);
      walker.object().SetActive(true);
    }
    this->m_scene.Frames(3);
    // It leaves with 9.5 and loses speed at once, as Walker steers towards a walk of zero in the
    // air. Hence the wide range around 5.
    EXPECT_NEAR(walker.m_motor->Velocity().z, end == kFlies ? 5 : 0, end == kFlies ? 3 : 0.01f);
    plate.object().Destroy();
    walker.object().Destroy();
  }
}

TYPED_TEST(Carriers, TurnWhoStandsOnThem) {
  this->AddPlate({0, -0.5f, 0}, {8, 1, 8}, kZero, 90);
  Walker& walker = AddWalker({3, 0, 0});
  this->m_scene.Run(1);
  // A quarter turn in one second takes (3, 0, 0) to (0, 0, -3) and the view from z to x. The
  // margin allows for the first moments before it stands.
  EXPECT_LT(Distance(walker.At(), {0, 0, -3}), 0.4f);
  EXPECT_LT(Distance(walker.m_motor->Forward(), {1, 0, 0}), 0.2f);
}

TYPED_TEST(Carriers, PushWhoIsInTheWay) {
  const Floor floor;
  // At 12 the wall moves 0.2 in a sixtieth of a second, as much as it is thick, so looking only at
  // where it ends up could miss the walker. After a second it is at x = 7.
  this->AddPlate({-5, 1, 0}, {0.2f, 2, 8}, {12, 0, 0});
  // The arm reaches 7 from its middle. At 4, where the walker stands, 300 degrees a second make a
  // speed of about 21.
  this->AddPlate({20, 1, 0}, {14, 0.2f, 0.2f}, kZero, 300);
  Walker& pushed = AddWalker({0, 0, 0});
  Walker& swept = AddWalker({20, 0, 4});
  this->m_scene.Run(1);
  EXPECT_GT(pushed.At().x, 7) << "not swallowed by a thin wall";
  EXPECT_NEAR(pushed.At().y, 0, 0.05f);
  EXPECT_GT(Distance(swept.At(), {20, 0, 4}), 1) << "nor by an arm that turns fast";
}

TEST(CharacterMotor, IsntPushedThroughWalls) {
  TestScene scene;
  const Floor floor;
  AddSolid({3, 2, 0}, {0.1f, 4, 20});
  Script& wall = Add<Script>("closing wall", {.at = {-3, 2, 0}, .scale = {1, 4, 20}});
  wall.With<BoxCollider>();
  // After 3 s its front face would be at 3.5, beyond the fixed wall at 3. No room is left for the
  // walker, and even then it may not come out on the other side.
  wall.m_speed = {2, 0, 0};
  Walker& walker = AddWalker(kZero);
  scene.Run(3);
  EXPECT_LT(walker.At().x, 3);
}

TEST(CharacterMotor, ShovesWhatIsLight) {
  TestScene scene;
  const Floor floor;
  const auto addCrate = [](float z, float mass) -> Body& {
    BoxCollider& box = AddSolid({2, 0.5f, z}, kOne);
    return box.With<Body>([mass](Body& body) { body.m_mass = mass; });
  };
  Body &light = addCrate(0, 5), &heavy = addCrate(5, 5000);
  // The crates' near faces are at x = 1.5, so both walkers start to push at about x = 1. One goes
  // on with its crate, the other stays there.
  Walker& walker = AddWalker(kZero, {3, 0, 0});
  Walker& other = AddWalker({0, 0, 5}, {3, 0, 0});
  scene.Run(2);
  EXPECT_GT(light.Position().x, 4);
  EXPECT_GT(walker.At().x, 3);
  EXPECT_NEAR(heavy.Position().x, 2, 0.3f);
  EXPECT_LT(other.At().x, 1.5f);
}

// Breaks whatever it touches, in the middle of its own step.
class Wrecker : public Walker {
  // The collider goes off while the motor is still working with this very hit, so the motor can't
  // count on it being there after a callback returns.
  void GroundHit(const MotorHit& hit) override { hit.collider.Enable(false); }
  void MovementHit(const MotorHit& hit) override { hit.collider.Enable(false); }
};

TEST(CharacterMotor, ItsCallbacksMaySwitchOffWhatItMet) {
  TestScene scene;
  for (int i = 0; i < 10; ++i) {
    AddSolid({0, -2.0f * static_cast<float>(i), 0}, {20, 0.5f, 20});
    // A strip inside the floor gives a second collider at the same height, so switching off one of
    // them still leaves something to meet. The lowest floor is at -18, and the walker has to get
    // below them all.
    AddSolid({1, -2.0f * static_cast<float>(i), 0}, {0.2f, 0.5f, 20});
  }
  Wrecker& wrecker = Add<Wrecker>("wrecker", {.at = {0, 1, 0}});
  wrecker.m_walk = {5, 0, 0};
  scene.Run(3);
  EXPECT_LT(wrecker.At().y, -20);
}

// --- Its place ---

class Beam : public Component {
 public:
  std::optional<Vec3> m_to;

 protected:
  void PhysicsStep() override {
    // The exchange empties m_to, so the place is written in one step only. Left in, it would hold
    // the walker there for good.
    if (m_to) transform().SetPosition(*std::exchange(m_to, {}));
  }
};

TEST(CharacterMotor, GoesWhereItIsPut) {
  TestScene scene;
  const Floor floor;
  Walker& walker = AddWalker(kZero, {5, 0, 0});
  scene.Run(0.5f);
  walker.m_motor->SetPosition({50, 0, 0});
  EXPECT_EQ(walker.Position(), Vec3(50, 0, 0)) << "seen at once";
  scene.Frames();
  EXPECT_NEAR(walker.Position().x, 50, 0.2f);

  const float before = walker.Position().x;
  walker.m_motor->SetPosition({60, 0, 0}, Drawn::Smoothly);
  scene.Frames();
  EXPECT_GT(walker.Position().x, before);
  EXPECT_LT(walker.Position().x, 59) << "drawn on the way";

  walker.transform().SetPosition({-50, 0, 0});
  scene.Frames();
  EXPECT_NEAR(walker.At().x, -50, 0.2f) << "also by writing the transform";
  walker.With<Beam>().m_to = Vec3(20, 0, 0);
  scene.Frames(2);
  EXPECT_NEAR(walker.At().x, 20, 0.3f) << "even within a step";

  walker.m_motor->Enable(false);
  const Vec3 at = walker.Position();
  scene.Run(0.2f);
  EXPECT_EQ(walker.Position(), at);
  EXPECT_NEAR(walker.m_motor->BaseVelocity().x, 5, 1e-3f) << "it keeps its velocity";
  // Both changes are made while the motor is off, one through it and one through the transform.
  // Switched on again it has to start from their sum, (10, 0, 3).
  walker.m_motor->SetPosition({10, 0, 0});
  walker.transform().Move({0, 0, 3});
  walker.m_motor->Enable();
  scene.Frames(2);
  EXPECT_LT(Distance(walker.At(), {10, 0, 3}), 0.25f);
  walker.m_motor->SetController(nullptr);
  scene.Run(0.5f);
  EXPECT_LT(Distance(walker.At(), {10, 0, 3}), 0.25f) << "nobody wants to go on";
}

TEST(CharacterMotor, GoesOnWhileItIsShaken) {
  TestScene scene;
  const Floor floor;
  Walker& walker = AddWalker(kZero, {3, 0, 0});
  walker.transform().SetPosition({0.3f, 0, 0});
  // The shake writes the transform, which otherwise counts as being put somewhere. Its offsets
  // mustn't add up: from 0.3 the walker still gets to 0.3 + 3 * 2 = 6.3. It ends at 1.9 s, before
  // the place is read.
  Tween(walker.transform()).Shake(0.07f).For(1.9f);
  scene.Run(2);
  EXPECT_NEAR(walker.At().x, 6.3f, 0.2f);
  EXPECT_NEAR(walker.At().z, 0, 0.02f) << "a shake leads nowhere";
}

TEST(CharacterMotor, IsDrawnSmoothlyBetweenSteps) {
  TestScene scene;
  const Floor floor;
  Walker& walker = AddWalker(kZero, {6, 0, 0});
  scene.Run(0.5f);
  for (int frame = 0; frame < 60; ++frame) {
    const float before = walker.Position().x;
    scene.Frames();
    // Speed 6 makes 0.1 in a frame. Steps don't match frames one to one, so without drawing in
    // between some frames would show no movement and others too much.
    ASSERT_NEAR(walker.Position().x - before, 0.1f, 1e-3f);
  }
}

TEST(CharacterMotor, AsksItsControllerInOrder) {
  TestScene scene;
  const Floor floor;
  // The near face is at 0.5, so the walker touches it from the start and a hit belongs to each
  // step.
  AddSolid({1, 2, 0}, {1, 4, 4});
  Walker& walker = AddWalker(kZero, {5, 0, 0});
  scene.Run(0.2f);
  // Writing starts between frames, so the text begins with a whole step. Its seven names with
  // their spaces make the 47 characters compared.
  walker.m_writesDown = true;
  scene.Frames(2);
  EXPECT_EQ(walker.m_calls.substr(0, 47), "before ground grounded turn velocity hit after ");
}

}  // namespace
