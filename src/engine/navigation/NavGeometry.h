#pragma once

#include "engine/maths/Maths.h"
#include "engine/navigation/NavArea.h"
#include "engine/physics/Shape.h"

#include <optional>
#include <span>
#include <vector>

// What a mesh is made from: the solid things of a scene as triangles, in the world.
class NavGeometry {
 public:
  struct Part {
    std::size_t firstIndex = 0;
    std::size_t endIndex = 0;
    std::optional<NavArea> area;  // none: in the way, but nothing to walk on
    bool filled = false;          // a convex solid; nobody walks on the ground that it covers
    Vec3 min{0}, max{0};
  };

  // Three indices make a triangle that is solid as those of a CollisionMesh are.
  void Add(std::span<const Vec3> vertices, std::span<const uint32_t> indices, std::optional<NavArea> area = NavArea{},
           bool filled = false);
  void Add(const Shape& shape, std::optional<NavArea> area = NavArea{});

  const std::vector<Part>& Parts() const { return m_parts; }
  const std::vector<Vec3>& Vertices() const { return m_vertices; }
  const std::vector<uint32_t>& Indices() const { return m_indices; }

 private:
  void AddBox(const Shape& box, std::optional<NavArea> area);
  void AddCapsule(const Shape& capsule, std::optional<NavArea> area);

  std::vector<Vec3> m_vertices;
  std::vector<uint32_t> m_indices;
  std::vector<Part> m_parts;
};
