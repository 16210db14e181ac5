/*
 * Lets an actor ride platforms that travel, turn or fade, and compares places at chosen times with
 * a timetable worked out by hand. AddUnder puts the platform beneath the actor and sets it up
 * before the scene runs; the tests then run from one moment to the next.
 */
#include "../characters/Actor.h"
#include "gameplay/machines/FadingPlatform.h"
#include "gameplay/machines/MovingPlatform.h"
#include "gameplay/machines/RotatingPlatform.h"
#include "props/course/Platform.h"

namespace {

// An actor that stands on a platform.
struct Rider : Actor<> {
  template <class Mover>
  Mover& AddUnder(const std::function<void(Mover&)>& setup) {
    const Building building;
    auto& platform = Add<Platform>("platform", {.size = {6, 1, 6}}).template With<Mover>();
    setup(platform);
    return platform;
  }
};

TEST(MovingPlatform, CarriesFromEndToEndAndRestsThere) {
  Rider rider;
  auto& ferry = rider.AddUnder<MovingPlatform>([](MovingPlatform& moves) {
    moves.m_useSelfAsStart = moves.m_useOffset = true;
    moves.m_offset = {0, 0, 10};
    moves.m_moveSpeed = 2;
    moves.m_waitTime = 1;
    moves.m_startDelay = 0.5f;
  });
  // Off at 0.5, 10 m at 2 m/s take 5 s, and each stop lasts 1 s: it arrives at 5.5, leaves at 6.5,
  // is back at 11.5, leaves at 12.5 and arrives at 17.5. The samples lie 0.1 s to either side.
  const struct { float until, at; } stops[] = {{0.4f, 0}, {5.6f, 10}, {6.4f, 10}, {11.6f, 0}, {12.4f, 0}, {17.6f, 10}};
  float now = 0;
  for (const auto& stop : stops) {
    rider.Run(stop.until - now);
    now = stop.until;
    EXPECT_NEAR(ferry.Position().z, stop.at, 0.01f) << "after " << now;
    EXPECT_NEAR(rider.At().z, stop.at, 0.02f) << "after " << now;
  }
}

TEST(MovingPlatform, GoesBetweenMarkers) {
  Rider rider;
  auto& from = AddObject("from", {.at = {0, 0, -1}});
  auto& to = AddObject("to", {.at = {0, 3, -1}});
  auto& ferry = rider.AddUnder<MovingPlatform>([&](MovingPlatform& moves) {
    moves.m_start = from.transform();
    moves.m_end = to.transform();
    moves.m_waitTime = 1;
  });
  // The wait of 1 s keeps it resting at the upper marker when this moment comes, so the places can
  // be compared exactly.
  rider.Run(1.5f);
  EXPECT_EQ(ferry.Position(), to.Position());
}

TEST(RotatingPlatform, TurnsItsRidersStepByStep) {
  Rider rider;
  rider.motor.SetPosition({0, 0, 2});
  auto& wheel = rider.AddUnder<RotatingPlatform>([](RotatingPlatform& turns) {
    turns.m_rotateTime = 1;
    turns.m_startDelay = 2;
  });
  // A quarter turn takes 1 s and is followed by 2 s of rest, the first starting at once: it turns
  // from 0 to 1, 3 to 4, 6 to 7 and 9 to 10.
  const struct {
    float until;
    Vec3 rider;
  } rests[] = {{1.1f, {2, 0, 0}}, {2.9f, {2, 0, 0}}, {4.1f, {0, 0, -2}}, {7.1f, {-2, 0, 0}}, {10.1f, {0, 0, 2}}};
  float now = 0;
  for (const auto& rest : rests) {
    rider.Run(rest.until - now);
    now = rest.until;
    EXPECT_LT(Distance(rider.At(), rest.rider), 0.1f) << "after " << now;
  }
  wheel.object().SetActive(false);
  wheel.object().SetActive(true);
  const Quat stopped = wheel.transform().Rotation();
  rider.Run(3);
  EXPECT_EQ(wheel.transform().Rotation(), stopped) << "switched off, it stops for good";
}

TEST(FadingPlatform, CanBeStoodOnUntilItIsGone) {
  Rider rider;
  int gone = 0, back = 0;
  auto& blinks = rider.AddUnder<FadingPlatform>([&](FadingPlatform& fades) {
    fades.m_onColliderDisappear.Add([&] { ++gone; });
    fades.m_onColliderAppear.Add([&] { ++back; });
  });
  rider.Run(0.9f);
  EXPECT_LT(blinks.Get<MeshRenderer>().Values().Float(Property::Fade), 0.2f);
  EXPECT_TRUE(rider.motor.StableOnGround());
  rider.Run(0.3f);
  EXPECT_FALSE(rider.motor.Ground().any);
  rider.Run(1.9f);
  EXPECT_TRUE(blinks.Get<BoxCollider>().Running());
  EXPECT_EQ(blinks.Get<MeshRenderer>().Values().Float(Property::Fade), 1);
  // The runs add up to 7.2 s, which is 1.2 s into the second round: gone for the second time, back
  // just once so far.
  rider.Run(4.1f);  // a round takes 6 s
  EXPECT_EQ(gone, 2);
  EXPECT_EQ(back, 1);
}

}  // namespace
