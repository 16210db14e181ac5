#pragma once

#include "engine/physics/Collider.h"

#include <memory>
#include <span>
#include <vector>

// Triangles that colliders can share. What touches what is found quickly, however many there are.
class CollisionMesh {
 public:
  // Three indices a triangle.
  CollisionMesh(std::vector<Vec3> points, std::vector<uint32_t> indices);

  std::span<const Vec3> Points() const { return m_points; }
  std::span<const uint32_t> Indices() const { return m_indices; }

 private:
  std::vector<Vec3> m_points;
  std::vector<uint32_t> m_indices;
};

// For grounds and whatever no box describes. Two meshes never touch each other.
class MeshCollider : public Collider {
 public:
  const std::shared_ptr<const CollisionMesh>& Mesh() const { return m_mesh; }
  void SetMesh(std::shared_ptr<const CollisionMesh> mesh) { m_mesh = std::move(mesh); }

 private:
  std::shared_ptr<const CollisionMesh> m_mesh;
};
