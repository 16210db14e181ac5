#include "engine/physics/Physics.h"

std::optional<HitPoint> Physics::Raycast(Vec3, Vec3, float, LayerMask) { return {}; }
std::optional<HitPoint> Physics::SphereCast(Vec3, float, Vec3, float, LayerMask) { return {}; }
std::span<Collider* const> Physics::Overlapping(Vec3, float, LayerMask) { return {}; }
void Physics::NeverTouch(Layer, Layer, bool) {}
bool Physics::CanTouch(Layer, Layer) { return true; }
