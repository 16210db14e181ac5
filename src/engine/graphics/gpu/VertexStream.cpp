/*
 * Sends vertices that change often to the card and draws them as quads or triangles. Fill replaces
 * the whole content, and the draw calls then pick ranges of it. Each of them goes through Prepare,
 * which binds the vertex array and makes all objects anew on a new screen, where Fill has to come
 * before drawing.
 */
#include "engine/graphics/gpu/VertexStream.h"

#include "engine/graphics/Screen.h"
#include "engine/graphics/gpu/Gl.h"

#include <algorithm>

// Parts lie without gaps: three floats, two floats and four bytes make a stride of 24.
VertexStream::VertexStream(std::initializer_list<VertexPart> layout) : m_layout(layout) {
  for (const VertexPart& part : m_layout)
    m_stride += static_cast<std::size_t>(part.count) * (part.kind == VertexPart::Float ? sizeof(float) : 1);
}

VertexStream::~VertexStream() {
  if (!m_buffer || m_screen != Screen::Generation() || !Screen::IsOpen()) return;
  glDeleteVertexArrays(1, &m_vertexArray);
  glDeleteBuffers(1, &m_buffer);
  glDeleteBuffers(1, &m_indices);
}

void VertexStream::Prepare() {
  if (m_screen == Screen::Generation()) return glBindVertexArray(m_vertexArray);
  m_screen = Screen::Generation();
  // The new buffers are empty, so both sizes must start again or nothing would be allocated for
  // the indices.
  m_room = m_quads = 0;
  glGenVertexArrays(1, &m_vertexArray);
  glGenBuffers(1, &m_buffer);
  glGenBuffers(1, &m_indices);
  glBindVertexArray(m_vertexArray);
  glBindBuffer(GL_ARRAY_BUFFER, m_buffer);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_indices);
  std::size_t offset = 0;
  for (unsigned i = 0; i < m_layout.size(); ++i) {
    const VertexPart& part = m_layout[i];
    const bool isFloat = part.kind == VertexPart::Float;
    glEnableVertexAttribArray(i);
    glVertexAttribPointer(i, part.count, isFloat ? GL_FLOAT : GL_UNSIGNED_BYTE, part.kind == VertexPart::ShareOfByte,
                          static_cast<int>(m_stride), reinterpret_cast<const void*>(offset));
    offset += static_cast<std::size_t>(part.count) * (isFloat ? sizeof(float) : 1);
  }
}

void VertexStream::Fill(const void* vertices, std::size_t count) {
  Prepare();
  glBindBuffer(GL_ARRAY_BUFFER, m_buffer);
  // At least doubles when it grows: with room for 100, a count of 101 makes it 200.
  if (count > m_room) m_room = std::max<std::size_t>(count, m_room * 2);
  // New memory each time: the card may still be reading what was drawn before.
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(m_room * m_stride), nullptr, GL_STREAM_DRAW);
  glBufferSubData(GL_ARRAY_BUFFER, 0, static_cast<GLsizeiptr>(count * m_stride), vertices);
}

void VertexStream::DrawQuads(std::size_t firstVertex, std::size_t vertexCount) {
  Prepare();
  // Four vertices make a quad, so firstVertex must be a multiple of 4; a remainder in the count is
  // dropped, and 10 vertices give 2 quads.
  const std::size_t first = firstVertex / 4, count = vertexCount / 4;
  if (first + count > m_quads) {
    // Indices depend only on the quad's number, so they outlast every Fill and are rewritten only
    // to grow. Quad 1 gets 4, 5, 6, 4, 6, 7.
    m_quads = std::max<std::size_t>(first + count, m_quads * 2);
    std::vector<uint32_t> indices;
    indices.reserve(m_quads * 6);
    for (uint32_t quad = 0; quad < m_quads; ++quad)
      for (const uint32_t corner : {0, 1, 2, 0, 2, 3}) indices.push_back(quad * 4 + corner);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size() * sizeof(uint32_t)), indices.data(),
                 GL_STATIC_DRAW);
  }
  glDrawElements(GL_TRIANGLES, static_cast<int>(count * 6), GL_UNSIGNED_INT,
                 reinterpret_cast<const void*>(first * 6 * sizeof(uint32_t)));
}

void VertexStream::DrawTriangles(std::size_t firstVertex, std::size_t vertexCount) {
  Prepare();
  glDrawArrays(GL_TRIANGLES, static_cast<int>(firstVertex), static_cast<int>(vertexCount));
}
