#pragma once

#include <cstddef>
#include <cstdint>
#include <initializer_list>
#include <vector>

// One value of each vertex, in the order in which the shader numbers them (layout(location = n)).
struct VertexPart {
  enum Kind : uint8_t { Float, Byte, ShareOfByte };  // ShareOfByte: 0 to 255 arrives as 0 to 1
  Kind kind;
  int count;
};

// Vertices made anew each frame: filled, then drawn as triangles in one call. Keeps its memory.
class VertexStream {
 public:
  explicit VertexStream(std::initializer_list<VertexPart> layout);
  VertexStream(const VertexStream&) = delete;
  ~VertexStream();

  // Copies the vertices to the card; what Draw then takes counts from their beginning.
  void Fill(const void* vertices, std::size_t count);
  template <class V>
  void Fill(const std::vector<V>& vertices) {
    Fill(vertices.data(), vertices.size());
  }
  // Quads: each four vertices around the edge are two triangles.
  void DrawQuads(std::size_t firstVertex, std::size_t vertexCount);
  void DrawTriangles(std::size_t firstVertex, std::size_t vertexCount);

 private:
  void Prepare();

  std::vector<VertexPart> m_layout;
  std::size_t m_stride = 0;
  unsigned m_vertexArray = 0, m_buffer = 0, m_indices = 0;
  std::size_t m_room = 0, m_quads = 0;
  int m_screen = 0;
};
