/*
 * Keeps a picture in memory and brings it to the graphics card when it is first bound. Write
 * changes only the copy in memory and widens a range of rows, which the next Bind sends along. A
 * texture's id belongs to one generation of the screen: when the generation has changed, Bind
 * makes a new one from the picture, which is why the picture is kept. Each new texture also leaves
 * behind a small sample of its kind, unless there is one already.
 */
#include "engine/graphics/Texture.h"

#include "engine/graphics/Screen.h"
#include "engine/graphics/TextureSamples.h"
#include "engine/graphics/gpu/Gl.h"
#include "engine/program/Log.h"

#include <algorithm>
#include <bit>
#include <png.h>

bool Picture::Save(const std::string& file) const {
  // Must start out as zeros, with the version set, or libpng refuses it.
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = static_cast<png_uint_32>(width);
  image.height = static_cast<png_uint_32>(height);
  image.format = PNG_FORMAT_RGBA;
  // A stride of 0 means that rows follow each other without gaps, top row first. An empty picture
  // never gets to libpng, so the message below is only read after a failed write.
  if (!pixels.empty() && png_image_write_to_file(&image, file.c_str(), 0, pixels.data(), 0, nullptr)) return true;
  Log::Error("the picture '{}' can't be written: {}", file, pixels.empty() ? "it is empty" : image.message);
  return false;
}

namespace {

struct Kind {
  int width, height;
  Texture::Edge edge;
  bool smooth, miniatures;
  bool operator==(const Kind&) const = default;
};

// Drivers tell sizes apart by whether they are powers of two, and whether there is anything to blend.
int SampleLength(int length) { return length <= 1 ? 1 : std::has_single_bit(static_cast<unsigned>(length)) ? 4 : 3; }

std::deque<Texture>& Samples() {
  static auto& samples = *new std::deque<Texture>;  // the screen is closed before statics end
  return samples;
}

// The sample's constructor comes back here. Lengths 1, 3 and 4 stand for themselves, so that a 256
// by 100 picture leaves a 4 by 3 sample, which finds its own kind listed and ends it there. A
// deque, as textures can't be copied and references to samples must outlast later additions.
void AddSample(const Picture& picture, const Texture::Settings& settings) {
  static auto& kinds = *new std::vector<Kind>;
  const Kind kind{SampleLength(picture.width), SampleLength(picture.height), settings.edge, settings.smooth,
                  settings.miniatures};
  if (std::ranges::find(kinds, kind) != kinds.end()) return;
  kinds.push_back(kind);  // first, as the sample is of this kind, too
  Samples().emplace_back(Picture(kind.width, kind.height, Colours::White), settings);
}

// A driver's own way is to draw each from the one before, for which it may first have to finish more programs.
void AddMiniatures(const Picture& picture) {
  // Holds the level that was made last. The next one is read from it, so it may only be replaced
  // once that is complete.
  Picture half;
  const Picture* whole = &picture;
  // Goes on until both sides are 1, as a texture with a gap in its chain of levels can't be
  // sampled: 5 by 3 gives 2 by 1, then 1 by 1.
  for (int level = 1; whole->width > 1 || whole->height > 1; ++level) {
    Picture next(std::max(whole->width / 2, 1), std::max(whole->height / 2, 1));
    for (int y = 0; y < next.height; ++y)
      for (int x = 0; x < next.width; ++x) {
        // A side that is down to 1 has no second pixel, so the same one counts twice.
        const int right = std::min(2 * x + 1, whole->width - 1), below = std::min(2 * y + 1, whole->height - 1);
        const uint32_t four[] = {whole->At(2 * x, 2 * y), whole->At(right, 2 * y), whole->At(2 * x, below),
                                 whole->At(right, below)};
        // Four bytes add up to at most 1020, and 1022 with the rounding, so no sum runs into its
        // neighbour in the same word. 10, 10, 11 and 11 make 42, with 2 more 44, and a quarter of
        // that is 11.
        uint32_t odd = 0x00020002, even = 0x00020002;  // two bytes each, and half a step to round them
        for (const uint32_t pixel : four) {
          odd += pixel >> 8 & 0x00FF00FF;
          even += pixel & 0x00FF00FF;
        }
        next.At(x, y) = (odd >> 2 & 0x00FF00FF) << 8 | (even >> 2 & 0x00FF00FF);
      }
    half = std::move(next);
    whole = &half;
    glTexImage2D(GL_TEXTURE_2D, level, GL_RGBA8, half.width, half.height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                 half.pixels.data());
  }
}

}  // namespace

const std::deque<Texture>& TextureSamples() { return Samples(); }

// Touches nothing of OpenGL, so textures can be made before there is a screen.
Texture::Texture(Picture picture, const Settings& settings)
    : m_picture(std::move(picture)), m_settings(settings), m_dirtyEnd(m_picture.height) {
  AddSample(m_picture, m_settings);
}

Texture::~Texture() {
  // An id from an earlier screen may by now name somebody else's texture, so it is just forgotten.
  if (m_id && m_screen == Screen::Generation() && Screen::IsOpen()) glDeleteTextures(1, &m_id);
}

// The part has to fit into the picture at this place; nothing is cut off here. One range covers
// all waiting rows: after writes to rows 0 to 8 and 40 to 48, rows 0 to 48 are sent.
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
    // The whole picture goes up below, with all that was written before, so no rows are left
    // waiting.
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
    if (m_settings.miniatures) AddMiniatures(m_picture);
    return;
  }
  glBindTexture(GL_TEXTURE_2D, m_id);
  if (m_dirtyFrom >= m_dirtyEnd) return;
  // Full rows, even for a narrow part: they lie in one piece in memory and need no stride.
  glTexSubImage2D(GL_TEXTURE_2D, 0, 0, m_dirtyFrom, Width(), m_dirtyEnd - m_dirtyFrom, GL_RGBA, GL_UNSIGNED_BYTE,
                  &m_picture.pixels[static_cast<std::size_t>(m_dirtyFrom) * static_cast<std::size_t>(Width())]);
  // All levels are made again from the whole picture, however few rows changed.
  if (m_settings.miniatures) AddMiniatures(m_picture);
  m_dirtyFrom = m_dirtyEnd = 0;
}
