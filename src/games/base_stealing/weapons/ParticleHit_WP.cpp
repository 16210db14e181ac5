/*
 * Hits the chosen target directly, without a hit area, and shows a ray towards it.
 */
#include "games/base_stealing/weapons/ParticleHit_WP.h"

void ParticleHit_WP::Build(const Settings& settings) {
  BaseWeapon::Build(settings);
  m_particle = Add<Particles>("Ray", {.effect = "ray", .at = {0, 1, 0.6f}});
}

void ParticleHit_WP::WeaponAction() {
  PlayAudio();
  const Vec3 way = m_target->Position() - Wielder().Position();
  m_particle->transform().SetForward(way + kUp * 0.5f);
  m_particle->Play();
  // A copy, since the way to the target is added to its direction, which would otherwise pile up
  // from shot to shot.
  PlayerHitInfo hit = m_hitInfo;
  hit.m_owningActor = Wielder();
  hit.m_hitDir += Normalized(Flat(way));
  m_target->object().Get<HitTarget>().Hit(hit);
}
