/*
 * Gathers shapes into one list of vertices and one of indices, both in world space. Each kind of
 * shape is turned into triangles and ends in the first Add, which appends them as one Part with
 * its range of indices and its bounds.
 */
#include "engine/navigation/NavGeometry.h"

#include "engine/physics/CollisionMesh.h"

void NavGeometry::Add(std::span<const Vec3> vertices, std::span<const uint32_t> indices, std::optional<NavArea> area,
                      bool filled) {
  // Without a vertex there is no front to start the bounds from, so nothing is added, not even an
  // empty part.
  if (vertices.empty() || indices.size() < 3) return;
  const auto firstVertex = static_cast<uint32_t>(m_vertices.size());
  Part part{
      .firstIndex = m_indices.size(), .area = area, .filled = filled, .min = vertices.front(), .max = vertices.front()};
  for (const Vec3 vertex : vertices) {
    part.min = glm::min(part.min, vertex);
    part.max = glm::max(part.max, vertex);
    m_vertices.push_back(vertex);
  }
  // Indices arrive counted from the shape's own first vertex: with 8 vertices already here, 2
  // becomes 10.
  for (const uint32_t index : indices) m_indices.push_back(firstVertex + index);
  part.endIndex = m_indices.size();
  m_parts.push_back(part);
}

void NavGeometry::Add(const Shape& shape, std::optional<NavArea> area) {
  if (shape.kind == Shape::Kind::Box) return AddBox(shape, area);
  if (shape.kind == Shape::Kind::Capsule) return AddCapsule(shape, area);
  std::vector<Vec3> vertices;
  for (const Vec3 point : shape.mesh->Points()) vertices.push_back(shape.ToWorld(point * shape.scale));
  std::vector<uint32_t> indices(shape.mesh->Indices().begin(), shape.mesh->Indices().end());
  // A negative product turns the triangles inside out. Reversing the whole list turns each one
  // back: 0 1 2 3 4 5 becomes 5 4 3 2 1 0.
  if (shape.scale.x * shape.scale.y * shape.scale.z < 0) std::ranges::reverse(indices);  // mirrored
  Add(vertices, indices, area);
}

void NavGeometry::AddBox(const Shape& box, std::optional<NavArea> area) {
  Vec3 corners[8];
  // Bits 0, 1 and 2 of the number choose the side in x, y and z, so corner 5 is (+, -, +). The
  // indices below depend on this order and wind each face to look outward.
  for (int i = 0; i < 8; ++i) corners[i] = box.ToWorld(box.half * Vec3(i & 1 ? 1 : -1, i & 2 ? 1 : -1, i & 4 ? 1 : -1));
  static constexpr uint32_t kIndices[] = {2, 6, 3, 3, 6, 7, 0, 1, 4, 4, 1, 5, 0, 2, 1, 1, 2, 3,
                                          4, 5, 6, 6, 5, 7, 0, 4, 2, 2, 4, 6, 1, 3, 5, 5, 3, 7};
  Add(corners, kIndices, area, true);
}

void NavGeometry::AddCapsule(const Shape& capsule, std::optional<NavArea> area) {
  constexpr uint32_t kRings = 8;  // from one end to the other, half of them on each
  constexpr uint32_t kSides = 12;
  std::vector<Vec3> vertices;
  std::vector<uint32_t> indices;
  for (uint32_t ring = 0; ring < kRings; ++ring) {
    // Rings 0 to 3 belong to one end and 4 to 7 to the other. The strip between ring 3, at about
    // -13 degrees, and ring 4, at about 13, is the straight wall.
    const float pitch = -90 + 180.0f * static_cast<float>(ring) / (kRings - 1);
    const Vec3 end = ring < kRings / 2 ? -capsule.half : capsule.half;
    for (uint32_t side = 0; side < kSides; ++side) {
      const Vec3 out = Euler(-pitch, 360.0f * static_cast<float>(side) / kSides, 0) * kForward;
      vertices.push_back(capsule.ToWorld(end + out * capsule.radius));
      // The first ring has none before it to be joined to.
      if (ring == 0) continue;
      // The last side wraps round to the first: after 11 comes 0.
      const uint32_t above = ring * kSides + side, next = ring * kSides + (side + 1) % kSides;
      for (const uint32_t index : {above - kSides, above, next - kSides, next - kSides, above, next})
        indices.push_back(index);
    }
  }
  Add(vertices, indices, area, true);
}
