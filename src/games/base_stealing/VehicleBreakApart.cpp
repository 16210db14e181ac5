/*
 * Throws a vehicle's parts about when its driver dies and puts them back when he returns. Wake
 * stores each part's local place in the order of m_parts, and Restore pairs them by index, so that
 * list mustn't change in between.
 */
#include "games/base_stealing/VehicleBreakApart.h"

#include "engine/maths/Random.h"

void VehicleBreakApart::Wake() {
  auto& driver = Get<BaseRespawn>();
  driver.m_characterDeathEvent.Add(*this, [this](BaseRespawn&) { Start(Break()); });
  driver.m_playerRespawnEvent.Add(*this, &VehicleBreakApart::Restore);
  for (const Ref<Body>& part : m_parts)
    m_places.push_back({part->transform().LocalPosition(), part->transform().LocalEulerAngles()});
}

Routine VehicleBreakApart::Break() {
  co_await Frames(1);
  // A vehicle that isn't active neither breaks nor gets restored.
  if (!m_anim->object().Active()) co_return;
  // Comes before the push, because a kinematic body doesn't answer to forces.
  SetWhole(false);
  constexpr float kFar = 40;
  for (const Ref<Body>& part : m_parts) {
    part->Explode(Random::Between(m_minExplosionForce, m_maxExplosionForce), Position(), kFar);
    part->Spin(Random::InBall() * m_minExplosionForce);
  }
}

void VehicleBreakApart::Restore() {
  if (!m_anim->object().Active()) return;
  SetWhole(true);
  for (std::size_t i = 0; i < m_parts.size(); ++i) {
    m_parts[i]->transform().SetLocalPosition(m_places[i].at);
    m_parts[i]->transform().SetLocalEulerAngles(m_places[i].turn);
  }
}

void VehicleBreakApart::SetWhole(bool whole) {
  m_anim->Enable(whole);
  for (const Ref<Body>& part : m_parts) part->SetKinematic(whole);
  for (const Ref<Collider>& collider : m_colliders) collider->Enable(!whole);
}
