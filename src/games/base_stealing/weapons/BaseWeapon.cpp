/*
 * Takes a weapon from holder to holder and times its uses. Setup hangs the look on the holder,
 * apart from the weapon's own object, so ResetWeapon and Destroyed have to see to it separately.
 */
#include "games/base_stealing/weapons/BaseWeapon.h"

#include "core/sound/AudioManager.h"
#include "engine/graphics/View.h"
#include "games/base_stealing/weapons/WeaponController.h"

void BaseWeapon::Build(const Settings& settings) {
  m_posOffset = settings.at;
  m_localRotation = settings.turn;
  m_cooldown = settings.cooldown;
  m_useGraphicAsParent = settings.onFeet;
  m_weaponModel = Add<Figure>("Look", {.model = settings.model}).object();
  m_weaponModel->SetActive(false);
}

void BaseWeapon::Setup(CharacterInfoHolder& holder) {
  m_owner = holder;
  m_cooldownLeft = 0;
  m_isReady = true;
  m_weaponModel->SetParent(m_useGraphicAsParent ? &holder.object() : &holder.m_weaponPos->object(), Keep::LocalPlace);
  m_weaponModel->transform().SetLocalPosition(m_posOffset);
  m_weaponModel->transform().SetLocalEulerAngles(m_localRotation);
  m_weaponModel->SetActive(false);  // not Hide: that would take back what was never given
}

void BaseWeapon::Show() { m_weaponModel->SetActive(true); }

void BaseWeapon::Hide() { m_weaponModel->SetActive(false); }

void BaseWeapon::Activate() {
  // The cooldown starts before listeners and the action run, so a TryUse from within them is
  // refused.
  m_isReady = false;
  m_cooldownLeft = m_cooldown;
  OnAbilityActivation.Raise(*this);
  WeaponAction();
}

void BaseWeapon::CooldownTick(float dt) {
  // Time is taken off only while the weapon isn't ready. With 0.5 left and steps of 0.2, the third
  // step makes it ready.
  if (m_isReady || (m_cooldownLeft -= dt) > 0) return;
  m_cooldownLeft = 0;
  m_isReady = true;
}

void BaseWeapon::PlayNearby(SoundClip clip) const {
  constexpr float kHeard = 16;
  const bool near = Owner().IsPlayer() || Distance(View::Current().position, Position()) < kHeard;
  if (clip && near) AudioManager::Play(clip);
}

void BaseWeapon::ResetWeapon() {
  m_owner = nullptr;
  // Back under the weapon, the look no longer depends on the old holder and goes along to the next
  // one.
  m_weaponModel->SetParent(&object(), Keep::LocalPlace);
  m_weaponModel->SetActive(false);
}

void BaseWeapon::Destroyed() {
  // While someone has the weapon, its look hangs on him and wouldn't go with this object.
  if (m_weaponModel) m_weaponModel->Destroy();
}
