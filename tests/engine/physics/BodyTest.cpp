/*
 * Tests bodies, their contacts and joints against values that can mostly be worked out by hand.
 * AddSolid, AddBall and AddCrate set the stage; a test then runs the scene until things have
 * landed or settled, changes something and looks at where they end up. Many of the changes are
 * made from outside the simulation, such as a moved transform, a disabled collider, another layer
 * or scale, or a part hung elsewhere. The long runs before them matter, because a body at rest has
 * to notice the change by itself.
 */
#include "TestScene.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/Joint.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/SphereCollider.h"

namespace {

BoxCollider& AddSolid(Vec3 at, Vec3 size, Vec3 turn = kZero) {
  return Add<BoxCollider>("solid", {.at = at, .turn = turn, .scale = size});
}

Body& AddBall(Vec3 at, float bounce = 0) {
  Object& ball = AddObject("ball", {.at = at});
  // A ball at rest therefore has its middle 0.25 above the ground, which many of the expected
  // heights contain.
  ball.With<SphereCollider>().SetRadius(0.25f);
  return ball.With<Body>([bounce](Body& body) { body.m_bounce = bounce; });
}

TEST(Body, AThrownBallBounces) {
  TestScene scene;
  // Centred at y -0.5 and 1 thick, the floor has its top at y 0, as in most tests here.
  AddSolid({0, -0.5f, 0}, {20, 1, 20});
  Body& ball = AddBall({0, 5, 0}, 0.7f);
  Body& dull = AddBall({3, 5, 0});
  float highest = 0, highestDull = 0;
  bool landed = false;
  for (int frame = 0; frame < 150; ++frame) {
    scene.Frames();
    // Heights count only after the first landing; otherwise the highest would be the starting
    // height of 5.
    landed |= ball.Position().y < 0.4f;
    if (!landed) continue;
    highest = std::max(highest, ball.Position().y);
    highestDull = std::max(highestDull, dull.Position().y);
  }
  // A bounce of 0.7 keeps 0.7 of the speed and so 0.7 * 0.7 = 0.49 of the height. The ball falls 5
  // - 0.25 = 4.75, rises 2.33 and has its middle at about 2.58.
  EXPECT_NEAR(highest, 0.7f * 0.7f * 4.75f + 0.25f, 0.4f);
  EXPECT_LT(highestDull, 0.6f);
  scene.Run(6);
  EXPECT_NEAR(ball.Position().y, 0.25f, 0.02f);
}

TEST(Body, ABoxRestsOnASlope) {
  TestScene scene;
  AddSolid(kZero, {20, 1, 20}, {0, 0, 20});
  // Lying flat, the box has its middle 1 from that of the slab across the slope, which is 1 / cos
  // 20 = 1.064 straight up. From 1.1 it drops just a little.
  Object& box = AddObject("box", {.at = {0, 1.1f, 0}, .turn = {0, 0, 20}});
  box.With<Body>();
  box.With<BoxCollider>();
  scene.Run(1);
  // Measured after the landing, so that only sliding counts as movement.
  const Vec3 landed = box.Position();
  scene.Run(3);
  EXPECT_LT(Distance(box.Position(), landed), 0.05f);
}

TEST(Body, FallsWhenItsGroundGoes) {
  TestScene scene;
  const auto flat = [](float height) {
    return std::make_shared<CollisionMesh>(
        std::vector<Vec3>{{-9, height, -9}, {-9, height, 9}, {9, height, 9}, {9, height, -9}},
        std::vector<uint32_t>{0, 1, 2, 0, 2, 3});
  };
  MeshCollider& ground = Add<MeshCollider>("ground");
  ground.SetMesh(flat(0));
  BoxCollider& table = AddSolid({5, 0.5f, 5}, kOne);
  Body& onGround = AddBall({0, 0.3f, 0});
  Body& onTable = AddBall({5, 1.3f, 5});
  scene.Run(5);
  EXPECT_NEAR(onGround.Position().y, 0.25f, 0.03f);
  EXPECT_NEAR(onTable.Position().y, 1.25f, 0.03f);
  // Both balls are at rest when their ground goes. The new mesh takes the place of the old one,
  // and with the table gone both end on it, at -3 + 0.25 = -2.75.
  ground.SetMesh(flat(-3));
  table.Enable(false);
  scene.Run(3);
  EXPECT_NEAR(onGround.Position().y, -2.75f, 0.03f);
  EXPECT_NEAR(onTable.Position().y, -2.75f, 0.03f);
}

TEST(Body, KinematicStopsItAndSetsItFree) {
  TestScene scene;
  Body& ball = AddBall({0, 5, 0});
  ball.SetKinematic();
  // Has no effect now and must not be kept for later either. Added to the second push it would
  // make the speed 18 and bring the ball to x 9 instead of 4.5.
  ball.Push({9, 0, 0});
  scene.Run(0.5f);
  EXPECT_EQ(ball.Position(), Vec3(0, 5, 0));
  ball.SetKinematic(false);
  ball.SetGravity(false);
  ball.Push({9, 0, 0});
  scene.Run(0.5f);
  EXPECT_NEAR(ball.Position().x, 4.5f, 0.25f);
  EXPECT_EQ(ball.Position().y, 5);
  ball.transform().SetPosition({0, 20, 0});
  scene.Run(0.5f);
  EXPECT_NEAR(ball.Position().x, 4.5f, 0.25f) << "put elsewhere, it flies on";
  EXPECT_EQ(ball.Position().y, 20);
  ball.SetKinematic();
  EXPECT_EQ(ball.Velocity(), kZero);
}

TEST(Body, ExplosionsAndPushesOffItsMiddle) {
  TestScene scene;
  Body& near = AddBall({2, 0, 0});
  Body& far = AddBall({0, 0, 30});
  Body& spun = AddBall({0, 50, 0});
  for (Body* body : {&near, &far, &spun}) body->SetGravity(false);
  // The expected speeds fit a strength that fades evenly to nothing at 40. At a distance of 2 it
  // is 500 * 38 / 40 = 475, at 30 it is 500 * 10 / 40 = 125, and a fiftieth of each gives 9.5 and
  // 2.5.
  near.Explode(500, kZero, 40);
  far.Explode(500, kZero, 40);
  // Strikes 0.25 beside the middle. The body takes on the full 3 along z and also turns: a push
  // along +z at +x gives a negative turn about y.
  spun.AddVelocityAt({0, 0, 3}, {0.25f, 50, 0});
  EXPECT_NEAR(near.Velocity().x, 9.5f, 0.01f);
  EXPECT_NEAR(far.Velocity().z, 2.5f, 0.01f);
  EXPECT_NEAR(spun.Velocity().z, 3, 0.01f);
  scene.Run(0.1f);
  EXPECT_LT(spun.AngularVelocity().y, -100);
}

Body& AddCrate(Vec3 at, Vec3 size = kOne) {
  Object& crate = AddObject("crate", {.at = at, .scale = size});
  crate.With<BoxCollider>();
  return crate.With<Body>();
}

constexpr Layer kGhosts{9};

struct Loss {
  const char* name;
  // A plain function pointer, so the lambdas in the table can capture nothing and work on `lower`
  // alone.
  void (*happens)(Body& lower);
  float height;  // where the upper crate ends
};

TEST(Body, WhatRestedOnAnotherNoticesItsLoss) {
  // The upper crate stays at 1.5 while it is carried and ends at 0.5 on the floor. A lower crate
  // shrunk to a height of 0.4 leaves it at 0.4 + 0.5 = 0.9. One that loses only its Body still has
  // its collider and goes on carrying, so 1.5 remains.
  const Loss losses[] = {
      {"nothing", [](Body&) {}, 1.5f},
      {"switched off", [](Body& lower) { lower.object().SetActive(false); }, 0.5f},
      {"destroyed", [](Body& lower) { lower.object().Destroy(); }, 0.5f},
      {"moved away",
       [](Body& lower) {
         lower.transform().Move({7, 0, 0});
       },
       0.5f},
      {"picked up",
       [](Body& lower) {
         lower.SetKinematic();
         lower.transform().Move({0, 9, 0});
       },
       0.5f},
      {"without its collider", [](Body& lower) { lower.Get<BoxCollider>().Enable(false); }, 0.5f},
      {"a trigger", [](Body& lower) { lower.Get<BoxCollider>().SetTrigger(); }, 0.5f},
      {"on another layer", [](Body& lower) { lower.object().SetLayer(kGhosts); }, 0.5f},
      {"smaller",
       [](Body& lower) {
         lower.transform().SetLocalScale({1, 0.4f, 1});
       },
       0.9f},
      {"no body any more", [](Body& lower) { lower.Remove(); }, 1.5f},
  };
  for (const Loss& loss : losses) {
    SCOPED_TRACE(loss.name);
    TestScene scene;
    Physics::NeverTouch(kGhosts, kDefaultLayer);
    BoxCollider& floor = AddSolid({0, -0.5f, 0}, {40, 1, 40});
    // Set apart from the default layer, so that a lower crate sent to kGhosts loses touch with the
    // upper one but still has the floor.
    floor.object().SetLayer({3});
    Body& lower = AddCrate({0, 0.5f, 0});
    Body& upper = AddCrate({0.1f, 1.5f, 0});
    scene.Run(5);  // they sleep
    loss.happens(lower);
    scene.Run(3);
    EXPECT_NEAR(upper.Position().y, loss.height, 0.03f);
  }
}

TEST(Body, GoesByItsLayerAndThatOfItsFloor) {
  TestScene scene;
  BoxCollider& floor = AddSolid({0, -0.5f, 0}, {40, 1, 40});
  Body &crate = AddCrate({0, 0.5f, 0}), &other = AddCrate({5, 0.5f, 0});
  scene.Run(4);
  // Ghosts still touch the default layer at this point, so the crate stays where it is. The rule
  // that follows has to reach a body already resting on the floor.
  crate.object().SetLayer(kGhosts);
  scene.Run(0.5f);
  Physics::NeverTouch(kGhosts, kDefaultLayer);
  scene.Run(1);
  EXPECT_LT(crate.Position().y, -2) << "also if it is said later";
  // Now it is the floor that changes sides, and the other crate, still on the default layer, loses
  // its hold.
  floor.object().SetLayer(kGhosts);
  scene.Run(1);
  EXPECT_LT(other.Position().y, -2);
  floor.object().SetLayer(kDefaultLayer);
  other.transform().SetPosition({5, 2, 0});
  scene.Run(2);
  EXPECT_NEAR(other.Position().y, 0.5f, 0.03f);
}

TEST(Body, IsAsLargeAsItIsShown) {
  TestScene scene;
  AddSolid({0, -0.5f, 0}, {40, 1, 40});
  Body &drop = AddBall({0, 2, 0}), &crate = AddCrate({5, 0.5f, 0});
  // Starts without any extent and lies there for four seconds before it grows.
  drop.transform().SetLocalScale(kZero);
  Body& whole = AddObject("whole", {.at = {10, 1, 0}}).With<Body>();
  // The lambda ends the Inside early, so that the table and the cup are not hung below `whole`.
  Object& part = *[&] {
    const Inside inside(whole.object());
    return &Add<BoxCollider>("part").object();
  }();
  BoxCollider& table = AddSolid({-5, 1, 0}, {4, 2, 4});
  Body& cup = AddCrate({-6.5f, 2.5f, 0});
  scene.Run(4);
  for (int frame = 1; frame <= 170; ++frame) {  // slowly
    const float grown = static_cast<float>(frame) / 170;
    drop.transform().SetLocalScale(grown);
    crate.transform().SetLocalScale(1 + grown * 2);
    part.transform().SetLocalScale(1 + grown);
    // Shrinks the table from 4 to 1 in width, so its edge moves from x -7 to -5.5. The cup covers
    // -7 to -6 and loses its support, which is why it ends on the floor at 0.5.
    table.transform().SetLocalScale(Vec3(4 - 3 * grown, 2, 4 - 3 * grown));
    scene.Frames();
  }
  scene.Run(2);
  EXPECT_NEAR(drop.Position().y, 0.25f, 0.03f);
  // Grown to three times its size, the crate has its middle at 1.5. It must be lifted as it grows
  // and not sink into the floor; the same goes for `whole`, whose part doubles and puts it at 1.
  EXPECT_NEAR(crate.Position().y, 1.5f, 0.05f);
  EXPECT_NEAR(whole.Position().y, 1, 0.05f);
  EXPECT_NEAR(cup.Position().y, 0.5f, 0.05f);
}

TEST(Body, FliesThroughNoWall) {
  TestScene scene;
  // Only 0.2 thick: at a speed of 47 a thing covers 0.47 in a hundredth of a second and could pass
  // from one side to the other between two steps.
  AddSolid({0, 0, 10}, {400, 400, 0.2f});
  std::vector<Body*> thrown;
  for (int i = 0; i < 60; ++i) {
    // Three apart, so that they do not meet each other. The small shift along z lets them reach
    // the wall at different points of a step.
    const Vec3 at(static_cast<float>(i % 10) * 3 - 15, static_cast<float>(i / 10) * 3, 0.037f * static_cast<float>(i));
    Object& thing = AddObject("thing", {.at = at});
    // Ball, capsule and a turned box on a child object take turns. As the speed alternates with
    // every second one, each shape flies at both speeds.
    if (i % 3 == 0) {
      thing.With<SphereCollider>().SetRadius(0.15f);
    } else if (i % 3 == 1) {
      thing.With<CapsuleCollider>().SetCapsule(0.1f, 0.5f, {0, 0.2f, 0});
    } else {
      const Inside inside(thing);
      Add<BoxCollider>("turned", {.at = {0.1f, 0, 0}, .turn = {20, 30, 40}, .scale = {0.2f, 0.4f, 0.3f}});
    }
    thrown.push_back(&thing.With<Body>());
    thrown.back()->SetGravity(false);
    thrown.back()->SetVelocity({0, 0, i % 2 == 0 ? 20 : 47});
  }
  scene.Run(2);
  for (const Body* body : thrown) EXPECT_LT(body->Position().z, 10) << body->Position().x << " " << body->Position().y;
}

TEST(Body, BouncesFromGreatHeights) {
  TestScene scene;
  AddSolid({0, -0.5f, 0}, {40, 1, 40});
  Body& ball = AddBall({0, 40, 0}, 0.7f);  // lands with 28 m/s
  float highest = 0;
  bool landed = false;
  for (int frame = 0; frame < 400; ++frame) {
    scene.Frames();
    // An upward speed marks the bounce. A check of the height could miss it, since the ball moves
    // almost half a metre per frame at 60 frames a second.
    landed |= ball.Velocity().y > 1;
    if (landed) highest = std::max(highest, ball.Position().y);
  }
  // 0.49 of the 40 it fell, so about 19.6.
  EXPECT_NEAR(highest, 0.7f * 0.7f * 40, 3);
}

TEST(Body, ComesBackAtRest) {
  TestScene scene;
  Body& ball = AddBall({0, 50, 0});
  ball.SetVelocity({3, -19, 0});
  ball.SetAngularVelocity({0, 700, 0});
  scene.Run(0.5f);
  ball.object().SetActive(false);
  ball.transform().SetPosition({0, 50, 0});
  ball.object().SetActive(true);
  // Going inactive drops the old motion, both speed and spin. A velocity set while the body is off
  // is kept, as the last lines show.
  EXPECT_EQ(ball.Velocity(), kZero);
  EXPECT_EQ(ball.AngularVelocity(), kZero);
  ball.object().SetActive(false);
  ball.SetVelocity({3, 0, 0});
  ball.object().SetActive(true);
  EXPECT_EQ(ball.Velocity(), Vec3(3, 0, 0)) << "thrown as it comes";
}

TEST(Body, ItsSettingsMayChangeAtAnyTime) {
  TestScene scene;
  AddSolid({0, -0.5f, 0}, {40, 1, 40}, {0, 0, 20});
  Body& crate = AddObject("crate", {.at = {0, 0.6f, 0}, .turn = {0, 0, 20}}).With<Body>();
  crate.With<BoxCollider>();
  scene.Run(4);
  const Vec3 rested = crate.Position();
  // The crate has come to rest by now, so the change has to reach a body that no longer moves.
  crate.m_friction = 0;
  scene.Run(1);
  EXPECT_GT(Distance(crate.Position(), rested), 1) << "it slides";

  Body& ball = AddBall({0, 30, 0});
  ball.SetGravity(false);
  ball.m_mass = 4;
  scene.Frames(2);
  // A push is divided by the mass, 8 / 4 = 2, whereas AddVelocityAt below adds its 3 whatever the
  // mass.
  ball.Push({8, 0, 0});
  EXPECT_NEAR(ball.Velocity().x, 2, 0.01f);
  ball.AddVelocityAt({0, 0, 3}, ball.Position());
  EXPECT_NEAR(ball.Velocity().z, 3, 0.01f);
}

TEST(Body, ConsistsOfWhatHangsBelowIt) {
  TestScene scene;
  AddSolid({0, -0.5f, 0}, {40, 1, 40});
  Body& crate = AddCrate({0, 0.5f, 0});
  // Solid on its own at first, it reaches from y 4 to 6 and carries the crate above at 6.5.
  BoxCollider& foot = AddSolid({0, 5, 0}, {0.5f, 2, 0.5f});
  Body& above = AddCrate({0, 6.5f, 0});
  scene.Run(4);
  crate.transform().SetPosition({0, 3.6f, 0});
  // Its lower end is now at 1.2, which is 2.4 below the middle of the crate. Once it belongs to
  // the crate, the two come to rest with the crate at y 2.4.
  foot.transform().SetPosition({0, 2.2f, 0});
  foot.object().SetParent(&crate.object());
  crate.SetAngularVelocity(kZero);
  scene.Run(0.6f);
  EXPECT_NEAR(crate.Position().y, 2.4f, 0.1f) << "it stands on its new foot";
  EXPECT_LT(above.Position().y, 5) << "which carries nobody up there any more";
  // The foot stays behind as a solid of its own, and the crate stands on its own underside again,
  // at 0.5.
  foot.object().SetParent(nullptr);
  crate.transform().Place({7, 0.6f, 0}, kNoRotation);
  scene.Run(2);
  EXPECT_NEAR(crate.Position().y, 0.5f, 0.03f);
}

TEST(Body, FollowsWhatItsPartsDo) {
  for (const bool turned : {false, true}) {
    TestScene scene;
    AddSolid({0, -0.5f, 0}, {40, 1, 40});
    Object& table = AddObject("table", {.at = {0, 1.3f, 0}});
    const Inside inside(table);
    auto& leg = Add<BoxCollider>("leg", {.scale = {0.6f, 2.6f, 0.6f}});
    Body& body = table.With<Body>();
    scene.Run(1);
    EXPECT_NEAR(body.Position().y, 1.3f, 0.02f);
    // Only the child is changed, while the body is at rest. Laid flat, the leg is 0.6 thick and
    // its middle comes down to 0.3. Raised by 0.9 within the body it still stands upright, so the
    // body sinks until the leg is back at 1.3.
    if (turned)
      leg.transform().SetLocalEulerAngles({90, 0, 0});
    else
      leg.transform().SetLocalPosition({0, 0.9f, 0});
    scene.Run(2);
    EXPECT_NEAR(leg.transform().Position().y, turned ? 0.3f : 1.3f, 0.03f) << turned;
  }
}

// Writes down what its object is told.
class Listener : public Component {
 public:
  std::string m_heard;

