#pragma once

#include "games/base_stealing/weapons/BaseWeapon.h"

// Places something on the ground.
class Creator_WP : public BaseWeapon {
 public:
  Object& (*m_creatable)() = nullptr;  // makes it: with a WeaponAbility

 protected:
  void WeaponAction() override;

 private:
  Vec3 PlaceBelow() const;
};
