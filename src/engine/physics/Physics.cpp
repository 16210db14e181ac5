#include "engine/physics/Physics.h"

#include "engine/physics/Cast.h"
#include "engine/physics/Space.h"

#include <array>
#include <vector>

namespace {

std::array<LayerMask, 32> g_neverTouch;

// What was destroyed in this frame is still there, but nobody should find it.
bool Counts(const Placed& placed, LayerMask mask) { return mask.Has(placed.object->layer()) && Ref(*placed.collider); }

std::optional<HitPoint> First(Cast cast, LayerMask mask) {
  Space::ForEachAlong(cast.GetProbe().GetBounds(), cast.Motion(), Space::kSolid, [&](Placed& placed) {
    if (Counts(placed, mask)) cast.Meet(placed.shape, *placed.collider);
  });
  return cast.Hit();
}

}  // namespace

std::optional<HitPoint> Physics::Raycast(Vec3 from, Vec3 direction, float length, LayerMask mask) {
  return First({Probe::Ball(from, 0), direction, length}, mask);
}

std::optional<HitPoint> Physics::SphereCast(Vec3 from, float radius, Vec3 direction, float length, LayerMask mask) {
  return First({Probe::Ball(from, radius), direction, length}, mask);
}

std::span<Collider* const> Physics::Overlapping(Vec3 centre, float radius, LayerMask mask) {
  static std::vector<Collider*> found;
  found.clear();
  const Shape ball{.kind = Shape::Kind::Capsule, .centre = centre, .radius = radius};
  Space::ForEachNear(ball.GetBounds(), Space::kBoth, [&](Placed& placed) {
    if (Counts(placed, mask) && placed.shape.Touches(ball)) found.push_back(placed.collider);
  });
  return found;
}

void Physics::NeverTouch(Layer a, Layer b, bool never) {
  for (const auto& [layer, other] : {std::pair(a, b), std::pair(b, a)}) {
    LayerMask& mask = g_neverTouch[layer.index];
    mask = never ? mask | other : mask.Without(other);
  }
}

bool Physics::CanTouch(Layer a, Layer b) { return !g_neverTouch[a.index].Has(b); }
