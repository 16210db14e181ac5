/*
 * Ties a collider to its entry in Space while it is on, and passes its changes on to Space,
 * Contacts and Bodies. Closest and Raycast make the shape afresh and work without that entry,
 * while Touching reads the links that Contacts keeps in it.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/Bodies.h"
#include "engine/physics/Cast.h"
#include "engine/physics/Contacts.h"
#include "engine/physics/Space.h"

void Collider::SetTrigger(bool trigger) {
  if (m_trigger == trigger) return;
  m_trigger = trigger;
  if (!placed()) return;
  Space::SetTrigger(*placed(), trigger);
  Contacts::TriggerChanged(*placed());
  Bodies::ColliderChanged(*placed());
  Contacts::TellChanges();
}

Bounds Collider::WorldBounds() const { return MakeShape().GetBounds(); }

Vec3 Collider::Closest(Vec3 point) const {
  const Shape shape = MakeShape();
  const Bounds bounds = shape.GetBounds();
  // A mesh looks no further than the probe reaches.
  const float reach = Distance(bounds.Closest(point), point) + Length(bounds.Size());
  const Gap gap = shape.GapTo(Probe::Ball(point, reach), true);
  // The gap counts from the ball's surface, so adding the reach gives the distance from the point
  // itself: not above zero means inside.
  return gap.distance + reach > 0 && gap.distance < kInfinity ? gap.point : point;
}

std::optional<HitPoint> Collider::Raycast(const Ray& ray, float length) const {
  Cast cast(Probe::Ball(ray.from, 0), ray.direction, length);
  cast.Meet(MakeShape(), *const_cast<Collider*>(this));
  return cast.Hit();
}

std::vector<Collider*> Collider::Touching() const {
  std::vector<Collider*> touching;
  if (placed())
    for (const Placed::Touch& touch : placed()->touching) touching.push_back(touch.other->collider);
  return touching;
}

void Collider::Reshape() {
  if (!placed()) return;
  Space::LookAt(*placed());
  Bodies::ColliderChanged(*placed());
}

void Collider::TurnedOn() {
  *m_placed = &Space::Enter(*this);
  Bodies::ColliderChanged(*placed());
}

void Collider::TurnedOff() {
  // From here on placed() is null, but the entry must live until Contacts has cut its links, so it
  // leaves Space after that.
  Placed& last = *std::exchange(*m_placed, nullptr);
  Contacts::SwitchedOff(last);
  Bodies::ColliderChanged(last);
  Space::Leave(last);
  Contacts::TellChanges();
}

void Collider::Destroyed() { Contacts::Destroyed(*this); }
