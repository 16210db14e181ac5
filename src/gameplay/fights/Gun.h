#pragma once

#include "engine/effects/Particles.h"
#include "engine/sound/SoundClip.h"
#include "gameplay/fights/Bullet.h"
#include "ui/PoolItem.h"

// Shoots bullets ahead, or at somebody. What it shoots at needs a solid collider, and a `Shootable` if it minds.
class Gun : public Component {
 public:
  PoolItem<Bullet> m_bullets;               // its template is where they come from
  std::vector<Ref<Transform>> shootPoints;  // in turn
  LayerMask m_meets = LayerMask::All();     // never its shooter's layer
  float fireRate = 0.15f;                   // seconds between two shots, at least
  float bulletSpeed = 50;
  Ref<Transform> gunModel;  // kicks back; may be missing
  float recoilBack = 0.1f;
  float recoilReturnSpeed = 8;
  Ref<Particles> impactVFX;  // where a bullet ends; may be missing
  SoundClip m_sound, m_impactSound;

  void Shoot();               // ahead
  void ShootAt(Vec3 target);  // straight at where it is now
  void TakeBack(Bullet& bullet, bool hasHit);

 protected:
  void Wake() override;
  void Frame() override;

 private:
  void Fire(const Transform& from, Quat rotation);
  const Transform& NextPoint();

  double m_lastShot = -kInfinity;
  std::size_t m_next = 0;
  Vec3 m_rest{0};
};
