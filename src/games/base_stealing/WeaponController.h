#pragma once

#include "engine/objects/Component.h"

#include <algorithm>
#include <string>
#include <vector>

// The weapons of a character, one of them in its hand.
class WeaponController : public Component {
 public:
  bool m_canUse = true;  // off while it lies, is stone, or carries what it has stolen
  std::vector<std::string> m_ownedWeapons;

  bool HasWeapon(const std::string& name) const {
    return std::ranges::find(m_ownedWeapons, name) != m_ownedWeapons.end();
  }
  void SwapWeapon(const std::string& name) {
    if (HasWeapon(name)) m_currentWeapon = name;
  }
  const std::string& CurrentWeapon() const { return m_currentWeapon; }
  void WeaponAction() {}
  bool IsWeaponCoolingDown() const { return false; }
  float GetCooldownFraction() const { return 0; }  // 1 right after a use

 private:
  std::string m_currentWeapon;  // empty: none
};
