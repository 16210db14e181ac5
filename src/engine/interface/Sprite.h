#pragma once

#include "engine/graphics/Texture.h"

#include <cstdint>
#include <string>
#include <string_view>

class DataPlace;

// A picture of the interface: an SVG file below assets/icons, named without its ending, or "model/NAME" for the look of
// a model. Cheap to keep, copy and compare; drawn sharp at any size.
class Sprite {
 public:
  constexpr Sprite() = default;  // none
  Sprite(const char* name) : Sprite(std::string_view(name)) {}
  Sprite(const std::string& name) : Sprite(std::string_view(name)) {}
  explicit Sprite(std::string_view name);
  static bool Exists(std::string_view name);

  const std::string& Name() const;
  std::string ModelName() const;  // empty for icons
  Vec2 Size() const;                          // as it was drawn, in units
  Picture Draw(int width, int height) const;  // in pixels whose colours are multiplied by their alpha

  explicit operator bool() const { return m_index != 0; }
  bool operator==(const Sprite&) const = default;
  uint16_t Index() const { return m_index; }

 private:
  uint16_t m_index = 0;
};

void ReadData(const DataPlace& place, Sprite& sprite);  // for records that name one
