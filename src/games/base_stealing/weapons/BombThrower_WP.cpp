/*
 * Lights the bomb and shows that it burns; the count, the jumps and the explosion belong to the
 * BombProjectile on m_bomb.
 */
#include "games/base_stealing/weapons/BombThrower_WP.h"

#include "engine/physics/SphereCollider.h"
#include "engine/time/Tween.h"
#include "games/base_stealing/weapons/BombProjectile.h"

void BombThrower_WP::Build(const Settings& settings) {
  BaseWeapon::Build(settings);
  auto& area = Add<SphereCollider>("Bomb", {.at = {0, 0.8f, 0}});
  area.SetRadius(0.8f);
  area.SetTrigger();
  area.With<BombProjectile>();
  m_bomb = area.object();
  m_bomb->SetActive(false);
  const Inside look(*m_weaponModel);
  m_sparks = Add<Particles>("Sparks", {.effect = "crackle", .at = {0, 0.6f, 0}, .scale = 0.5f, .plays = true}).object();
  m_sparks->SetActive(false);
}

void BombThrower_WP::WeaponAction() {
  PlayAudio();
  // This starts the count through BombProjectile::TurnedOn, and CanUse refuses another use as long
  // as it is on.
  m_bomb->SetActive(true);
  m_sparks->SetActive(true);
  m_swelling = Tween(m_weaponModel->transform()).ScaleTo(1.3f).From(1).For(0.25f).Repeat(kEndless, Cycle::ThereAndBack);
}

void BombThrower_WP::ResetWeapon() {
  BaseWeapon::ResetWeapon();
  m_swelling.Stop();
  // The endless swelling may be stopped at any size between 1 and 1.3, which the next owner would
  // otherwise see.
  m_weaponModel->transform().SetLocalScale(1);
  m_sparks->SetActive(false);
}
