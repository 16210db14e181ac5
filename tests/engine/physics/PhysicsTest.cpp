/*
 * Asks physics for rays, sweeps, overlaps, bounds and closest points in small scenes whose answers
 * can be worked out by hand, and then checks that damaged or degenerate objects don't spoil the
 * rest of the world. A collider is one unit across unless it is scaled or resized, so a box at x =
 * 5 has its faces at 4.5 and 5.5. Some checks follow a change at once and others only after the
 * scene has run, and that difference is part of what they test.
 */
#include "TestScene.h"
#include "engine/motion/Walker.h"
#include "engine/objects/Layer.h"
#include "engine/physics/Body.h"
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
  // Its near face is at 8 - 0.5 = 7.5, hidden behind the wall unless a ray asks for layer 7 alone.
  Add<BoxCollider>("behind", {.at = {8, 0, 0}, .scale = {1, 10, 10}}).object().SetLayer({7});
  // The rays start inside this ball and must not report it.
  Add<SphereCollider>("around the start", {.at = {0, 2, 0}}).SetRadius(1);
  // Lies between the start and the wall. Rays pass through it because it is a trigger.
  Add<BoxCollider>("zone", {.at = {3, 2, 0}}).SetTrigger();

  const Vec3 from{0, 2, 0};
  // The direction is 30 long, yet the distance comes back as 4.5, in units of the world and not in
  // multiples of the direction.
  const auto hit = Physics::Raycast(from, {30, 0, 0});
  ASSERT_TRUE(hit);
  EXPECT_EQ(hit->collider, &wall);
  EXPECT_NEAR(hit->distance, 4.5f, 1e-3f);
  EXPECT_LT(Distance(hit->normal, {-1, 0, 0}), 1e-3f);
  EXPECT_LT(Distance(hit->point, {4.5f, 2, 0}), 1e-3f);

  // Ends 0.1 short of the wall.
  EXPECT_FALSE(Physics::Raycast(from, kRight, 4.4f));
  EXPECT_NEAR(Physics::Raycast(from, kRight, 100, Layer{7})->distance, 7.5f, 1e-3f);
  // The floor's top is at 0.5, so a line down to 0.6 stays above it and one down to 0.4 crosses
  // it.
  EXPECT_FALSE(Physics::Linecast(from, {0, 0.6f, 0}));
  EXPECT_TRUE(Physics::Linecast(from, {0, 0.4f, 0}));
  EXPECT_TRUE(Physics::Raycast({20, 0.5f, 0}, {0, -1, 0})) << "from the surface itself";
  // The distance is that of the ball's centre, which stops one radius before the wall: 4.5 - 0.25
  // = 4.25.
  EXPECT_NEAR(Physics::SphereCast(from, 0.25f, kRight, 100)->distance, 4.25f, 1e-3f);
  EXPECT_TRUE(wall.Raycast({{20, 0, 0}, {-1, 0, 0}}));
  EXPECT_FALSE(wall.Raycast({{20, 0, 0}, {1, 0, 0}}));

  // No step runs between this and the next ray. The result is used without a test, which works
  // because the box behind the wall is still there to be hit.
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
  // The probe spans 0.3 to 0.9 on x. Both boxes of the one object end at 0.5 and the ball begins
  // at 0.7, which makes three, the trigger included. With a radius of 0.05 it spans 0.55 to 0.65
  // and fits between them.
  EXPECT_EQ(Physics::Overlapping({0.6f, 0, 0}, 0.3f).size(), 3u);
  EXPECT_EQ(Physics::Overlapping({0.6f, 0, 0}, 0.05f).size(), 0u);
  EXPECT_EQ(Physics::Overlapping({0.6f, 0, 0}, 0.3f, Layer{3}).size(), 0u);
}

