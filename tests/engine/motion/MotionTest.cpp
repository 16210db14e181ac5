/*
 * Runs characters among triggers, floors and bouncing balls to check what they are told and that
 * chance repeats. Visitor counts the callbacks it gets while it walks and is teleported between
 * two zones. Outcome builds a random scene from a fixed seed, runs it and returns the final
 * places, and two of its runs must agree.
 */
#include "TestScene.h"
#include "engine/maths/Random.h"
#include "engine/motion/Walker.h"
#include "engine/physics/Body.h"
#include "engine/physics/SphereCollider.h"

namespace {

// A character who writes down whom it meets.
class Visitor : public Walker {
 public:
  int m_entered = 0, m_left = 0, m_began = 0, m_stayed = 0;

 protected:
  void TriggerEntered(Collider&) override { ++m_entered; }
  void TriggerLeft(Collider&) override { ++m_left; }
  void ContactBegan(Collider&) override { ++m_began; }
  void ContactStays(Collider&) override { ++m_stayed; }
};

TEST(Motion, CharactersMeetTriggersAndFloors) {
  TestScene scene;
  AddSolid({0, -0.5f, 0}, {100, 1, 100});
  // The zone reaches from x = 4 to 6, and a second at speed 10 takes the visitor in and out again.
  BoxCollider& zone = AddSolid({5, 1, 0}, {2, 2, 2});
  zone.SetTrigger();
  AddSolid({30, 1, 0}, {2, 2, 2}).SetTrigger();
  Visitor& visitor = Add<Visitor>("visitor");
  visitor.m_walk = {10, 0, 0};
  scene.Run(1);
  EXPECT_EQ(visitor.m_entered, 1);
  EXPECT_EQ(visitor.m_left, 1);
  EXPECT_EQ(visitor.m_began, 1) << "the floor";
  // The step in which the contact begins isn't counted as staying, which leaves about 49 of the 50
  // steps in a second.
  EXPECT_NEAR(visitor.m_stayed, 49, 2) << "in every step";
  visitor.m_walk = kZero;
  visitor.m_motor->SetPosition({30, 0, 0});
  // Callbacks come with the steps, and two frames make sure that one falls in between.
  scene.Frames(2);
  EXPECT_EQ(visitor.m_entered, 2) << "a teleport into the second";
  visitor.m_motor->SetPosition({5, 0, 0});
  scene.Frames(2);
  EXPECT_EQ(visitor.m_left, 2);
  EXPECT_EQ(visitor.m_entered, 3) << "and out of it into the first";
  zone.Enable(false);
  scene.Frames(2);
  zone.Enable();
  scene.Frames(2);
  EXPECT_EQ(visitor.m_left, 2) << "a trigger goes without a word";
  EXPECT_EQ(visitor.m_entered, 4);
}

class Wanderer : public Walker {
 protected:
  // Draws from the shared Random in each step, so the order in which the wanderers are stepped
  // also decides the outcome.
  void PhysicsStep() override {
    if (Random::Chance(0.05f)) m_walk = Yaw(Random::Between(0.0f, 360.0f)) * Vec3(0, 0, 6);
    if (m_motor->Ground().stable && m_motor->Walled()) m_jump = 10;
  }
};

// Runs a busy scene of chance and returns where everything ended.
std::vector<Vec3> Outcome() {
  TestScene scene;
  // Seeded before anything is placed, because the places and the later walks use up the same row
  // of random numbers.
  Random::Seed(5);
  AddSolid({0, -0.5f, 0}, {400, 1, 400});
  std::vector<Ref<Component>> things;
  const auto anywhere = [] {
    return Vec3(Random::Between(-8.0f, 8.0f), Random::Between(1.0f, 5.0f), Random::Between(-8.0f, 8.0f));
  };
  for (int i = 0; i < 30; ++i) AddSolid(anywhere(), {2, 1, 2}, {0, Random::Between(0.0f, 90.0f), 0});
  for (int i = 0; i < 15; ++i) {
    things.emplace_back(Add<Wanderer>("wanderer", {.at = anywhere()}));
    SphereCollider& ball = Add<SphereCollider>("ball", {.at = anywhere()});
    things.emplace_back(ball.With<Body>([](Body& body) { body.m_bounce = 0.8f; }));
  }
  scene.Run(20);
  std::vector<Vec3> places;
  for (const auto& thing : things) places.push_back(thing->Position());
  return places;
}

TEST(Motion, TheSameSeedGivesTheSameGame) {
  const std::vector<Vec3> first = Outcome();
  // Compared exactly: the smallest difference in a step would grow with each bounce over 20
  // seconds.
  EXPECT_EQ(Outcome(), first);
  for (const Vec3 place : first) EXPECT_GT(place.y, -0.01f);
}

}  // namespace
