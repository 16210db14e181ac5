#include "engine/graphics/Texture.h"

#include "engine/graphics/Screen.h"
#include "engine/graphics/gpu/Gl.h"
#include "engine/program/Log.h"

#include <algorithm>
#include <png.h>

bool Picture::Save(const std::string& file) const {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = static_cast<png_uint_32>(width);
  image.height = static_cast<png_uint_32>(height);
  image.format = PNG_FORMAT_RGBA;
  if (!pixels.empty() && png_image_write_to_file(&image, file.c_str(), 0, pixels.data(), 0, nullptr)) return true;
  Log::Error("the picture '{}' can't be written: {}", file, pixels.empty() ? "it is empty" : image.message);
  return false;
}

Texture::Texture(Picture picture, const Settings& settings)
    : m_picture(std::move(picture)), m_settings(settings), m_dirtyEnd(m_picture.height) {}

Texture::~Texture() {
  if (m_id && m_screen == Screen::Generation() && Screen::IsOpen()) glDeleteTextures(1, &m_id);
}

void Texture::Write(int x, int y, const Picture& part) {
  for (int row = 0; row < part.height; ++row)
    std::copy_n(&part.pixels[static_cast<std::size_t>(row) * static_cast<std::size_t>(part.width)], part.width,
                &m_picture.At(x, y + row));
  const bool clean = m_dirtyFrom >= m_dirtyEnd;
  m_dirtyFrom = clean ? y : std::min(m_dirtyFrom, y);
  m_dirtyEnd = clean ? y + part.height : std::max(m_dirtyEnd, y + part.height);
}

void Texture::Bind(int unit) const {
  glActiveTexture(GL_TEXTURE0 + static_cast<unsigned>(unit));
  if (m_screen != Screen::Generation()) {
    m_screen = Screen::Generation();
    m_dirtyFrom = m_dirtyEnd = 0;
    glGenTextures(1, &m_id);
    glBindTexture(GL_TEXTURE_2D, m_id);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, Width(), Height(), 0, GL_RGBA, GL_UNSIGNED_BYTE, m_picture.pixels.data());
    const int edge = m_settings.edge == Edge::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
    const int near = m_settings.smooth ? GL_LINEAR : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, near);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, m_settings.miniatures ? GL_LINEAR_MIPMAP_NEAREST : near);
    if (m_settings.miniatures) glGenerateMipmap(GL_TEXTURE_2D);
    return;
  }
  glBindTexture(GL_TEXTURE_2D, m_id);
  if (m_dirtyFrom >= m_dirtyEnd) return;
  glTexSubImage2D(GL_TEXTURE_2D, 0, 0, m_dirtyFrom, Width(), m_dirtyEnd - m_dirtyFrom, GL_RGBA, GL_UNSIGNED_BYTE,
                  &m_picture.pixels[static_cast<std::size_t>(m_dirtyFrom) * static_cast<std::size_t>(Width())]);
  if (m_settings.miniatures) glGenerateMipmap(GL_TEXTURE_2D);
  m_dirtyFrom = m_dirtyEnd = 0;
}
