/*
 * Fires pooled bullets from its shoot points in turn, no faster than fireRate allows, and takes
 * them back when they end. The model is kicked back by each shot and drifts home in Frame.
 */
#include "gameplay/fights/Gun.h"

#include "core/sound/AudioManager.h"
#include "engine/time/Time.h"

namespace {

void PlaySound(SoundClip clip) {
  if (clip) AudioManager::Play(clip);
}

}  // namespace

void Gun::Wake() {
  if (gunModel) m_rest = gunModel->LocalPosition();
}

void Gun::Frame() {
  // Covers a share of the way left, about 0.13 at 60 frames a second. Clamped, so that a long
  // frame cannot carry it past its rest.
  if (gunModel)
    gunModel->SetLocalPosition(Lerp(gunModel->LocalPosition(), m_rest, Clamp01(Time::Delta() * recoilReturnSpeed)));
}

void Gun::Shoot() {
  const Transform& from = NextPoint();
  Fire(from, from.Rotation());
}

void Gun::ShootAt(Vec3 target) {
  const Transform& from = NextPoint();
  Fire(from, LookRotation(target - from.Position()));
}

const Transform& Gun::NextPoint() {
  // Needs at least one point, or this divides by zero.
  m_next = (m_next + 1) % shootPoints.size();
  return *shootPoints[m_next];
}

void Gun::Fire(const Transform& from, Quat rotation) {
  if (Time::Now() - m_lastShot < fireRate) return;
  m_lastShot = Time::Now();
  Bullet& bullet = m_bullets.Get();
  bullet.transform().Place(from.Position(), rotation);
  bullet.speed = bulletSpeed;
  bullet.m_meets = m_meets;
  // Set anew for each shot, since the bullet may have flown before.
  bullet.m_gun = *this;
  PlaySound(m_sound);
  if (gunModel) gunModel->SetLocalPosition(gunModel->LocalPosition() - kForward * recoilBack);
}

void Gun::TakeBack(Bullet& bullet, bool hasHit) {
  // The effect needs the bullet's place, so it plays before the bullet returns to the pool.
  if (hasHit && impactVFX) impactVFX->PlayAt(bullet.Position());
  if (hasHit) PlaySound(m_impactSound);
  m_bullets.Return(bullet);
}
