/*
 * A use plays the swing and opens the hit area, and Tick closes it when its time is up. The
 * HitReceiver on that area does the hitting.
 */
#include "games/base_stealing/weapons/Slapper_WP.h"

#include "engine/physics/BoxCollider.h"

void Slapper_WP::Build(const Settings& settings) {
  BaseWeapon::Build(settings);
  auto& area = Add<BoxCollider>("Hit area", {.at = {0, 0.8f, 0.9f}, .size = {1.5f, 1.4f, 1.6f}, .trigger = true});
  area.Enable(false);
  m_hitboxScript = area.With<HitReceiver>();
}

void Slapper_WP::Setup(CharacterInfoHolder& holder) {
  BaseWeapon::Setup(holder);
  // Makes the holder the owner, whom the area then spares.
  m_hitboxScript->SetActor(Wielder());
}

void Slapper_WP::Hide() {
  BaseWeapon::Hide();
  // The controller ticks only the weapon in hand, so an area left open here would stay open.
  CloseHitbox();
}

void Slapper_WP::Tick(float dt) {
  if (m_hitboxTimeLeft > 0 && (m_hitboxTimeLeft -= dt) <= 0) CloseHitbox();
}

void Slapper_WP::WeaponAction() {
  Swing();
  OpenHitbox();
}

void Slapper_WP::Swing() {
  Owner().PlayAnimation(m_swingAnim);
  PlayNearby("whoosh");
}

void Slapper_WP::OpenHitbox() {
  m_hitboxTimeLeft = m_hitboxDuration;
  Area().Enable();
}

void Slapper_WP::CloseHitbox() {
  m_hitboxTimeLeft = 0;
  Area().Enable(false);
}
