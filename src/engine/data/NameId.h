#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// A name as a number, made by the compiler where the name is a literal: passing one costs no text look-up.
//
//   animator.Set("grounded", true);
//   static constexpr NameId kGrounded = "grounded";
class NameId {
 public:
  constexpr NameId() = default;
  constexpr NameId(std::string_view name) : m_hash(2166136261u) {
    for (const char letter : name) m_hash = (m_hash ^ static_cast<uint8_t>(letter)) * 16777619u;
  }
  constexpr NameId(const char* name) : NameId(std::string_view(name)) {}
  NameId(const std::string& name) : NameId(std::string_view(name)) {}

  constexpr explicit operator bool() const { return m_hash != 0; }
  constexpr auto operator<=>(const NameId&) const = default;
  constexpr uint32_t Hash() const { return m_hash; }

 private:
  uint32_t m_hash = 0;  // no name
};
