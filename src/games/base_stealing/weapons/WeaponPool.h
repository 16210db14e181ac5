#pragma once

#include "games/base_stealing/weapons/BaseWeapon.h"
#include "games/base_stealing/weapons/WeaponController.h"

// Keeps the weapons that nobody has, to be had again. There is one in a scene, made when it is first needed.
class WeaponPool : public Component {
 public:
  static BaseWeapon& Take(const WeaponTemplate& weapon);  // inactive, or new
  // Into his bag. None if he has one of that kind.
  static BaseWeapon* AttachWeapon(const WeaponTemplate& weapon, WeaponController& controller);
  static void ReturnWeapon(BaseWeapon& weapon);

 private:
  static WeaponPool& Instance();

  std::vector<Ref<BaseWeapon>> m_idle;
};
