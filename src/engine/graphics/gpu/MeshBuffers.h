#pragma once

#include "engine/graphics/DrawList.h"

// A mesh on the graphics card.
class MeshBuffers {
 public:
  MeshBuffers() = default;
  MeshBuffers(const MeshBuffers&) = delete;
  ~MeshBuffers();

  // Draws one slot `count` times, with the instances of the buffer from `first` on.
  void Draw(const Mesh& mesh, int slot, unsigned instanceBuffer, uint32_t first, uint32_t count);

 private:
  void Upload(const Mesh& mesh);

  unsigned m_vertexArray = 0, m_vertices = 0, m_indices = 0;
  int m_screen = 0;
};
