#pragma once

#include "engine/maths/Maths.h"

#include <initializer_list>
#include <vector>

// A value drawn by hand over a range: smooth through its points, without going past them.
//
//   const Curve arc{{0, 0}, {0.4f, 1}, {1, 0}};
class Curve {
 public:
  Curve() = default;
  Curve(std::initializer_list<Vec2> points) : Curve(std::vector<Vec2>(points)) {}
  explicit Curve(std::vector<Vec2> points);  // x in rising order

  float At(float x) const;  // before and after the points: the first and the last value
  bool Empty() const { return m_keys.empty(); }

 private:
  struct Key {
    float x, y, slope;
  };
  std::vector<Key> m_keys;
};

// Colours (with their alpha) over a range from 0 to 1.
class Gradient {
 public:
  struct Key {
    float at;
    Vec4 color;
  };
  Gradient() = default;
  Gradient(std::initializer_list<Key> keys) : m_keys(keys) {}
  explicit Gradient(std::vector<Key> keys) : m_keys(std::move(keys)) {}

  Vec4 At(float share) const;  // white without keys
  const std::vector<Key>& Keys() const { return m_keys; }

 private:
  std::vector<Key> m_keys;
};
