#include "TestScene.h"
#include "engine/objects/Layer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/SphereCollider.h"

namespace {

TEST(Physics, RaysMeetTheNearestSolidThing) {
  TestScene scene;
  Add<BoxCollider>("floor", {.scale = {100, 1, 100}});
  BoxCollider& wall = Add<BoxCollider>("wall", {.at = {5, 0, 0}, .scale = {1, 10, 10}});
  Add<BoxCollider>("behind", {.at = {8, 0, 0}, .scale = {1, 10, 10}}).object().SetLayer({7});
  Add<SphereCollider>("around the start", {.at = {0, 2, 0}}).SetRadius(1);
  Add<BoxCollider>("zone", {.at = {3, 2, 0}}).SetTrigger();

  const Vec3 from{0, 2, 0};
  const auto hit = Physics::Raycast(from, {30, 0, 0});
  ASSERT_TRUE(hit);
  EXPECT_EQ(hit->collider, &wall);
  EXPECT_NEAR(hit->distance, 4.5f, 1e-3f);
  EXPECT_LT(Distance(hit->normal, {-1, 0, 0}), 1e-3f);
  EXPECT_LT(Distance(hit->point, {4.5f, 2, 0}), 1e-3f);

  EXPECT_FALSE(Physics::Raycast(from, kRight, 4.4f));
  EXPECT_NEAR(Physics::Raycast(from, kRight, 100, Layer{7})->distance, 7.5f, 1e-3f);
  EXPECT_FALSE(Physics::Linecast(from, {0, 0.6f, 0}));
  EXPECT_TRUE(Physics::Linecast(from, {0, 0.4f, 0}));
  EXPECT_TRUE(Physics::Raycast({20, 0.5f, 0}, {0, -1, 0})) << "from the surface itself";
  EXPECT_NEAR(Physics::SphereCast(from, 0.25f, kRight, 100)->distance, 4.25f, 1e-3f);
  EXPECT_TRUE(wall.Raycast({{20, 0, 0}, {-1, 0, 0}}));
  EXPECT_FALSE(wall.Raycast({{20, 0, 0}, {1, 0, 0}}));

  wall.object().Destroy();
  EXPECT_NE(Physics::Raycast(from, kRight)->collider, &wall) << "gone at once";
}

TEST(Physics, OverlapsFindEveryColliderOnce) {
  TestScene scene;
  Object& object = AddObject("two boxes");
  object.With<BoxCollider>();
  object.With<BoxCollider>().SetTrigger();
  Add<SphereCollider>("near", {.at = {1.2f, 0, 0}});
  Add<BoxCollider>("far", {.at = {3, 0, 0}});
  EXPECT_EQ(Physics::Overlapping({0.6f, 0, 0}, 0.3f).size(), 3u);
  EXPECT_EQ(Physics::Overlapping({0.6f, 0, 0}, 0.05f).size(), 0u);
  EXPECT_EQ(Physics::Overlapping({0.6f, 0, 0}, 0.3f, Layer{3}).size(), 0u);
}

TEST(Physics, CollidersFollowTheirObject) {
  TestScene scene;
  BoxCollider& box = Add<BoxCollider>("box", {.scale = {2, 1, 1}});
  box.SetCentre({0.5f, 0, 0});
  EXPECT_LT(Distance(box.WorldBounds().max, {2, 0.5f, 0.5f}), 1e-4f);
  EXPECT_LT(Distance(box.Closest({5, 0, 0}), {2, 0, 0}), 1e-4f);
  EXPECT_TRUE(box.Contains({1.9f, 0.4f, 0}));
  EXPECT_FALSE(box.Contains({1.9f, 0.6f, 0}));
  EXPECT_TRUE(Physics::Raycast({1.5f, 5, 0}, {0, -1, 0}));
  box.SetSize({1, 1, 0.1f});
  EXPECT_FALSE(Physics::Raycast({1.5f, 5, 0.2f}, {0, -1, 0})) << "another size counts at once";
  box.transform().SetPosition({10, 0, 0});
  scene.Run(0.1f);
  EXPECT_TRUE(Physics::Raycast({11.5f, 5, 0}, {0, -1, 0}));

  CapsuleCollider& capsule = Add<CapsuleCollider>("capsule");
  EXPECT_LT(Distance(capsule.Closest({3, 1, 0}), {0.5f, 1, 0}), 1e-4f);
}

TEST(Physics, AMeshIsSolidFromItsFront) {
  TestScene scene;
  MeshCollider& ground = Add<MeshCollider>("ground", {.at = {0, 1, 0}, .scale = {10, 1, 10}});
  ground.SetMesh(std::make_shared<CollisionMesh>(std::vector<Vec3>{{-1, 0, -1}, {-1, 0, 1}, {1, 0, 1}, {1, 0, -1}},
                                                 std::vector<uint32_t>{0, 1, 2, 0, 2, 3}));
  const auto hit = Physics::Raycast({9, 5, 9}, {0, -1, 0});
  ASSERT_TRUE(hit);
  EXPECT_LT(Distance(hit->point, {9, 1, 9}), 1e-3f);
  EXPECT_LT(Distance(hit->normal, kUp), 1e-3f);
  EXPECT_FALSE(Physics::Raycast({9, -5, 9}, kUp));
  EXPECT_LT(Distance(ground.Closest({30, 3, 0}), {10, 1, 0}), 1e-3f);
  EXPECT_LT(Distance(ground.Closest({2, -3, 0}), {2, 1, 0}), 1e-3f) << "also from behind";
  EXPECT_FALSE(ground.Contains({2, -3, 0}));
}

}  // namespace