TEST(Physics, CollidersFollowTheirObject) {
  TestScene scene;
  BoxCollider& box = Add<BoxCollider>("box", {.scale = {2, 1, 1}});
  // The centre is scaled with the object: 0.5 * 2 puts it at x = 1, and the box reaches from 0 to
  // 2.
  box.SetCentre({0.5f, 0, 0});
  EXPECT_LT(Distance(box.WorldBounds().max, {2, 0.5f, 0.5f}), 1e-4f);
  EXPECT_LT(Distance(box.Closest({5, 0, 0}), {2, 0, 0}), 1e-4f);
  EXPECT_TRUE(box.Contains({1.9f, 0.4f, 0}));
  EXPECT_FALSE(box.Contains({1.9f, 0.6f, 0}));
  EXPECT_TRUE(Physics::Raycast({1.5f, 5, 0}, {0, -1, 0}));
  // The depth is now 0.05 to each side, so a ray at z = 0.2 misses.
  box.SetSize({1, 1, 0.1f});
  EXPECT_FALSE(Physics::Raycast({1.5f, 5, 0.2f}, {0, -1, 0})) << "another size counts at once";
  box.transform().SetPosition({10, 0, 0});
  // After a move the scene runs before the ray is cast. The box then spans 10 to 12.
  scene.Run(0.1f);
  EXPECT_TRUE(Physics::Raycast({11.5f, 5, 0}, {0, -1, 0}));

  CapsuleCollider& capsule = Add<CapsuleCollider>("capsule");
  // The answer keeps the height of 1, so that height still belongs to the straight side and not to
  // a round end.
  EXPECT_LT(Distance(capsule.Closest({3, 1, 0}), {0.5f, 1, 0}), 1e-4f);
}

TEST(Physics, AMeshIsSolidFromItsFront) {
  TestScene scene;
  MeshCollider& ground = Add<MeshCollider>("ground", {.at = {0, 1, 0}, .scale = {10, 1, 10}});
  // Seen from above the corners run counter-clockwise, so the front of both triangles faces up.
  // The scale makes it a square from -10 to 10 at a height of 1.
  ground.SetMesh(std::make_shared<CollisionMesh>(std::vector<Vec3>{{-1, 0, -1}, {-1, 0, 1}, {1, 0, 1}, {1, 0, -1}},
                                                 std::vector<uint32_t>{0, 1, 2, 0, 2, 3}));
  const auto hit = Physics::Raycast({9, 5, 9}, {0, -1, 0});
  ASSERT_TRUE(hit);
  EXPECT_LT(Distance(hit->point, {9, 1, 9}), 1e-3f);
  EXPECT_LT(Distance(hit->normal, kUp), 1e-3f);
  // From below the ray meets only backs and passes through.
  EXPECT_FALSE(Physics::Raycast({9, -5, 9}, kUp));
  EXPECT_LT(Distance(ground.Closest({30, 3, 0}), {10, 1, 0}), 1e-3f);
  EXPECT_LT(Distance(ground.Closest({2, -3, 0}), {2, 1, 0}), 1e-3f) << "also from behind";
  EXPECT_FALSE(ground.Contains({2, -3, 0}));

  // A negative scale on one axis reverses the winding of the triangles. The front must
  // nevertheless stay on top.
  ground.transform().SetLocalScale({-10, 1, 10});
  scene.Frames(2);
  EXPECT_TRUE(Physics::Raycast({9, 5, 8}, {0, -1, 0})) << "mirrored, too";
  EXPECT_FALSE(Physics::Raycast({9, -5, 8}, kUp));
}

TEST(Physics, CollidersAreWhereTheyAreDrawnBelowAScaledParent) {
  TestScene scene;
  Object& parent = AddObject("parent", {.scale = {4, 1, 1}});
  // The lambda limits the life of Inside, so the plank is created below the parent and the cube
  // further down is not. It returns a pointer because a plain auto return would copy the collider.
  BoxCollider& plank = *[&] {
    const Inside inside(parent);
    return &Add<BoxCollider>("plank", {.turn = {0, 90, 0}});
  }();
  // The plank is turned by 90 degrees, so the parent's stretch along x runs along the plank's own
  // z. Applying it to the plank's x would give {1, 1, 4}.
  EXPECT_LT(Distance(plank.WorldBounds().Size(), {4, 1, 1}), 1e-3f);
  BoxCollider& cube = Add<BoxCollider>("cube", {.at = {9, 0, 0}, .turn = {0, 90, 0}});
  // A new parent must not change the size in the world, so the local scale has to make up for the
  // stretch. Leaving the parent brings it back to one.
  cube.object().SetParent(&parent);
  EXPECT_LT(Distance(cube.WorldBounds().Size(), kOne), 1e-3f);
  EXPECT_LT(Distance(cube.transform().Scale(), kOne), 1e-3f);
  cube.object().SetParent(nullptr);
  EXPECT_LT(Distance(cube.transform().LocalScale(), kOne), 1e-3f);
}

using Things = std::vector<Object*>;

// One row of the table. The first function must add at least two things, since the test looks at
// things[1]; the second does the damage once they have come to rest.
struct Mishap {
  const char* name;
  // How many errors the scene is told to expect in this row.
  int errors;
  void (*begins)(Things& things);
  void (*goesOn)(Things& things);
};

