#pragma once

#include "engine/maths/Bounds.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

class btBvhTriangleMeshShape;
class btStridingMeshInterface;

// Triangles that colliders can share, solid from the side to which cross(b - a, c - a) points. What is near a place
// is found quickly, however many there are.
class CollisionMesh {
 public:
  // Three indices a triangle.
  CollisionMesh(std::vector<Vec3> points, std::vector<uint32_t> indices);
  ~CollisionMesh();
  static const CollisionMesh& Nothing();
  CollisionMesh(const CollisionMesh&) = delete;

  std::span<const Vec3> Points() const { return m_points; }
  std::span<const uint32_t> Indices() const { return m_indices; }
  const Bounds& GetBounds() const { return m_bounds; }

  // Visits the corners of the triangles there, when the mesh is scaled like this. None may be missing; more may come.
  template <class Visit>
  void ForEachNear(const Bounds& bounds, Vec3 scale, const Visit& visit) const {
    Search(bounds, kZero, scale, Call<Visit>, &visit);
  }
  template <class Visit>
  void ForEachAlong(const Bounds& bounds, Vec3 motion, Vec3 scale, const Visit& visit) const {
    Search(bounds, motion, scale, Call<Visit>, &visit);
  }

  btBvhTriangleMeshShape* Tree() const { return m_tree.get(); }  // none without triangles

 private:
  using Visitor = void (*)(const void* visit, const Vec3* corners);
  template <class Visit>
  static void Call(const void* visit, const Vec3* corners) {
    (*static_cast<const Visit*>(visit))(corners);
  }
  void Search(const Bounds& bounds, Vec3 motion, Vec3 scale, Visitor visitor, const void* visit) const;

  std::vector<Vec3> m_points;
  std::vector<uint32_t> m_indices;
  Bounds m_bounds;
  std::unique_ptr<btStridingMeshInterface> m_triangles;
  std::unique_ptr<btBvhTriangleMeshShape> m_tree;
};
