#pragma once

#include "engine/graphics/Colour.h"

#include <memory>
#include <vector>

// A picture in memory, top row first.
struct Picture {
  int width = 0;
  int height = 0;
  std::vector<uint32_t> pixels;  // see Colour::Packed

  Picture() = default;
  Picture(int w, int h, Colour fill = Colours::Clear)
      : width(w), height(h), pixels(static_cast<std::size_t>(w) * static_cast<std::size_t>(h), fill.Packed()) {}
  uint32_t& At(int x, int y) {
    return pixels[static_cast<std::size_t>(y) * static_cast<std::size_t>(width) + static_cast<std::size_t>(x)];
  }
  uint32_t At(int x, int y) const { return const_cast<Picture*>(this)->At(x, y); }
  bool Save(const std::string& file) const;  // as PNG; false, with a log line, when it can't be written
};

// A picture to paint surfaces with. It reaches the graphics card when something is first drawn with it.
class Texture {
 public:
  enum class Edge { Repeat, Clamp };
  struct Settings {
    Edge edge = Edge::Repeat;
    bool smooth = true;       // blends neighbouring pixels
    bool miniatures = true;   // smaller copies for what is far away
    bool multiplied = false;  // its colours are multiplied by their alpha already
  };

  explicit Texture(Picture picture, const Settings& settings);
  explicit Texture(Picture picture) : Texture(std::move(picture), Settings{}) {}
  ~Texture();
  Texture(const Texture&) = delete;

  int Width() const { return m_picture.width; }
  int Height() const { return m_picture.height; }
  const Picture& GetPicture() const { return m_picture; }
  bool IsMultiplied() const { return m_settings.multiplied; }
  // Replaces a part; for pictures that grow, such as a sheet of letters.
  void Write(int x, int y, const Picture& part);

  // For drawing code, on an open screen.
  void Bind(int unit = 0) const;

 private:
  Picture m_picture;
  Settings m_settings;
  mutable unsigned m_id = 0;
  mutable int m_screen = 0;     // which one the id belongs to
  mutable int m_dirtyFrom = 0;  // rows that the card doesn't have yet
  mutable int m_dirtyEnd = 0;
};

using TextureRef = std::shared_ptr<const Texture>;

// Textures drawn from a few words. Equal calls share one texture.
class Textures {
 public:
  static TextureRef White();
  static TextureRef Checker(Colour a, Colour b, int cells = 2);
  static TextureRef Stripes(Colour a, Colour b, int count = 4, bool slanted = true);
  static TextureRef Noise(Colour a, Colour b, int size = 8, uint32_t seed = 1);  // soft spots, no seams
  static TextureRef Gradient(Colour bottom, Colour top);
  static TextureRef Glow(float hardness = 1);             // a white spot that fades out
  static TextureRef Clouds();                             // a band of them, for skies
  static TextureRef Arrows(Colour arrow, Colour ground);  // they point to +v: for belts and lines
};
