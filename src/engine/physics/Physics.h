#pragma once

#include "engine/maths/Ray.h"
#include "engine/objects/Layer.h"
#include "engine/physics/HitPoint.h"

#include <optional>
#include <span>

// What is where, among the colliders that are switched on. Rays and casts see solid colliders only, and pass through
// those in which they start; a direction may have any length.
class Physics {
 public:
  static std::optional<HitPoint> Raycast(Vec3 from, Vec3 direction, float length = kInfinity,
                                         LayerMask mask = LayerMask::All());
  static std::optional<HitPoint> Raycast(const Ray& ray, float length = kInfinity, LayerMask mask = LayerMask::All()) {
    return Raycast(ray.from, ray.direction, length, mask);
  }
  static std::optional<HitPoint> Linecast(Vec3 from, Vec3 to, LayerMask mask = LayerMask::All()) {
    return Raycast(from, to - from, Distance(from, to), mask);
  }
  static std::optional<HitPoint> SphereCast(Vec3 from, float radius, Vec3 direction, float length,
                                            LayerMask mask = LayerMask::All());
  // Solid colliders and triggers that reach into the sphere. The list is good until the next call.
  static std::span<Collider* const> Overlapping(Vec3 centre, float radius, LayerMask mask = LayerMask::All());

  // Layers whose colliders pass through each other unnoticed.
  static void NeverTouch(Layer a, Layer b, bool never = true);
  static bool CanTouch(Layer a, Layer b);

  static constexpr Vec3 kGravity{0, -9.81f, 0};
};
