/*
 * Compares the gaps, sweeps and touches that Shape computes with slower answers found by sampling
 * points or by a direct formula. Random boxes are also tried as meshes of the same form, so both
 * kinds are held to the same result. Each test sets its own seed, so the index printed with a
 * failure leads to the same shapes again.
 */
#include "engine/maths/Random.h"
#include "engine/physics/CollisionMesh.h"
#include "engine/physics/Shape.h"

#include <gtest/gtest.h>

namespace {

Vec3 Somewhere(float reach) { return Random::InBall() * reach; }

// Corner i takes its signs from the bits of i: bit 0 is x, bit 1 is y and bit 2 is z. The
// triangles are wound so that their fronts face outwards. It is static because shapes only keep a
// pointer to it.
const CollisionMesh& Cube() {
  static const CollisionMesh cube(
      {{-1, -1, -1}, {1, -1, -1}, {-1, 1, -1}, {1, 1, -1}, {-1, -1, 1}, {1, -1, 1}, {-1, 1, 1}, {1, 1, 1}},
      {0, 2, 1, 1, 2, 3, 4, 5, 6, 5, 7, 6, 0, 1, 4, 1, 5, 4, 2, 6, 3, 3, 6, 7, 0, 4, 2, 2, 4, 6, 1, 3, 5, 3, 7, 5});
  return cube;
}

Shape RandomBox() {
  return {.kind = Shape::Kind::Box,
          .centre = Somewhere(2),
          .axes = glm::mat3_cast(Random::Rotation()),
          .half = {Random::Between(0.1f, 2.0f), Random::Between(0.1f, 2.0f), Random::Between(0.1f, 2.0f)}};
}

Shape AsMesh(Shape box) {
  box.kind = Shape::Kind::Mesh;
  box.mesh = &Cube();
  // The cube reaches from -1 to 1, so scaling it by the half extents gives exactly the box.
  box.scale = box.half;
  return box;
}

// Clamps the point to the box in the box's own frame. With half extents of 1, (3, 0, 0) becomes
// (1, 0, 0) and the distance is 2; a point inside stays where it is and gives 0.
float DistanceToBox(const Shape& box, Vec3 point) {
  const Vec3 local = box.ToLocal(point);
  return Distance(local, glm::clamp(local, -box.half, box.half));
}

TEST(Shape, GapsAreThoseOfTheNearestPoints) {
  Random::Seed(1);
  for (int i = 0; i < 2000; ++i) {
    const Shape box = RandomBox();
    const Probe probe{Somewhere(5), Somewhere(5), 0.3f};
    float nearest = kInfinity;
    for (int step = 0; step <= 500; ++step)
      nearest = std::min(nearest, DistanceToBox(box, Lerp(probe.a, probe.b, static_cast<float>(step) / 500)));
    // The samples can pass the nearest point by up to half a step. That error weighs most where
    // the gap is almost nothing, so such probes are left out.
    if (nearest < 0.02f) continue;
    // A mesh sees no further than the probe reaches.
    const Probe wide{probe.a, probe.b, 10};
    for (const Gap& gap : {box.GapTo(wide), AsMesh(box).GapTo(wide)}) {
      // A gap counts from the surface of the probe. If the line is 3 away, a radius of 10 gives
      // -7, and adding the radius gives 3 again.
      ASSERT_NEAR(gap.distance + wide.radius, nearest, 2e-3f) << i;
      ASSERT_NEAR(DistanceToBox(box, gap.point), 0, 1e-4f) << i;
      ASSERT_NEAR(Length(gap.normal), 1, 1e-4f) << i;
    }
  }
}

TEST(Shape, AMovingProbeStopsWhereItTouches) {
  Random::Seed(2);
  int stopped = 0;
  for (int i = 0; i < 2000; ++i) {
    const Shape box = RandomBox();
    // Starts outside every box: its centre is at most 2 from the origin and its corners less than
    // 3.5 further, while the probe comes no nearer than 8 - 1 - 0.5 = 6.5.
    const Vec3 from = Normalized(Somewhere(1)) * 8.0f;
    const Probe probe{from, from + Somewhere(1), Random::Between(0.0f, 0.5f)};
    // Goes from half the way to the origin to as far again beyond it, so some probes stop short,
    // some hit and some fly past.
    const Vec3 motion = Somewhere(2) - from * Random::Between(0.5f, 2.0f);
    for (const Shape& shape : {box, AsMesh(box)}) {
      // Goes in as the whole motion and comes back as the part that can be travelled before
      // touching.
      float share = 1;
      Gap at;
      const bool stops = shape.Stops(probe, motion, share, at);
      stopped += stops;
      for (int step = 0; step <= 100; ++step) {
        // Measured against the box even when the mesh was asked, and along the entire way, so a
        // probe that tunnels through is caught as well.
        const Probe there = probe.Moved(motion * share * (static_cast<float>(step) / 100));
        ASSERT_GT(box.GapTo(there).distance, -1e-3f) << i << " at " << step;
      }
      ASSERT_TRUE(!stops || std::abs(box.GapTo(probe.Moved(motion * share)).distance) < 1e-3f) << i;
    }
  }
  // Of 4000 tries, enough must really stop, or the checks above would prove little.
  EXPECT_GT(stopped, 1000);
}

// Hills of a metre, five metres to each side. Between the corners it is as high as its triangles are.
class Hills {
 public:
  static constexpr int kSide = 24;  // corners
  static constexpr float kCell = 10.0f / (kSide - 1);

