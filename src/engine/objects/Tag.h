#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// What an object is to the others ("player", "deadly"). Comparing two tags compares two numbers.
class Tag {
 public:
  constexpr Tag() = default;  // untagged
  explicit Tag(std::string_view name);
  const std::string& Name() const;
  bool operator==(const Tag&) const = default;

 private:
  uint16_t m_index = 0;
};
