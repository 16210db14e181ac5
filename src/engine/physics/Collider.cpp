#include "engine/physics/Collider.h"

void Collider::SetTrigger(bool trigger) { m_trigger = trigger; }
Bounds Collider::WorldBounds() const { return Bounds::Around(Position(), transform().Scale()); }
Vec3 Collider::Closest(Vec3 point) const { return WorldBounds().Closest(point); }
std::optional<HitPoint> Collider::Raycast(const Ray&, float) const { return {}; }
