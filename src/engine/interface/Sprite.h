#pragma once

#include "engine/maths/Maths.h"

#include <cstdint>
#include <string>
#include <string_view>

// A picture of the interface, named after its file in assets/icons. Cheap to keep, copy and compare.
class Sprite {
 public:
  constexpr Sprite() = default;  // none
  Sprite(const char* name) : Sprite(std::string_view(name)) {}
  Sprite(const std::string& name) : Sprite(std::string_view(name)) {}
  explicit Sprite(std::string_view name);

  const std::string& Name() const;
  Vec2 Size() const;  // in the units it was drawn in
  explicit operator bool() const { return m_index != 0; }
  bool operator==(const Sprite&) const = default;
  uint16_t Index() const { return m_index; }

 private:
  uint16_t m_index = 0;
};
