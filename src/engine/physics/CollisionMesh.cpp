/*
 * Keeps a triangle mesh and a Bullet tree over it, which finds the triangles near a box or along
 * its way. The tree reads m_points and m_indices in place, so neither may change once it is built.
 */
#include "engine/physics/CollisionMesh.h"

#include "engine/physics/Bullet.h"

#include <BulletCollision/CollisionShapes/btBvhTriangleMeshShape.h>
#include <BulletCollision/CollisionShapes/btTriangleIndexVertexArray.h>

CollisionMesh::CollisionMesh(std::vector<Vec3> points, std::vector<uint32_t> indices)
    : m_points(std::move(points)), m_indices(std::move(indices)) {
  // Drops indices that make no whole triangle: 8 become 6.
  m_indices.resize(m_indices.size() / 3 * 3);
  // Keeps Bullet from reading past the points. Without points the limit wraps round, but then no
  // tree is built.
  for (uint32_t& index : m_indices) index = std::min(index, static_cast<uint32_t>(m_points.size() - 1));
  for (const Vec3 point : m_points) m_bounds.Add(point);
  if (m_indices.empty() || m_points.empty()) return;
  // Bullet gets bare pointers and strides, which fit just while these sizes hold.
  static_assert(sizeof(Vec3) == 3 * sizeof(float) && sizeof(btScalar) == sizeof(float));
  m_triangles = std::make_unique<btTriangleIndexVertexArray>(
      static_cast<int>(m_indices.size() / 3), reinterpret_cast<int*>(m_indices.data()), 3 * sizeof(uint32_t),
      static_cast<int>(m_points.size()), &m_points.front().x, sizeof(Vec3));
  m_tree = std::make_unique<btBvhTriangleMeshShape>(m_triangles.get(), true);
}

CollisionMesh::~CollisionMesh() = default;

const CollisionMesh& CollisionMesh::Nothing() {
  static const CollisionMesh nothing({}, {});
  return nothing;
}

void CollisionMesh::Search(const Bounds& bounds, Vec3 motion, Vec3 scale, Visitor visitor, const void* visit) const {
  if (!m_tree) return;
  struct Callback : btTriangleCallback {
    void processTriangle(btVector3* triangle, int, int) override {
      const Vec3 corners[] = {FromBullet(triangle[0]) * m_scale, FromBullet(triangle[1]) * m_scale,
                              FromBullet(triangle[2]) * m_scale};
      // A mirroring scale turns the winding round, and with it the solid side; swapping two
      // corners turns it back.
      const Vec3 turnedRound[] = {corners[0], corners[2], corners[1]};
      m_visitor(m_visit, m_mirrored ? turnedRound : corners);
    }
    Vec3 m_scale;
    bool m_mirrored;
    Visitor m_visitor;
    const void* m_visit;
  } callback;
  callback.m_scale = scale;
  callback.m_mirrored = scale.x * scale.y * scale.z < 0;
  callback.m_visitor = visitor;
  callback.m_visit = visit;

  // The tree knows the mesh as it is: look there at its own scale.
  Bounds local;
  // A negative scale swaps the ends, so they are added one by one to sort them again.
  local.Add(bounds.min / scale);
  local.Add(bounds.max / scale);
  if (motion == kZero) {
    m_tree->processAllTriangles(&callback, ToBullet(local.min), ToBullet(local.max));
    return;
  }
  const Vec3 from = local.Centre(), to = from + motion / scale;
  // The box is given relative to the start of the way, hence half its size to either side.
  m_tree->performConvexcast(&callback, ToBullet(from), ToBullet(to), ToBullet(-local.Extents()),
                            ToBullet(local.Extents()));
}
