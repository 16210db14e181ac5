#pragma once

#include <array>
#include <cstdint>

// One of 16 kinds of ground.
struct NavArea {
  static constexpr int kCount = 16;
  uint8_t index = 0;
  bool operator==(const NavArea&) const = default;
};

struct NavAreas {
  uint32_t bits = 0;

  constexpr NavAreas() = default;
  constexpr explicit NavAreas(uint32_t all) : bits(all) {}
  constexpr NavAreas(NavArea area) : bits(1u << area.index) {}
  static constexpr NavAreas All() { return NavAreas(~0u); }

  constexpr bool Has(NavArea area) const { return bits >> area.index & 1; }
  constexpr bool Overlaps(NavAreas other) const { return (bits & other.bits) != 0; }
  constexpr NavAreas Without(NavAreas other) const { return NavAreas(bits & ~other.bits); }
  bool operator==(const NavAreas&) const = default;
};

constexpr NavAreas operator|(NavAreas a, NavAreas b) { return NavAreas(a.bits | b.bits); }

// Where a path may lead, and what a metre there counts for when it is chosen.
struct NavFilter {
  NavAreas areas = NavAreas::All();
  std::array<float, NavArea::kCount> costs;  // at least 1

  NavFilter(NavAreas allowed = NavAreas::All()) : areas(allowed) { costs.fill(1); }
  NavFilter(NavArea only) : NavFilter(NavAreas(only)) {}
  NavFilter& Cost(NavArea area, float cost) {
    costs[area.index] = cost;
    return *this;
  }
};
