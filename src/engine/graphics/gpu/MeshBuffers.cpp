/*
 * Copies a mesh to the card when it is first drawn on a screen, then draws slots of it in many
 * instances with one call. Draw compares the screen's generation with the remembered one and
 * uploads again after a change. The vertex array keeps the mesh's pointers and index buffer, while
 * the instance pointers are set anew for each draw.
 */
#include "engine/graphics/gpu/MeshBuffers.h"

#include "engine/graphics/Screen.h"
#include "engine/graphics/gpu/Gl.h"

#include <cstddef>

namespace {

struct PackedVertex {
  Vec3 at;
  int8_t normal[3];
  uint8_t part;
  uint32_t colour;
  Vec2 uv;
};

constexpr unsigned kInstanceParts = 4;  // the first attribute that changes with the instance, not the vertex

const void* At(std::size_t offset) { return reinterpret_cast<const void*>(offset); }

}  // namespace

MeshBuffers::~MeshBuffers() {
  // The names count only on the screen that made them; on a later one they could belong to other
  // objects.
  if (!m_vertices || m_screen != Screen::Generation() || !Screen::IsOpen()) return;
  glDeleteVertexArrays(1, &m_vertexArray);
  glDeleteBuffers(1, &m_vertices);
  glDeleteBuffers(1, &m_indices);
}

void MeshBuffers::Upload(const Mesh& mesh) {
  m_screen = Screen::Generation();
  std::vector<PackedVertex> vertices;
  vertices.reserve(mesh.Data().vertices.size());
  for (const Vertex& vertex : mesh.Data().vertices) {
    // A pose takes three texels for each part, so part 2 starts at texel 6. The byte is read back
    // as signed, which limits part to 42.
    PackedVertex& packed = vertices.emplace_back(
        PackedVertex{vertex.at, {}, static_cast<uint8_t>(vertex.part * 3), vertex.colour.Packed(), vertex.uv});
    // Clamping keeps the result within -127 to 127, so the cast can't overflow.
    for (int axis = 0; axis < 3; ++axis)
      packed.normal[axis] = static_cast<int8_t>(std::lround(std::clamp(vertex.normal[axis], -1.0f, 1.0f) * 127));
  }
  const auto& indices = mesh.Data().indices;
  glGenVertexArrays(1, &m_vertexArray);
  glGenBuffers(1, &m_vertices);
  glGenBuffers(1, &m_indices);
  glBindVertexArray(m_vertexArray);
  glBindBuffer(GL_ARRAY_BUFFER, m_vertices);
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size() * sizeof(PackedVertex)), vertices.data(),
               GL_STATIC_DRAW);
  // The vertex array records this binding, so it must be bound before.
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_indices);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(uint32_t)), indices.data(),
               GL_STATIC_DRAW);
  const int stride = sizeof(PackedVertex);
  glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, stride, At(offsetof(PackedVertex, at)));
  // Reads the normal and the part behind it as one attribute. It isn't scaled to -1 to 1, because
  // the part must arrive as a whole number; the shader normalizes the normal itself.
  glVertexAttribPointer(1, 4, GL_BYTE, GL_FALSE, stride, At(offsetof(PackedVertex, normal)));
  glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, stride, At(offsetof(PackedVertex, colour)));
  glVertexAttribPointer(3, 2, GL_FLOAT, GL_FALSE, stride, At(offsetof(PackedVertex, uv)));
  for (unsigned i = 0; i < kInstanceParts + 7; ++i) {
    glEnableVertexAttribArray(i);
    if (i >= kInstanceParts) glVertexAttribDivisor(i, 1);
  }
}

void MeshBuffers::Draw(const Mesh& mesh, int slot, unsigned instanceBuffer, uint32_t first, uint32_t count) {
  if (m_screen != Screen::Generation()) Upload(mesh);
  glBindVertexArray(m_vertexArray);
  glBindBuffer(GL_ARRAY_BUFFER, instanceBuffer);
  using Instance = DrawList::Instance;
  // OpenGL ES 3.0 has no first instance in its draw call, so the pointers themselves start further
  // on.
  const std::size_t start = first * sizeof(Instance);
  const auto part = [start](unsigned index, int size, unsigned type, std::size_t offset) {
    glVertexAttribPointer(kInstanceParts + index, size, type, type == GL_UNSIGNED_BYTE, sizeof(Instance),
                          At(start + offset));
  };
  for (unsigned row = 0; row < 3; ++row) part(row, 4, GL_FLOAT, offsetof(Instance, rows) + row * sizeof(Vec4));
  part(3, 4, GL_FLOAT, offsetof(Instance, tiling));
  part(4, 4, GL_UNSIGNED_BYTE, offsetof(Instance, colour));
  part(5, 4, GL_UNSIGNED_BYTE, offsetof(Instance, flash));
  // Reads three floats in a row, so what follows glow in Instance must keep its place.
  part(6, 3, GL_FLOAT, offsetof(Instance, glow));
  glDrawElementsInstanced(GL_TRIANGLES, mesh.IndexCount(slot), GL_UNSIGNED_INT,
                          At(static_cast<std::size_t>(mesh.FirstIndex(slot)) * sizeof(uint32_t)),
                          static_cast<int>(count));
}
