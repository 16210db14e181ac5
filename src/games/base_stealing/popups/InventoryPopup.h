/*
 * Declares the bag and its items, which are pooled and found by weapon name.
 */
#pragma once

#include "games/base_stealing/popups/SO_ShopData.h"
#include "ui/ComponentPool.h"
#include "ui/popups/BasePopup.h"

#include <map>

// A weapon in the player's bag.
class InventoryWeaponItem : public Component {
 public:
  void Build();

  Ref<ButtonEffectLogic> m_button;
  Ref<Image> m_image;
  Ref<Text> m_weaponName;
  std::string m_itemName;  // by which the weapon is known
  // Belongs to whoever called AddItem: RemoveItem clears it, so listeners have to be added again
  // after each AddItem.
  Event<InventoryWeaponItem&> OnClick;

  void SetWeapon(const WeaponShopData& weapon);

 protected:
  void Wake() override;
};

// The player's bag.
class InventoryPopup : public BasePopup {
 public:
  void Build();

  InventoryWeaponItem& AddItem(const WeaponShopData& weapon);
  void RemoveItem(const std::string& weapon);
  // The map sorts by weapon name, so this is the first by name and not the one added first; null
  // if the bag is empty.
  InventoryWeaponItem* First() const { return m_items.empty() ? nullptr : m_items.begin()->second.Get(); }

  void Show() override;
  void Hide() override;

 private:
  Ref<List> m_contentParent;
  ComponentPool<InventoryWeaponItem> m_pool;
  std::map<std::string, Ref<InventoryWeaponItem>> m_items;
};
