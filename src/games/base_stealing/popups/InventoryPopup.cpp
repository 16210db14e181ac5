/*
 * Keeps one item in the bag for each weapon the player owns. AddItem takes an item from the pool,
 * fills it in and files it under the weapon's name; RemoveItem looks it up by that name and gives
 * it back. A tap goes from the item's button to its own OnClick event, which passes on the item
 * itself.
 */
#include "games/base_stealing/popups/InventoryPopup.h"

#include "core/AnalyticsTracker.h"
#include "core/ads/AdRoom.h"
#include "core/ads/AdsManager.h"
#include "engine/interface/ScrollView.h"

void InventoryWeaponItem::Build() {
  m_button = With<ButtonEffectLogic>();
  m_button->Build({.size = {250, 230}, .colour = Colours::Blue});
  const Inside inside(*m_button->Face());
  Add<Column>("Contents", {.gap = 6}, [this] {
    m_image = Add<Image>("Picture", {.size = Vec2(130)});
    m_weaponName = Add<Text>("Name", {.size = {226, 0}, .textSize = 32});
  });
}

void InventoryWeaponItem::Wake() {
  m_button->OnClick.Add(*this, [this] { OnClick.Raise(*this); });
}

void InventoryWeaponItem::SetWeapon(const WeaponShopData& weapon) {
  m_itemName = weapon.m_weaponName;
  m_image->SetSprite(weapon.m_icon);
  m_weaponName->SetText(weapon.m_displayName);
  object().SetName(weapon.m_displayName);
}

void InventoryPopup::Build() {
  AddDialog({.title = "Bag", .colour = Colours::Blue}, [this] {
    m_contentParent =
        Add<ScrollView>("Weapons", {.size = {580, AdRoom::kList}, .gap = 20, .padding = 8, .columns = 2}).Contents();
  });
  main->rect().SetAnchoredY(AdRoom::kMiddle);
  // The item added after this line is the pattern for the pool, not a weapon in the bag.
  const AsTemplate later;
  m_pool.m_template = Add<InventoryWeaponItem>("Weapon");
}

InventoryWeaponItem& InventoryPopup::AddItem(const WeaponShopData& weapon) {
  InventoryWeaponItem& item = m_pool.Get(&m_contentParent->object());
  item.SetWeapon(weapon);
  item.object().SetActive(true);
  m_items[weapon.m_weaponName] = item;
  return item;
}

void InventoryPopup::RemoveItem(const std::string& weapon) {
  const auto item = m_items.find(weapon);
  if (item == m_items.end()) return;
  // The pool may hand this item out again for another weapon, and listeners left here would then
  // react to that one. The link from the button, made in Wake, is a separate event and stays.
  item->second->OnClick.Clear();
  m_pool.Return(*item->second);
  m_items.erase(item);
}

void InventoryPopup::Show() {
  BasePopup::Show();
  AdsManager::ShowMRec();
}

void InventoryPopup::Hide() {
  BasePopup::Hide();
  AdsManager::HideMRec(true);
  AdsManager::ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_close_popup);
}
