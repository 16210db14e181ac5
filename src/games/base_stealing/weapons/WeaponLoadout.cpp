/*
 * Keeps the bag's buttons in step with the weapons that the player holds. GiveWeapon attaches a
 * weapon to his controller and then adds a button, whose click leads to SwapWeapon. When the
 * controller reports a dropped weapon, RemoveWeapon takes the button away and raises OnSpent.
 */
#include "games/base_stealing/weapons/WeaponLoadout.h"

#include "games/base_stealing/BrainrotTutorialManager.h"
#include "games/base_stealing/Pilferix_UIController.h"
#include "games/base_stealing/popups/InventoryPopup.h"
#include "games/base_stealing/weapons/WeaponPool.h"

namespace {
InventoryPopup* Bag() {
  const auto& screens = Pilferix_UIController::Instance;
  return screens ? screens->inventoryPopup.Get() : nullptr;
}
}  // namespace

void WeaponLoadout::Begin() {
  Pilferix_DataManager& data = *Pilferix_DataManager::Instance;
  // Both handlers stand before the first weapon is given and before the regrant, so nothing raised
  // by these is missed.
  m_player->OnWeaponDropped.Add(*this, &WeaponLoadout::RemoveWeapon);
  data.OnWeaponUnlocked.Add(*this, &WeaponLoadout::GiveWeapon);
  GiveWeapon(m_initWP);
  data.RegrantCompletedWeapons();
}

void WeaponLoadout::GiveWeapon(const WeaponShopData& row) {
  // Null from AttachWeapon means that he has this kind already, and a second button must not
  // appear.
  if (!WeaponPool::AttachWeapon(row.m_weaponName, *m_player) || !Bag()) return;
  Bag()->AddItem(row).OnClick.Set([this](InventoryWeaponItem& item) { SwapWeapon(item.m_itemName); });
}

void WeaponLoadout::SwapWeapon(const std::string& name) {
  // Without the first test, an empty hand would count as equal to a weapon that isn't found.
  const bool holdsIt = m_player->CurrentWeapon() && m_player->CurrentWeapon() == m_player->FindWeapon(name);
  if (holdsIt) return m_player->Equip(nullptr);
  m_player->EquipWeaponByName(name);
  if (name == m_initWP.m_weaponName && BrainrotTutorialManager::Instance)
    BrainrotTutorialManager::Instance->Check_TutorialSwap();
}

void WeaponLoadout::RemoveWeapon(BaseWeapon& weapon) {
  if (Bag()) Bag()->RemoveItem(weapon.m_weaponName);
  OnSpent.Raise(weapon.m_weaponName);
}
