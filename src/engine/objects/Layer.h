#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// One of 32 groups that objects belong to: what touches what, and what a query sees.
struct Layer {
  uint8_t index = 0;
  bool operator==(const Layer&) const = default;

  const std::string& Name() const;
  static void SetName(Layer layer, std::string name);
  static Layer Named(std::string_view name);  // the default layer, with a log line, when there is none
};

struct LayerMask {
  uint32_t bits = 0;

  constexpr LayerMask() = default;
  constexpr explicit LayerMask(uint32_t all) : bits(all) {}
  constexpr LayerMask(Layer layer) : bits(1u << layer.index) {}
  static constexpr LayerMask All() { return LayerMask(~0u); }

  constexpr bool Has(Layer layer) const { return bits >> layer.index & 1; }
  friend constexpr LayerMask operator|(LayerMask a, LayerMask b) { return LayerMask(a.bits | b.bits); }
  constexpr LayerMask Without(LayerMask other) const { return LayerMask(bits & ~other.bits); }
  bool operator==(const LayerMask&) const = default;
};

inline constexpr Layer kDefaultLayer{0};
inline constexpr Layer kInterfaceLayer{2};
