/*
 * Lets a companion fly for thousands of frames and checks its path rather than single steps: how
 * far it roams, how near it keeps to a player, how much it tilts and that it stays out of a wall.
 * The companion is given its area, its looks and, by the setup function, its player before the
 * first frame runs.
 */
#include "TestScene.h"
#include "characters/bots/FlyingCompanion.h"

namespace {

struct Flight : TestScene {
  explicit Flight(const std::function<void(FlyingCompanion&)>& setup = [](auto&) {}) {
    const Building building;
    auto& area = Add<BoxCollider>("area", {.at = {0, 5, 0}});
    area.SetSize({30, 4, 20});
    // The box only describes the area, so its collider is off.
    area.Enable(false);
    looks = &AddObject("looks").transform();
    companion = &Add<FlyingCompanion>("companion", {.at = {0, 5, 0}});
    companion->flightArea = area;
    companion->graphicRoot = *looks;
    setup(*companion);
  }
  Vec3 At() const { return companion->Position(); }

  FlyingCompanion* companion;
  Transform* looks;
};

TEST(FlyingCompanion, RoamsItsAreaAndVisitsThePlayer) {
  for (const bool visits : {false, true}) {
    Flight scene([visits](FlyingCompanion& one) {
      one.visitPlayerChance = 1;
      one.visitPlayerRadius = 2;
      if (visits) one.player = AddObject("player", {.at = {13, 0, 8}}).transform();
    });
    Bounds seen{scene.At(), scene.At()};
    int near = 0;
    float steepest = 0;
    for (int i = 0; i < 3600; ++i) {
      scene.Frames();
      seen.Add(scene.At());
      near += FlatDistance(scene.At(), {13, 0, 8}) < 6;
      steepest = std::max(steepest, std::abs(Angle(scene.looks->Up(), kUp)));
    }
    // The area reaches from y 3 to 7, so curves may leave it by 2.5 m.
    EXPECT_GT(seen.min.y, 0.5f);  // a curve may lead out of the area, but not far
    EXPECT_LT(seen.max.y, 9.5f);
    EXPECT_GT(seen.Size().x, visits ? 8 : 18);
    EXPECT_EQ(near > 2400, visits) << near;
    EXPECT_GT(steepest, 3);
    EXPECT_LT(steepest, 21);
  }
}

TEST(FlyingCompanion, GetsRoundAWallAndNeverThroughIt) {
  Flight scene([](FlyingCompanion& one) {
    one.visitPlayerChance = 0.7f;  // from straight behind the wall it needs another way first
    one.visitPlayerRadius = 0.5f;
    one.player = AddObject("player", {.at = {0, 5, 9}}).transform();
    Add<BoxCollider>("wall", {.at = {0, 5, 5}, .scale = {8, 30, 1}});
  });
  bool arrived = false;
  for (int i = 0; i < 7200; ++i) {
    scene.Frames();
    const Vec3 at = scene.At();
    // The wall's box without its height, as it spans y -10 to 20.
    ASSERT_FALSE(std::abs(at.x) < 4 && std::abs(at.z - 5) < 0.5f);
    arrived |= Distance(at, {0, 5, 9}) < 2;
  }
  EXPECT_TRUE(arrived);
}

}  // namespace