 protected:
  void ContactBegan(Collider& other) override { m_heard += "touches " + other.object().Name() + ";"; }
  void ContactEnded(Collider& other) override { m_heard += "leaves " + other.object().Name() + ";"; }
  void TriggerEntered(Collider& other) override { m_heard += "in " + other.object().Name() + ";"; }
  void TriggerLeft(Collider& other) override { m_heard += "out of " + other.object().Name() + ";"; }
};

TEST(Body, HearsWhatItsPartsTouch) {
  // Moved by physics or only by its transform, the whole must be told the same.
  for (const bool kinematic : {false, true}) {
    SCOPED_TRACE(kinematic);
    TestScene scene;
    AddSolid({0, -0.5f, 0}, {40, 1, 40}).object().SetName("floor");
    BoxCollider& lava = Add<BoxCollider>("lava", {.at = {5, 0.5f, 0}, .scale = {3, 1, 3}});
    lava.SetTrigger();
    Object& whole = AddObject("whole", {.at = {0, 2, 0}});
    whole.With<Listener>();
    {
      const Inside inside(whole);
      Add<BoxCollider>("part");
      // Reaches the floor from the start and would be heard if its contacts were passed on to the
      // whole.
      Add<BoxCollider>("sensor", {.scale = Vec3(5)}).SetTrigger();
    }
    whole.With<Body>([=](Body& body) { body.SetKinematic(kinematic); });
    scene.Run(0.1f);
    whole.transform().SetPosition({0, 0.5f, 0});
    scene.Run(0.5f);
    EXPECT_EQ(std::exchange(whole.Get<Listener>().m_heard, ""), "touches floor;") << "its triggers hear for themselves";
    // Still on the floor after the move, so the contact goes on and only the lava is news.
    whole.transform().SetPosition({5, 0.5f, 0});
    scene.Run(0.5f);
    EXPECT_EQ(std::exchange(whole.Get<Listener>().m_heard, ""), "in lava;");
    whole.transform().SetPosition({0, 9, 0});
    scene.Frames(2);
    EXPECT_EQ(whole.Get<Listener>().m_heard, "leaves floor;out of lava;");
  }
}

TEST(Joint, TellsTheForceThatItHolds) {
  TestScene scene;
  Body& hook = AddBall({0, 10, 0});
  hook.SetKinematic();
  Body& load = AddBall({0, 8, 0});
  load.m_mass = 3.7f;
  // The anchor is given relative to the load: 2 above y 8 is y 10, where the hook is.
  Joint& joint = load.With<Joint>([](Joint& link) { link.m_anchor = {0, 2, 0}; });
  EXPECT_EQ(joint.Force(), 0);
  joint.Connect(hook);
  scene.Run(2);
  // Hanging still, the joint carries just the weight of the load, 3.7 * 9.81 = 36.3.
  EXPECT_NEAR(joint.Force(), 3.7f * 9.81f, 0.5f);
  // The hook jumps 15 away in one go, and pulling the load after it within two frames takes far
  // more than its weight.
  hook.transform().Move({0, 15, 0});
  scene.Frames(2);
  EXPECT_GT(joint.Force(), 5000) << "torn away";
  joint.Disconnect();
  EXPECT_EQ(joint.Force(), 0);
}

TEST(Joint, HangsOneBodyOnAnother) {
  TestScene scene;
  Body& hand = AddBall({0, 10, 0});
  hand.SetKinematic();
  Body& ball = AddBall({2, 10, 0});
  Joint& joint = ball.With<Joint>([](Joint& link) { link.m_anchor = {-2, 0, 0}; });
  joint.Connect(hand);
  for (int frame = 0; frame < 120; ++frame) {
    hand.transform().Move({0.02f, 0, 0});
    scene.Frames();
    // Checked in each frame while the hand moves, so that a joint that stretches and recovers
    // later is caught too.
    ASSERT_NEAR(Distance(ball.Position(), hand.Position()), 2, 0.2f);
  }
  joint.Disconnect();
  scene.Run(1);
  EXPECT_GT(Distance(ball.Position(), hand.Position()), 4);
}

TEST(Joint, FollowsWhatBecomesOfItsBodies) {
  TestScene scene;
  Body& hand = AddBall({0, 50, 0});
  hand.SetKinematic();
  Body& ball = AddBall({2, 50, 0});
  ball.With<Joint>([](Joint& link) { link.m_anchor = {-2, 0, 0}; }).Connect(hand);
  scene.Run(0.5f);
  // The joint was made with a kinematic hand and must go on holding now that the hand falls as
  // well.
  hand.SetKinematic(false);
  scene.Run(1);
  EXPECT_LT(hand.Position().y, 48) << "both fall";
  EXPECT_NEAR(Distance(ball.Position(), hand.Position()), 2, 0.2f);
  hand.After(0.1f, [&] { hand.object().Destroy(); });  // after the steps of a frame: it is gone before the next one
  scene.Run(1);
  // The joint stays on the ball and has to report that the body at its other end is gone.
  EXPECT_FALSE(ball.Get<Joint>().Connected());
}

}  // namespace
