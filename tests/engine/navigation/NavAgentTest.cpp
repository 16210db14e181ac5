/*
 * Sends NavAgents round the house of a Yard and checks their way, their arrival and how near they
 * come to each other. Yard builds the blocks first and the navigation from them, then runs a
 * frame; a test that adds blocks has to do the same again. After SetDestination the agents move as
 * frames run, mostly through RunUntilArrived, which also keeps the smallest distance between two
 * agents. Other tests switch agents off, move them by hand or throw them off the mesh.
 */
#include "TestScene.h"
#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavMesh.h"
#include "engine/navigation/NavPath.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/TriggerRelay.h"

namespace {

void AddBlock(Vec3 at, Vec3 size) { Add<BoxCollider>("block", {.at = at, .scale = size}); }

// A floor with a house in the middle.
struct Yard : TestScene {
  Yard() {
    // The floor's top is at y = 0 and it reaches 20 to each side. The house covers 5 to each side
    // of the middle and is 3 high.
    AddBlock({0, -0.5f, 0}, {40, 1, 40});
    AddBlock({0, 1.5f, 0}, {10, 3, 10});
    AddNavigation();
    Frames();
  }
  bool RunUntilArrived(const std::vector<NavAgent*>& agents, float seconds) {
    for (float t = 0; t < seconds; t += Time::kFrame) {
      // Asked before a frame is run, so agents that are already there cost no time. False means
      // that the time ran out with at least one still on its way.
      if (std::ranges::all_of(agents, &NavAgent::Arrived)) return true;
      Frames();
      for (const NavAgent* a : agents)
        for (const NavAgent* b : agents)
          if (a != b) m_closest = std::min(m_closest, Distance(a->Position(), b->Position()));
    }
    return false;
  }
  float m_closest = kInfinity;  // that any two agents came to each other
};

TEST(NavAgent, WalksRoundCornersToItsDestination) {
  Yard yard;
  // Placed 0.3 too high, it has to be on the floor at once, before any frame.
  auto& agent = Add<NavAgent>("agent", {.at = {-10, 0.3f, 0}});
  EXPECT_EQ(agent.Position().y, 0);
  EXPECT_FALSE(agent.Arrived());
  const Vec3 jumping(10, 2, 1);
  ASSERT_TRUE(agent.SetDestination(jumping));
  NavPath path;
  path.Find(agent.Position(), jumping);
  EXPECT_NEAR(agent.RemainingDistance(), path.Length(), 0.01f);

  for (int i = 0; i < 120; ++i) {
    // The same destination is given again in each of the 120 frames, which mustn't slow the agent
    // down. After 2 s it should have covered twice its speed, less a little for starting.
    agent.SetDestination(jumping);
    yard.Frames();
  }
  EXPECT_NEAR(agent.RemainingDistance(), path.Length() - 2 * agent.m_speed, 1.0f);
  EXPECT_LT(Angle(agent.transform().Forward(), agent.Velocity()), 20);
  EXPECT_TRUE(yard.RunUntilArrived({&agent}, 8));
  yard.Frames();
  // The destination was 2 above the floor, as for a jumping target, and the agent ends on the
  // floor below it.
  EXPECT_LT(Distance(agent.Position(), {10, 0, 1}), 0.01f);
  EXPECT_EQ(agent.Velocity(), kZero);

  // Standing, its rotation is anybody's.
  agent.transform().SetEulerAngles({0, 70, 0});
  yard.Run(0.5f);
  EXPECT_NEAR(agent.transform().EulerAngles().y, 70, 0.01f);
}

TEST(NavAgent, StopsWhereItIsTold) {
  Yard yard;
  auto& agent = Add<NavAgent>("agent", {.at = {-15, 0, -15}});
  agent.m_stoppingDistance = 2;
  agent.m_turns = false;
  agent.SetDestination({15, 0, -15});
  yard.Run(1);
  agent.Stop();
  yard.Run(1);
  const Vec3 stopped = agent.Position();
  yard.Run(1);
  EXPECT_EQ(agent.Position(), stopped);
  // The line at z = -15 passes clear of the house, so the distance left is simply the difference
  // in x.
  EXPECT_NEAR(agent.RemainingDistance(), 15 - stopped.x, 0.1f);
  agent.GoOn();
  EXPECT_TRUE(yard.RunUntilArrived({&agent}, 15));
  yard.Run(1);
  // The stopping distance of 2 is taken off the destination at 15.
  EXPECT_NEAR(agent.Position().x, 13, 0.1f);
  EXPECT_EQ(agent.transform().Rotation(), kNoRotation);

  agent.SetDestination({-15, 0, -15});
  yard.Run(1);
  agent.ClearPath();
  EXPECT_FALSE(agent.HasPath());
  EXPECT_EQ(agent.RemainingDistance(), kInfinity);
  yard.Run(1);
  EXPECT_EQ(agent.Velocity(), kZero);
}

TEST(NavAgent, GoesAsNearAsThereIsAWay) {
  Yard yard;
  auto& agent = Add<NavAgent>("agent", {.at = {-15, 0, 0}});
  ASSERT_TRUE(agent.SetDestination({0, 3, 0}));  // on the roof
  EXPECT_TRUE(yard.RunUntilArrived({&agent}, 10));
  // The roof can't be reached, so the agent ends beside the house, whose wall is at x = -5.
  EXPECT_NEAR(agent.Position().x, -5.5f, 0.5f);
  EXPECT_FALSE(agent.SetDestination({0, 100, 0}));
  // A destination with no mesh near it is refused, and the path from before stays.
  EXPECT_TRUE(agent.HasPath());
}

TEST(NavAgent, LeavesItsObjectAloneWhileItIsOff) {
  Yard yard;
  auto& agent = Add<NavAgent>("agent", {.at = {-15, 0, 0}});
  agent.SetDestination({15, 0, 0});
  yard.Run(1);
  agent.Enable(false);
  const Vec3 seat(0, 7, 0);
  agent.transform().SetPosition(seat);
  // Switched off, the agent refuses destinations and places, and leaves the object where the test
  // has put it.
  EXPECT_FALSE(agent.SetDestination({15, 0, 0}));
  EXPECT_FALSE(agent.Place({15, 0, 0}));
  agent.Stop();
  yard.Run(0.5f);
  EXPECT_EQ(agent.Position(), seat);
  EXPECT_EQ(agent.RemainingDistance(), kInfinity);

  agent.Enable();  // too high above the mesh still
  EXPECT_FALSE(agent.SetDestination({15, 0, 0}));
  EXPECT_EQ(agent.Position(), seat);

  agent.transform().SetPosition({10, 1, 0});
  // At 1 above the floor the mesh is near enough, so the call succeeds and sets the agent down
  // before any frame.
  EXPECT_TRUE(agent.SetDestination({15, 0, 0}));
  EXPECT_LT(Distance(agent.Position(), {10, 0, 0}), 0.01f);
  yard.Run(0.5f);
  EXPECT_GT(agent.Position().x, 10.5f);

  EXPECT_TRUE(agent.Place({-10, 1, 5}));
  EXPECT_LT(Distance(agent.Position(), {-10, 0, 5}), 0.01f);
  EXPECT_FALSE(agent.HasPath());
}

TEST(NavAgent, IsNoticedByTriggers) {
  Yard yard;
  auto& agent = Add<NavAgent>("agent", {.at = {-15, 0, 0}});
  const auto& body = agent.With<CapsuleCollider>();
  auto& door = Add<TriggerRelay>("door", {.at = {-12, 1, 0}});
  door.With<BoxCollider>().SetTrigger();
  int entered = 0, left = 0;
  // Compares addresses, so only the agent's own capsule counts. Adding the result of the
  // comparison adds 1 or 0.
  door.OnEntered = [&](Collider& other) { entered += &other == &body; };
  door.OnLeft = [&](Collider& other) { left += &other == &body; };
  agent.SetDestination({-8, 0, 0});
  EXPECT_TRUE(yard.RunUntilArrived({&agent}, 5));
  EXPECT_EQ(entered, 1);
  EXPECT_EQ(left, 1);
}

std::vector<NavAgent*> AddRing(Yard& yard) {
  std::vector<NavAgent*> agents;
  for (int i = 0; i < 12; ++i) {
    const Vec3 at = Vec3(12, 0, 12) + Yaw(static_cast<float>(i) * 30) * Vec3(0, 0, 6);
    agents.push_back(&Add<NavAgent>("agent", {.at = at}));
    // Sends the agent to the opposite point of the ring round (12, 0, 12), for instance from (12,
    // 0, 18) to (12, 0, 6). All twelve straight ways cross in the middle.
    agents.back()->SetDestination(Vec3(24, 0, 24) - at);
  }
  EXPECT_TRUE(yard.RunUntilArrived(agents, 15));
  return agents;
}

TEST(NavAgent, AvoidsTheOthers) {
  std::vector<Vec3> first;
  {
    // The inner block ends the first yard before the second is built, so the second run starts
    // from nothing.
    Yard yard;
    for (const NavAgent* agent : AddRing(yard)) first.push_back(agent->Position());
    EXPECT_GT(yard.m_closest, 0.6f);
  }
  Yard yard;  // the same again moves in the same way
  std::size_t i = 0;
  for (const NavAgent* agent : AddRing(yard)) EXPECT_EQ(agent->Position(), first[i++]);
}

TEST(NavAgent, ArrivesBesideThoseWhoCameBefore) {
  Yard yard;
  std::vector<NavAgent*> agents;
  for (int i = 0; i < 10; ++i) {
    agents.push_back(&Add<NavAgent>("agent", {.at = {static_cast<float>(2 * i) - 10, 0, -10}}));
    agents.back()->SetDestination({15, 0, 0});
  }
  EXPECT_TRUE(yard.RunUntilArrived(agents, 20));
  EXPECT_GT(yard.m_closest, 0.6f);
  // Ten agents can't share one point, so those who come late must count as arrived a little way
  // off, within 3.5.
  for (const NavAgent* agent : agents) EXPECT_LT(Distance(agent->Position(), {15, 0, 0}), 3.5f);
}

TEST(NavAgent, PassesInANarrowPassage) {
  Yard yard;
  // With the house, the blocks leave two gaps of 1.1, from z = 5 to 6.1 and from 8.9 to 10. Both
  // agents start before the second one, at opposite ends.
  AddBlock({0, 1.5f, 7.5f}, {10, 3, 2.8f});
  AddBlock({0, 1.5f, 12}, {10, 3, 4});
  AddBlock({0, 1.5f, -13}, {10, 3, 16});
  AddBlock({0, 1.5f, 17.5f}, {10, 3, 7});
  // The mesh was built before these blocks were there, so it is built anew.
  AddNavigation();
  yard.Frames();
  auto& a = Add<NavAgent>("a", {.at = {-10, 0, 9.5f}});
  auto& b = Add<NavAgent>("b", {.at = {10, 0, 9.5f}});
  a.SetDestination(b.Position());
  b.SetDestination(a.Position());
  EXPECT_TRUE(yard.RunUntilArrived({&a, &b}, 12));
}

TEST(NavAgent, HuntersCatchWhoIsSlower) {
  for (const bool brakes : {true, false}) {
    Yard yard;
    auto& hunter = Add<NavAgent>("hunter", {.at = {-18, 0, -15}});
    hunter.m_speed = 7;
    hunter.m_brakes = brakes;
    Vec3 prey(-16, 0, -15);
    float nearest = kInfinity;
    for (int frame = 0; frame < 290; ++frame) {
      // The prey runs at 5.1 against the hunter's 7 and starts 2 ahead, so 1.9 a second are gained
      // at full speed. A hunter that brakes slows down before the moving destination and never
      // gets within 1.
      prey.x += 5.1f * Time::kFrame;
      hunter.SetDestination(prey);
      yard.Frames();
      nearest = std::min(nearest, Distance(hunter.Position(), prey));
    }
    if (brakes) {
      EXPECT_GT(nearest, 1);
      continue;
    }
    EXPECT_LT(nearest, 0.3f);
    hunter.m_stoppingDistance = 2;
    hunter.SetDestination({-10, 0, -15});
    // From about x = 8.6 to -8 takes some 2.4 s at speed 7, so 5 s leave time to see that it
    // stays.
    yard.Run(5);
    EXPECT_NEAR(hunter.Position().x, -8, 0.15f) << "there it stands at once";
    EXPECT_EQ(hunter.Velocity(), kZero);
  }
}

TEST(NavAgent, ComesBackWhenItWasThrownOff) {
  // High above the floor, beyond its edge and below it, and past its corner, as the floor ends at
  // 20.
  for (const Vec3 thrown : {Vec3(15, 9, 0), Vec3(27, -1, 3), Vec3(25, 6, 25)}) {
    SCOPED_TRACE(thrown.x);
    Yard yard;
    auto& agent = Add<NavAgent>("agent", {.at = {15, 0, 0}});
    agent.Enable(false);
    agent.transform().SetPosition(thrown);
    agent.Enable();
    Vec3 before = thrown;
    for (int frame = 0; frame < 150; ++frame) {
      yard.Frames();
      // A frame is a sixtieth of a second, so 0.4 allows a speed of up to 24 on the way back.
      ASSERT_LT(Distance(agent.Position(), before), 0.4f) << "without a leap";
      before = agent.Position();
    }
    EXPECT_TRUE(agent.OnMesh());
    EXPECT_TRUE(agent.SetDestination({15, 0, 5}));
    EXPECT_TRUE(yard.RunUntilArrived({&agent}, 9));
    EXPECT_TRUE(agent.Place(thrown));
    EXPECT_EQ(agent.Velocity(), kZero);
  }
}

}  // namespace
