#pragma once

#include "engine/graphics/Colour.h"
#include "engine/maths/Bounds.h"

#include <memory>
#include <vector>

class MeshBuffers;

struct Vertex {
  Vec3 at;
  Vec3 normal;
  Colour colour{1, 1, 1};
  Vec2 uv{0};    // of the texture: right and up
  int part = 0;  // which of a posed body's parts it moves with
};

// A shape while it is being put together, from triangles whose cross(b - a, c - a) points outwards:
//
//   MeshData lamp = Shapes::Cylinder(0.1f, 2).Paint(Colours::Slate);
//   lamp.Add(Shapes::Sphere(0.3f).Paint(Colours::Yellow).Move({0, 1.2f, 0}));
struct MeshData {
  std::vector<Vertex> vertices;
  std::vector<uint32_t> indices;
  std::vector<uint32_t> slots;  // where the indices of each further material begin

  MeshData& Add(const MeshData& other);
  MeshData& AddSlot(const MeshData& other);  // the same, with a material of its own
  MeshData& Move(Vec3 by);
  MeshData& Turn(Vec3 degrees) { return Turn(Euler(degrees)); }
  MeshData& Turn(Quat rotation);
  MeshData& Scale(Vec3 by);
  MeshData& Scale(float by) { return Scale(Vec3(by)); }
  MeshData& Paint(Colour colour);
  MeshData& Paint(Colour bottom, Colour top);  // blended over the height
  MeshData& SetPart(int part);
  // Lays the texture on from all six sides, one repeat every so many metres, whatever the shape.
  MeshData& WrapTexture(float metres = 1);
  MeshData& Facet();  // flat sides with hard edges

  void AddTriangle(const Vertex& a, const Vertex& b, const Vertex& c);
  void AddQuad(const Vertex& a, const Vertex& b, const Vertex& c, const Vertex& d);  // around the edge
  Bounds GetBounds() const;
};

// A finished shape, shared by all that show it. Equal data gives the same mesh, so that equal things are drawn
// together whoever made them. Upright sides get darker towards their foot, so that things stand on their ground.
class Mesh {
 public:
  static constexpr int kMaxParts = 32;

  static std::shared_ptr<const Mesh> Make(MeshData data);
  explicit Mesh(MeshData data);
  ~Mesh();
  Mesh(const Mesh&) = delete;

  const MeshData& Data() const { return m_data; }
  const Bounds& GetBounds() const { return m_bounds; }
  int SlotCount() const { return static_cast<int>(m_data.slots.size()) + 1; }
  int FirstIndex(int slot) const;
  int IndexCount(int slot) const;
  int PartCount() const { return m_partCount; }  // 1: nothing to pose
  // A point on the surface, evenly spread for two random shares; for particles.
  Vertex OnSurface(float share, float share2) const;

  const Mesh& ForShadow() const;   // the same outline from far fewer triangles
  const Mesh& ForOutline() const;  // without hard edges, so that it stays closed when it is blown up

  // For afar: without what is smaller than this, and without texture coordinates.
  const Mesh& WithoutDetails(float smallerThan) const;

  MeshBuffers& Buffers() const;  // for drawing code, on an open screen

 private:
  static std::shared_ptr<const Mesh> Share(MeshData data);
  // One place for all vertices within a cell, and no triangles that have lost their area. Sharp edges keep their sides
  // and colours apart.
  enum class Edges { Smooth, Sharp };
  std::shared_ptr<const Mesh> Merged(float cell, Edges edges) const;

  MeshData m_data;
  Bounds m_bounds;
  int m_partCount = 1;
  mutable std::vector<float> m_areas;  // summed up, made when first asked for
  mutable std::shared_ptr<const Mesh> m_forShadow, m_forOutline;
  mutable std::vector<std::shared_ptr<const Mesh>> m_coarse;  // each half as fine as the one before
  mutable std::unique_ptr<MeshBuffers> m_buffers;
};

using MeshRef = std::shared_ptr<const Mesh>;

// Ready-made shapes with rounded edges, around their middle, with white vertices.
class Shapes {
 public:
  static MeshData Box(Vec3 size = kOne, float bevel = 0.06f);
  static MeshData Sphere(float radius = 0.5f, int sides = 16);
  static MeshData Capsule(float radius = 0.5f, float height = 2, int sides = 16);  // along y, both caps included
  static MeshData Cylinder(float radius = 0.5f, float height = 1, float bevel = 0.05f, int sides = 20);
  static MeshData Cone(float radius = 0.5f, float height = 1, float topRadius = 0, int sides = 20);
  static MeshData Torus(float radius = 0.5f, float thickness = 0.15f, int sides = 24);  // flat, around y
  static MeshData Wedge(Vec3 size = kOne);                                              // a ramp that rises towards +z
  static MeshData Star(float radius = 0.5f, float thickness = 0.2f, int points = 5);    // faces z, stands upright
  static MeshData Heart(float size = 1, float thickness = 0.25f);
  static MeshData Arrow(float length = 1, float width = 0.7f, float thickness = 0.2f);  // lies flat, points to +z
  static MeshData Gem(float radius = 0.5f, float height = 1, int sides = 8);
  static MeshData Plane(Vec2 size = Vec2(1));                 // faces up
  static MeshData Quad(Vec2 size = Vec2(1));                  // upright, seen when looking along +z
  static MeshData Disc(float radius = 0.5f, int sides = 24);  // faces up

  // A side view turned around y: points (distance from the axis, height) from the bottom to the top.
  static MeshData Lathe(const std::vector<Vec2>& profile, int sides = 20);
  // A flat outline, counter-clockwise with x to the right and y up, given a thickness along z.
  static MeshData Extrude(const std::vector<Vec2>& outline, float thickness, float bevel = 0.03f);
};
