/*
 * Checks shapes by calculation instead of by looking at them: volume and normals for closed
 * surfaces, the identity of equal meshes, the simplified mesh for shadows, the spread of points
 * over a surface and the darkening of upright sides. Shapes yield plain MeshData, which Mesh::Make
 * turns into the shared mesh that most of the tests examine.
 */
#include "engine/graphics/Mesh.h"

#include <gtest/gtest.h>

namespace {

struct Named {
  const char* name;
  MeshData data;
  float volume;  // roughly
};

// A shape that is inside out draws its far side, and one with a wrong normal is lit from below: both are easily
// missed in a busy scene.
TEST(Mesh, ShapesAreClosedAndFaceOutwards) {
  // The outline runs anticlockwise and is also passed in reverse below, and both must face
  // outwards. Its shaft of 0.1 and head of 0.2 make an area of 0.3, which at a depth of 0.2 gives
  // about 0.06, within the tolerance around 0.055.
  const std::vector<Vec2> arrow{{-0.1f, -0.5f}, {0.1f, -0.5f}, {0.1f, 0}, {0.4f, 0}, {0, 0.5f}, {-0.4f, 0}, {-0.1f, 0}};
  const Named shapes[] = {{"box", Shapes::Box({1, 2, 3}, 0), 6},
                          {"rounded box", Shapes::Box({1, 2, 3}, 0.1f), 5.9f},
                          {"flat box", Shapes::Box({4, 0.02f, 4}, 0.1f), 0.32f},
                          {"sphere", Shapes::Sphere(1, 32), 4.1f},
                          {"capsule", Shapes::Capsule(0.5f, 2, 32), 1.3f},
                          {"ball capsule", Shapes::Capsule(0.5f, 1, 32), 0.51f},
                          {"cylinder", Shapes::Cylinder(0.5f, 2, 0.02f, 32), 1.55f},
                          {"cone", Shapes::Cone(0.5f, 2, 0, 32), 0.51f},
                          {"torus", Shapes::Torus(1, 0.4f, 32), 0.6f},
                          {"wedge", Shapes::Wedge({1, 1, 2}), 0.95f},
                          {"star", Shapes::Star(), 0.06f},
                          {"heart", Shapes::Heart(), 0.13f},
                          {"arrow", Shapes::Arrow(), 0.05f},
                          {"gem", Shapes::Gem(), 0.3f},
                          {"extruded", Shapes::Extrude(arrow, 0.2f), 0.055f},
                          {"extruded clockwise", Shapes::Extrude({arrow.rbegin(), arrow.rend()}, 0.2f), 0.055f},
                          {"mirrored", Shapes::Wedge({1, 1, 2}).Scale({-1, 1, 1}), 0.95f},
                          {"in facets", Shapes::Sphere(1, 32).Facet(), 4.1f}};
  for (const auto& [name, data, expected] : shapes) {
    float volume = 0;
    int wrong = 0;
    for (std::size_t i = 0; i < data.indices.size(); i += 3) {
      const Vertex &a = data.vertices[data.indices[i]], &b = data.vertices[data.indices[i + 1]],
                   &c = data.vertices[data.indices[i + 2]];
      // Adds the signed volume of the tetrahedron between the origin and the triangle. Over a
      // closed surface the parts outside the shape cancel out. Triangles that face inwards count
      // as negative, so a shape turned inside out ends with a negative volume.
      volume += dot(a.at, cross(b.at, c.at)) / 6;
      const Vec3 facing = cross(b.at - a.at, c.at - a.at);
      // Triangles of almost no area have no usable direction and are passed over. For the rest the
      // sum is 3 when all three normals agree with the face, and rounded edges may fall well below
      // that, but not under 0.5.
      if (Length(facing) > 1e-5f && dot(Normalized(facing), a.normal + b.normal + c.normal) < 0.5f) ++wrong;
    }
    EXPECT_NEAR(volume, expected, expected * 0.2f) << name;
    EXPECT_EQ(wrong, 0) << name;
  }
}

TEST(Mesh, EqualShapesAreOneMesh) {
  const MeshRef mesh = Mesh::Make(Shapes::Box({1, 2, 1}));
  EXPECT_EQ(mesh, Mesh::Make(Shapes::Box({1, 2, 1})));
  EXPECT_NE(mesh, Mesh::Make(Shapes::Box({1, 2, 1}).Paint(Colours::Red)));
}

TEST(Mesh, AShadowKeepsItsOutlineAndSlots) {
  MeshData data = Shapes::Sphere(0.3f, 24);
  data.AddSlot(Shapes::Box({0.01f, 0.01f, 0.01f}).Move({0.2f, 0, 0}));  // too small to throw one
  const MeshRef mesh = Mesh::Make(data);
  const Mesh& shadow = mesh->ForShadow();
  // Both slots must remain although the second has nothing left to draw, so that slot numbers mean
  // the same in both meshes.
  ASSERT_EQ(shadow.SlotCount(), 2);
  EXPECT_LT(shadow.IndexCount(0), mesh->IndexCount(0) / 2);
  EXPECT_GT(shadow.IndexCount(0), 0);
  EXPECT_EQ(shadow.IndexCount(1), 0);
  EXPECT_NEAR(shadow.GetBounds().Size().y, 0.6f, 0.1f);
}

TEST(Mesh, PointsOnTheSurfaceAreSpreadEvenly) {
  MeshData data = Shapes::Plane(Vec2(1, 1));
  // The planes have areas of 1 and 3, so three quarters of the 400 points, 300, should land on the
  // second one around x = 10.
  data.Add(Shapes::Plane(Vec2(3, 1)).Move({10, 0, 0}));
  const MeshRef mesh = Mesh::Make(data);
  int onLarge = 0;
  for (int i = 0; i < 400; ++i) {
    // The first number moves evenly from 0.00125 to 0.99875, so the share of each plane hardly
    // depends on chance.
    const Vertex vertex = mesh->OnSurface((static_cast<float>(i) + 0.5f) / 400, static_cast<float>(i % 7) / 7);
    EXPECT_TRUE(mesh->GetBounds().Contains(vertex.at));
    onLarge += vertex.at.x > 5;
  }
  EXPECT_NEAR(onLarge, 300, 4);
}

TEST(Mesh, UprightSidesGetDarkerTowardsTheirFoot) {
  const auto darkest = [](const MeshData& shape) {
    float least = 1;
    const MeshRef mesh = Mesh::Make(shape);
    for (const Vertex& vertex : mesh->Data().vertices) least = std::min(least, vertex.colour.r);
    return least;
  };
  EXPECT_NEAR(darkest(Shapes::Box({2, 3, 1}, 0)), 0.6f, 0.05f);
  EXPECT_EQ(darkest(Shapes::Box({20, 0.2f, 20}, 0)), 1) << "flat";
  EXPECT_EQ(darkest(Shapes::Box({2, 3, 1}, 0).SetPart(2)), 1) << "it may lie on its side";
  const MeshRef ramp = Mesh::Make(Shapes::Wedge({2, 1, 4}));
  // Picks the sloping face by its normal: a rise of 1 over 4 has an upward part of 0.97, and even
  // 1 over 2 has 0.89, while upright sides have 0.
  for (const Vertex& vertex : ramp->Data().vertices)
    if (vertex.normal.y > 0.8f) {
      EXPECT_EQ(vertex.colour, Colours::White) << "the ramp itself";
    }
}

}  // namespace
