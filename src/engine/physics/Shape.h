#pragma once

#include "engine/maths/Bounds.h"

class CollisionMesh;

// A capsule, a ball (both ends in one place) or a point (without a radius) that looks for what is around it.
struct Probe {
  Vec3 a{0};
  Vec3 b{0};
  float radius = 0;

  static Probe Ball(Vec3 centre, float radius) { return {centre, centre, radius}; }
  Probe Moved(Vec3 by) const { return {a + by, b + by, radius}; }
  Bounds GetBounds() const { return {glm::min(a, b) - radius, glm::max(a, b) + radius}; }
};

// How a probe and a shape lie to each other.
struct Gap {
  float distance = kInfinity;  // below zero: how deep they reach into each other
  Vec3 normal = kUp;           // out of the shape
  Vec3 point{0};               // on the shape
};

// What a collider fills in the world. Gaps are exact rather than searched for: a character that slides along a wall
// or a floor feels every error in them.
struct Shape {
  enum class Kind : uint8_t { Capsule, Box, Mesh };

  Kind kind = Kind::Box;
  Vec3 centre{0};
  glm::mat3 axes{1};
  Vec3 half{0};      // of a box; of a capsule: y, from the middle to an end of its core
  float radius = 0;  // of a capsule
  Vec3 scale{1};     // of a mesh
  const CollisionMesh* mesh = nullptr;

  Vec3 ToWorld(Vec3 local) const { return centre + axes * local; }
  Vec3 ToLocal(Vec3 world) const { return (world - centre) * axes; }
  Bounds GetBounds() const;
  Vec3 Size() const { return half + radius + scale; }  // two of one kind with the same have the same form

  // A mesh is only there for who is in front of its triangles, unless both sides are asked for.
  Gap GapTo(const Probe& probe, bool bothSides = false) const;
  // How much of the motion the probe can make before it meets the shape; `share` comes with the most that matters.
  // A shape that it already reaches into only stops it from going deeper.
  bool Stops(const Probe& probe, Vec3 motion, float& share, Gap& at) const;
  // Whether two shapes are no further apart than that. Two meshes never are.
  bool Touches(const Shape& other, float within = 0) const;
};