  Hills() {
    std::vector<Vec3> points;
    std::vector<uint32_t> indices;
    for (int z = 0; z < kSide; ++z)
      for (int x = 0; x < kSide; ++x) {
        points.emplace_back(static_cast<float>(x) * kCell - 5, Random::Between(0.0f, 1.0f),
                            static_cast<float>(z) * kCell - 5);
        // The first row and column have no corner before them to close a cell with.
        if (x == 0 || z == 0) continue;
        // The cell's corners are named from this one backwards. At x = 1, z = 1 they are d = 25, c
        // = 24, b = 1 and a = 0. Both triangles share the edge from a to d and face up.
        const auto d = static_cast<uint32_t>(z * kSide + x), c = d - 1, b = d - kSide, a = b - 1;
        for (const uint32_t index : {a, c, d, a, d, b}) indices.push_back(index);
      }
    m_mesh = std::make_unique<CollisionMesh>(std::move(points), std::move(indices));
  }
  // The shape points into this object and must not outlive it.
  Shape AsShape() const { return {.kind = Shape::Kind::Mesh, .mesh = m_mesh.get()}; }
  // Finds the cell, then the triangle on whose side of the diagonal the point lies, and adds up
  // the slopes along its edges. With on = 0.75 and right = 0.25 the height is a quarter of corner
  // a, half of c and a quarter of d.
  float HeightAt(Vec3 at) const {
    const float x = (at.x + 5) / kCell, z = (at.z + 5) / kCell;
    // A point on the far edge belongs to the last cell, as there is no cell beginning there.
    const int column = std::clamp(static_cast<int>(x), 0, kSide - 2),
              row = std::clamp(static_cast<int>(z), 0, kSide - 2);
    const float right = x - static_cast<float>(column), on = z - static_cast<float>(row);
    const auto corner = [&](int i, int j) {
      return m_mesh->Points()[static_cast<std::size_t>((row + j) * kSide + column + i)].y;
    };
    return on > right ? corner(0, 0) + (corner(0, 1) - corner(0, 0)) * on + (corner(1, 1) - corner(0, 1)) * right
                      : corner(0, 0) + (corner(1, 0) - corner(0, 0)) * right + (corner(1, 1) - corner(1, 0)) * on;
  }

 private:
  std::unique_ptr<CollisionMesh> m_mesh;
};

TEST(Shape, RaysAndBallsMeetRoughGroundWhereTheySayTheyDo) {
  Random::Seed(4);
  const Hills hills;
  for (int i = 0; i < 20000; ++i) {
    // Lies below the lowest ground, and the start at 3.6 is above the highest ground plus the
    // largest ball, so every probe must hit.
    const Vec3 target(Random::Between(-3.0f, 3.0f), -0.1f, Random::Between(-3.0f, 3.0f));
    const Vec3 from = target + Vec3(Random::Between(-1.5f, 1.5f), 3.7f, Random::Between(-1.5f, 1.5f));
    // Every other probe is a ray, which is a ball without a radius.
    const Probe probe = Probe::Ball(from, i % 2 == 0 ? 0 : Random::Between(0.05f, 0.8f));
    float share = 1;
    Gap at;
    ASSERT_TRUE(hills.AsShape().Stops(probe, target - from, share, at)) << i;
    const Vec3 stopped = Lerp(from, target, share);
    ASSERT_NEAR(hills.HeightAt(at.point), at.point.y, 2e-3f) << i;
    ASSERT_NEAR(Distance(stopped, at.point), probe.radius, 2e-3f) << i;
    ASSERT_LT(Distance(stopped - at.point, at.normal * probe.radius), 2e-2f) << i;
  }
}

TEST(Shape, BoxesTouchWhenTheyShareAPoint) {
  Random::Seed(3);
  int touching = 0;
  for (int i = 0; i < 2000; ++i) {
    const Shape a = RandomBox(), b = RandomBox();
    bool share = false;  // any of many points of one in the other
    // A grid of 13 points to each side covers the first box, corners included. It can miss a thin
    // overlap, so a shared point proves a touch but its absence proves nothing.
    for (int x = 0; x <= 12; ++x)
      for (int y = 0; y <= 12; ++y)
        for (int z = 0; z <= 12; ++z) share |= DistanceToBox(b, a.ToWorld(a.half * (Vec3(x, y, z) / 6.0f - 1.0f))) == 0;
    touching += share;
    ASSERT_TRUE(!share || (a.Touches(b) && b.Touches(a))) << i;
    Shape away = a;
    // Moves the box away by both half diagonals and a little more, so not even the spheres around
    // the two can meet.
    away.centre += Normalized(a.centre - b.centre) * (Length(a.half) + Length(b.half) + 0.1f);
    ASSERT_FALSE(away.Touches(b)) << i;
    // Holds in one direction only: what touches the mesh must touch the box of the same form.
    ASSERT_TRUE(!a.Touches(AsMesh(b)) || a.Touches(b)) << i;
  }
  EXPECT_GT(touching, 500);
}

}  // namespace
