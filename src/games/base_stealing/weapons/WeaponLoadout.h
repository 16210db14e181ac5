#pragma once

#include "games/base_stealing/Pilferix_DataManager.h"
#include "games/base_stealing/weapons/WeaponController.h"

class InventoryWeaponItem;

// What the player has in his bag: each weapon that he is given has a button there.
class WeaponLoadout : public Component {
 public:
  static inline Ref<WeaponLoadout> Instance;

  Ref<WeaponController> m_player;
  WeaponShopData m_initWP;  // he has it from the start

  void GiveWeapon(const WeaponShopData& row);  // nothing if he has one
  void SwapWeapon(const std::string& name);    // a tap in the bag: he takes it in his hand, or puts it away

  Event<const std::string&> OnSpent;  // a weapon is used up, and can be bought again

 protected:
  void Wake() override { Instance = *this; }
  void Begin() override;

 private:
  void RemoveWeapon(BaseWeapon& weapon);
};
