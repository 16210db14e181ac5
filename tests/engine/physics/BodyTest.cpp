#include "TestScene.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Joint.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/SphereCollider.h"

namespace {

BoxCollider& AddSolid(Vec3 at, Vec3 size, Vec3 turn = kZero) {
  return Add<BoxCollider>("solid", {.at = at, .turn = turn, .scale = size});
}

Body& AddBall(Vec3 at, float bounce = 0) {
  Object& ball = AddObject("ball", {.at = at});
  ball.With<SphereCollider>().SetRadius(0.25f);
  return ball.With<Body>([bounce](Body& body) { body.m_bounce = bounce; });
}

TEST(Body, AThrownBallBounces) {
  TestScene scene;
  AddSolid({0, -0.5f, 0}, {20, 1, 20});
  Body& ball = AddBall({0, 5, 0}, 0.7f);
  Body& dull = AddBall({3, 5, 0});
  float highest = 0, highestDull = 0;
  bool landed = false;
  for (int frame = 0; frame < 150; ++frame) {
    scene.Frames();
    landed |= ball.Position().y < 0.4f;
    if (!landed) continue;
    highest = std::max(highest, ball.Position().y);
    highestDull = std::max(highestDull, dull.Position().y);
  }
  EXPECT_NEAR(highest, 0.7f * 0.7f * 4.75f + 0.25f, 0.4f);
  EXPECT_LT(highestDull, 0.6f);
  scene.Run(6);
  EXPECT_NEAR(ball.Position().y, 0.25f, 0.02f);
}

TEST(Body, ABoxRestsOnASlope) {
  TestScene scene;
  AddSolid(kZero, {20, 1, 20}, {0, 0, 20});
  Object& box = AddObject("box", {.at = {0, 1.1f, 0}, .turn = {0, 0, 20}});
  box.With<Body>();
  box.With<BoxCollider>();
  scene.Run(1);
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
  near.Explode(500, kZero, 40);
  far.Explode(500, kZero, 40);
  spun.AddVelocityAt({0, 0, 3}, {0.25f, 50, 0});
  EXPECT_NEAR(near.Velocity().x, 9.5f, 0.01f);
  EXPECT_NEAR(far.Velocity().z, 2.5f, 0.01f);
  EXPECT_NEAR(spun.Velocity().z, 3, 0.01f);
  scene.Run(0.1f);
  EXPECT_LT(spun.AngularVelocity().y, -100);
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
  hand.SetKinematic(false);
  scene.Run(1);
  EXPECT_LT(hand.Position().y, 48) << "both fall";
  EXPECT_NEAR(Distance(ball.Position(), hand.Position()), 2, 0.2f);
  hand.After(0.1f, [&] { hand.object().Destroy(); });  // after the steps of a frame: it is gone before the next one
  scene.Run(1);
  EXPECT_FALSE(ball.Get<Joint>().Connected());
}

}  // namespace