void AddCrates(Things& things) {
  // The crates end at 1.5 and begin at 1.51, so they stand side by side with a gap of 0.01.
  for (const float x : {1.0f, 2.01f}) {
    things.push_back(&AddObject("crate", {.at = {x, 0.5f, 0}}));
    things.back()->With<BoxCollider>();
    things.back()->With<Body>();
  }
}

// Any ordered comparison with it is false, so it slips past checks such as "is it too large?" and
// spreads through sums.
constexpr float kNoNumber = std::numeric_limits<float>::quiet_NaN();

// Whatever becomes of two things, the floor must be found as before.
TEST(Physics, NoMishapOpensTheFloor) {
  const auto nothing = [](Things&) {};
  const auto moveAll = [](Things& things) {
    for (Object* thing : things) thing->transform().Move({0.3f, 0.1f, 0});
  };
  // Pushes the second thing towards the first, so a crate that was left untouched runs into the
  // place of the changed one.
  const auto push = [](Things& things) { things[1]->Get<Body>().Push({-3, 0, 0}); };
  const Mishap mishaps[] = {
      {"meshes without triangles", 0,
       [](Things& things) {
         for (int i = 0; i < 2; ++i) things.push_back(&Add<MeshCollider>("nothing").object());
       },
       moveAll},
      {"balls of no size", 0,
       [](Things& things) {
         for (const float x : {0.0f, 3.0f}) {
           things.push_back(&AddObject("drop", {.at = {x, 2, 0}, .scale = kZero}));
           things.back()->With<SphereCollider>();
           things.back()->With<Body>();
         }
       },
       nothing},
      {"capsules of no size", 0,
       [](Things& things) {
         for (const float x : {0.0f, 3.0f}) {
           things.push_back(&AddObject("drop", {.at = {x, 2, 0}, .scale = kZero}));
           things.back()->With<CapsuleCollider>();
           things.back()->With<Body>();
         }
       },
       nothing},
      {"solids put nowhere", 2,
       [](Things& things) {
         for (int i = 0; i < 2; ++i) things.push_back(&AddSolid({0, 3, 0}, kOne).object());
       },
       [](Things& things) {
         for (Object* thing : things) thing->transform().SetPosition({0, kNoNumber, 0});
       }},
      {"bodies put nowhere", 2, AddCrates,
       [](Things& things) {
         for (Object* thing : things) thing->transform().SetPosition({0, kNoNumber, 0});
       }},
      {"bodies thrown at no speed", 2, AddCrates,
       [](Things& things) {
         for (Object* thing : things) thing->Get<Body>().SetVelocity({kNoNumber, 0, 0});
       }},
      {"a resting crate loses its collider", 0, AddCrates,
       [](Things& things) { things[0]->Get<BoxCollider>().Remove(); }},
      {"a resting crate's collider is disabled", 0, AddCrates,
       [](Things& things) { things[0]->Get<BoxCollider>().Enable(false); }},
      {"a resting crate becomes a trigger", 0, AddCrates,
       [](Things& things) { things[0]->Get<BoxCollider>().SetTrigger(); }},
  };
  for (const Mishap& mishap : mishaps) {
    SCOPED_TRACE(mishap.name);
    TestScene scene;
    scene.ExpectErrors(mishap.errors);
    AddSolid({0, -0.5f, 0}, {60, 1, 60});
    Walker& walker = Add<Walker>("walker", {.at = {-9, 0, 0}});
    Things things;
    mishap.begins(things);
    scene.Run(5);  // crates sleep
    mishap.goesOn(things);
    // Gives the damage time to take effect before anything is pushed.
    scene.Frames(2);
    // Some rows, such as the meshes, have no Body to push.
    if (things[1]->Find<Body>()) push(things);
    scene.Run(1);
    // The rays come down at z = 5, beside the things and the walker at z = 0, so only the floor
    // can answer them.
    for (const float x : {-9.0f, -0.3f, 7.0f}) EXPECT_TRUE(Physics::Raycast({x, 9, 5}, {0, -1, 0})) << x;
    EXPECT_NEAR(walker.At().y, 0, 0.01f);
    // A body made after the damage must still fall and land: its middle comes to rest half an edge
    // above the floor, at 0.5.
    Body& later = AddObject("later", {.at = {-5, 2, 0}}).With<Body>();
    later.With<BoxCollider>();
    scene.Run(2);
    EXPECT_NEAR(later.Position().y, 0.5f, 0.03f);
  }
}

}  // namespace
