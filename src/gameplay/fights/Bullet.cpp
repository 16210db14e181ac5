/*
 * Sweeps a sphere along the way of each frame and stops at the first hit or when its time is up.
 * Then it goes back to its gun, or is switched off if it has none.
 */
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "gameplay/fights/Gun.h"
#include "gameplay/fights/Shootable.h"

void Bullet::Frame() {
  const Vec3 ahead = transform().Forward();
  const float step = speed * Time::Delta();
  // At 50 m/s and 60 frames a second a step is about 0.83 m; testing only its end would miss a
  // thin wall.
  const auto hit = Physics::SphereCast(Position(), m_radius, ahead, step, m_meets);
  transform().SetPosition(Position() + ahead * (hit ? hit->distance : step));
  m_flown += Time::Delta();
  if (!hit && m_flown < m_lives) return;
  const Ref<Shootable> victim = hit ? hit->collider->object().FindInParents<Shootable>() : nullptr;
  m_gun ? m_gun->TakeBack(*this, hit.has_value()) : object().SetActive(false);
  // Raised last, when the bullet has already been given back.
  if (victim) victim->OnShot.Raise();
}
