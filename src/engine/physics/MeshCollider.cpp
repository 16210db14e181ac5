/*
 * Holds a shared collision mesh and describes it as a Shape with the object's place, rotation and
 * scale. Both setters end in the same swap and Reshape.
 */
#include "engine/physics/MeshCollider.h"

#include "engine/graphics/Mesh.h"
#include "engine/physics/Shape.h"

void MeshCollider::SetMesh(std::shared_ptr<const CollisionMesh> mesh) {
  mesh.swap(m_mesh);  // the old one lives until nobody looks at it any more
  Reshape();
}

void MeshCollider::SetMesh(const MeshData& drawn) {
  std::vector<Vec3> points;
  points.reserve(drawn.vertices.size());
  for (const Vertex& vertex : drawn.vertices) points.push_back(vertex.at);
  SetMesh(std::make_shared<CollisionMesh>(std::move(points), drawn.indices));
}

Shape MeshCollider::MakeShape() const {
  const Transform& place = transform();
  const Vec3 scale = place.Scale();
  Shape shape{.kind = Shape::Kind::Mesh,
              .centre = place.Position(),
              .axes = glm::mat3_cast(place.Rotation()),
              .mesh = m_mesh ? m_mesh.get() : &CollisionMesh::Nothing()};
  // No axis may have scale zero: 0 and -0.00005 both become 0.0001, while -2 stays and mirrors the
  // mesh.
  for (int axis = 0; axis < 3; ++axis) shape.scale[axis] = std::abs(scale[axis]) < 1e-4f ? 1e-4f : scale[axis];
  return shape;
}
