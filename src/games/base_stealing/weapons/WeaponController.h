#pragma once

#include "engine/events/Event.h"
#include "games/base_stealing/weapons/WeaponTemplate.h"

#include <vector>

class BaseWeapon;

// The weapons of a character. He holds one of them, or none, and those in his bag go on cooling down.
class WeaponController : public Component {
 public:
  std::vector<WeaponTemplate> DEBUG_START_GAME;  // what he has from the start
  bool m_canUse = true;                          // off while he lies, is stone, or carries what he has stolen
  Event<BaseWeapon&> OnWeaponDropped;

  bool AddWeapon(BaseWeapon& weapon);  // false: he has one of that name
  void Equip(BaseWeapon* weapon);      // none: bare hands. Nothing happens while switching is locked
  void EquipWeaponByName(const std::string& name);
  void SwapWeapon();                  // to the next one, and after the last to bare hands
  void HoldFast(BaseWeapon& weapon);  // locked or not: it was pressed into his hand
  void WeaponAction();                // uses what he holds

  void DropCurrentWeapon();
  void DropWeapon(BaseWeapon& weapon);  // also from his bag, and while switching is locked

  bool HasWeapon(const std::string& name) const { return FindWeapon(name); }
  BaseWeapon* FindWeapon(const std::string& name) const;
  BaseWeapon* CurrentWeapon() const { return m_currentWeapon.Get(); }
  const std::vector<Ref<BaseWeapon>>& GetWeapons() const { return m_ownedWeapons; }
  bool IsWeaponCoolingDown() const;
  float GetCooldownFraction() const;  // 1 right after a use, falling to 0; 0 with bare hands

  void SetSwitchLock(bool unlock);  // each lock needs an unlock
  bool CanSwitch() const { return m_switchLocks == 0; }

 protected:
  void Begin() override;
  void Frame() override;

 private:
  void TakeInHand(BaseWeapon* weapon);
  void OnAbilityActivated(BaseWeapon& weapon);

  Ref<BaseWeapon> m_currentWeapon;
  std::vector<Ref<BaseWeapon>> m_ownedWeapons;
  std::vector<Ref<BaseWeapon>> m_coolingWeapons;
  int m_switchLocks = 0;
};
