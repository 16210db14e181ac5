/*
 * Keeps three things in step: the weapons that a character owns, the one in his hand, and those
 * that are cooling down. A weapon that is used reports it through OnAbilityActivation and is then
 * ticked here until it is ready, in hand or not. Every change of the held weapon ends in
 * TakeInHand; Equip asks for the switch lock first, while HoldFast and DropWeapon pass it by.
 */
#include "games/base_stealing/weapons/WeaponController.h"

#include "engine/program/Log.h"
#include "engine/time/Time.h"
#include "games/base_stealing/weapons/BaseWeapon.h"
#include "games/base_stealing/weapons/WeaponPool.h"

void WeaponController::Begin() {
  for (const WeaponTemplate& weapon : DEBUG_START_GAME) WeaponPool::AttachWeapon(weapon, *this);
}

void WeaponController::Frame() {
  const float dt = Time::Delta();
  if (m_currentWeapon) m_currentWeapon->Tick(dt);
  if (m_coolingWeapons.empty()) return;
  for (const Ref<BaseWeapon>& weapon : m_coolingWeapons)
    if (weapon) weapon->CooldownTick(dt);
  // Taken out after the loop, which must not lose its place in the list. Weapons that no longer
  // exist go too.
  std::erase_if(m_coolingWeapons, [](const Ref<BaseWeapon>& weapon) { return !weapon || weapon->IsReady(); });
}

bool WeaponController::AddWeapon(BaseWeapon& weapon) {
  // Names have to be unique within a bag, since FindWeapon returns the first match.
  if (HasWeapon(weapon.m_weaponName)) {
    Log::Warning("'{}' already has a '{}'", object().Name(), weapon.m_weaponName);
    return false;
  }
  m_ownedWeapons.emplace_back(weapon);
  weapon.Setup(Get<CharacterInfoHolder>());
  weapon.OnAbilityActivation.Add(*this, &WeaponController::OnAbilityActivated);
  return true;
}

BaseWeapon* WeaponController::FindWeapon(const std::string& name) const {
  for (const Ref<BaseWeapon>& weapon : m_ownedWeapons)
    if (weapon && weapon->m_weaponName == name) return weapon.Get();
  return nullptr;
}

// --- In his hand ---

void WeaponController::Equip(BaseWeapon* weapon) {
  if (CanSwitch()) TakeInHand(weapon);
}

void WeaponController::TakeInHand(BaseWeapon* weapon) {
  if (m_currentWeapon == weapon) return;
  // The old weapon is hidden before the new one shows, so that what it gave its holder is taken
  // back first.
  if (m_currentWeapon) m_currentWeapon->Hide();
  m_currentWeapon = weapon;
  Get<CharacterInfoHolder>().SetLayer2Active(weapon && !weapon->m_useGraphicAsParent);
  if (weapon) weapon->Show();
}

void WeaponController::HoldFast(BaseWeapon& weapon) { TakeInHand(&weapon); }

void WeaponController::EquipWeaponByName(const std::string& name) {
  if (BaseWeapon* weapon = FindWeapon(name))
    Equip(weapon);
  else
    Log::Warning("'{}' has no '{}' to hold", object().Name(), name);
}

void WeaponController::SwapWeapon() {
  // With A, B and C, he goes from B to C, from C to bare hands and from there to A. With no
  // weapons at all, begin is already the end and his hands stay bare.
  const auto current = std::ranges::find(m_ownedWeapons, m_currentWeapon);
  const bool armed = m_currentWeapon && current != m_ownedWeapons.end();
  const auto next = armed ? current + 1 : m_ownedWeapons.begin();
  Equip(next == m_ownedWeapons.end() ? nullptr : next->Get());
}

// The dead, those of stone and those who lie have their motor off.
void WeaponController::WeaponAction() {
  if (m_canUse && m_currentWeapon && Get<CharacterMotor>().Running()) m_currentWeapon->TryUse();
}

void WeaponController::SetSwitchLock(bool unlock) {
  // Locks are counted, so after two of them it takes two unlocks before he can switch again.
  m_switchLocks += unlock ? -1 : 1;
  if (m_switchLocks < 0) Log::Error("'{}' was unlocked more often than locked", object().Name());
}

// --- Out of it ---

void WeaponController::DropCurrentWeapon() {
  if (m_currentWeapon) DropWeapon(*m_currentWeapon);
}

void WeaponController::DropWeapon(BaseWeapon& weapon) {
  // Found by identity, not by name. For a weapon that isn't his, nothing else changes.
  if (std::erase(m_ownedWeapons, &weapon) == 0) {
    Log::Warning("'{}' has no '{}' to drop", object().Name(), weapon.m_weaponName);
    return;
  }
  std::erase(m_coolingWeapons, &weapon);
  weapon.OnAbilityActivation.Remove(*this);
  // Not through Equip, which would do nothing while switching is locked.
  if (m_currentWeapon == &weapon) TakeInHand(nullptr);
  // Raised last, so that listeners find the weapon gone from his hand and from the lists.
  OnWeaponDropped.Raise(weapon);
}

// --- Cooling down ---

void WeaponController::OnAbilityActivated(BaseWeapon& weapon) {
  // Entered twice, it would be ticked twice a frame and cool down too fast.
  if (std::ranges::find(m_coolingWeapons, &weapon) != m_coolingWeapons.end())
    Log::Error("'{}' was used while it cooled down", weapon.m_weaponName);
  else
    m_coolingWeapons.emplace_back(weapon);
}

bool WeaponController::IsWeaponCoolingDown() const { return m_currentWeapon && !m_currentWeapon->IsReady(); }

float WeaponController::GetCooldownFraction() const {
  return m_currentWeapon ? m_currentWeapon->CooldownFraction() : 0;
}
