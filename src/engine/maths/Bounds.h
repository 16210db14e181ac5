/*
 * Keeps a box as two corners, where a min above the max stands for no box at all. Starting from
 * the infinities lets Add take the first point without a special case. Centre, Size, Closest and
 * Placed ask Empty first, as sums with those infinities would spoil their results.
 */
#pragma once

#include "engine/maths/Maths.h"

// A box along the axes. Made empty, it grows with what is put into it.
struct Bounds {
  Vec3 min{kInfinity};
  Vec3 max{-kInfinity};

  static Bounds Around(Vec3 centre, Vec3 size) { return {centre - size * 0.5f, centre + size * 0.5f}; }

  bool Empty() const { return min.x > max.x; }
  Vec3 Centre() const { return Empty() ? kZero : (min + max) * 0.5f; }
  Vec3 Size() const { return Empty() ? kZero : max - min; }
  Vec3 Extents() const { return Size() * 0.5f; }

  void Add(Vec3 point) {
    min = glm::min(min, point);
    max = glm::max(max, point);
  }
  // An empty box changes nothing here, since its infinities lose every comparison.
  void Add(const Bounds& other) {
    min = glm::min(min, other.min);
    max = glm::max(max, other.max);
  }
  bool Contains(Vec3 p) const {
    return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y && p.z >= min.z && p.z <= max.z;
  }
  // Boxes that merely share a face count as touching.
  bool Touches(const Bounds& other) const {
    return min.x <= other.max.x && max.x >= other.min.x && min.y <= other.max.y && max.y >= other.min.y &&
           min.z <= other.max.z && max.z >= other.min.z;
  }
  Vec3 Closest(Vec3 point) const { return Empty() ? point : glm::clamp(point, min, max); }

  // The box around this one after it was placed by the matrix.
  Bounds Placed(const Mat4& matrix) const {
    if (Empty()) return {};
    const Vec3 centre = TransformPoint(matrix, Centre()), half = Extents();
    // Each turned axis adds its absolute share, so no corners need placing: a cube with half size
    // 1, turned 45 degrees about y, reaches 0.71 + 0.71 = 1.41 along x.
    const Vec3 reach =
        glm::abs(Vec3(matrix[0])) * half.x + glm::abs(Vec3(matrix[1])) * half.y + glm::abs(Vec3(matrix[2])) * half.z;
    return {centre - reach, centre + reach};
  }
};
