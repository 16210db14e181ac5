/*
 * Keeps the player's bag: AddItem finds an item by name, makes its instance from a template and
 * puts it to use, and UseItem switches it on or off. Hand items replace one another, while buffs
 * add up in a list. Items are told apart by the address of their entry in the database, so those
 * entries must not move while the bag refers to them. Changes end in Refresh, which redraws the
 * slots before their highlights.
 */
#include "gameplay/items/InventoryManager.h"

#include "core/sound/AudioManager.h"
#include "engine/program/Log.h"
#include "engine/scenes/Scene.h"

const ItemInfo* ItemDatabase::FindItem(const std::string& name) const {
  const auto found = std::ranges::find(items, name, &ItemInfo::itemName);
  if (found != items.end()) return &*found;
  Log::Warning("There is no item called {}", name);
  return nullptr;
}

void PlayerHolder::Hold(ItemBase& item) {
  // Equip hangs the item on handParent, so this must be set first.
  item.handParent = handPoint;
  item.Equip();
}

void InventoryManager::AddItem(const std::string& name) {
  const ItemInfo* item = itemDatabase->FindItem(name);
  // An unknown name, an item already in the bag or a missing template leaves the bag unchanged.
  if (!item || Has(*item) || !Make(*item)) return;
  heldItems.push_back(item);
  UseItem(*item);
}

// Again if it ended with the hand that held it.
bool InventoryManager::Make(const ItemInfo& item) {
  Ref<ItemBase>& instance = instances[&item];
  if (instance) return true;
  const auto original = m_templates.find(item.itemName);
  if (original == m_templates.end() || !original->second) {
    Log::Error("The scene has no {} to give", item.itemName);
    return false;
  }
  instance = Copy(*original->second, CopyTo{.parent = &object(), .inactive = true});
  return true;
}

void InventoryManager::UseItem(const ItemInfo& item) {
  if (!PlayerHolder::Instance || !Make(item)) return;
  if (item.itemType == ItemType::Buff)
    ToggleBuff(item);
  else
    EquipHandItem(item);
  Refresh();
}

void InventoryManager::EquipHandItem(const ItemInfo& item) {
  const bool putAway = currentHandItem == &item;
  // InHand goes by currentHandItem, so the old item must be put away before that changes. Using
  // the held item again stops here, with an empty hand.
  if (ItemBase* held = InHand()) held->Unequip();
  currentHandItem = putAway ? nullptr : &item;
  if (!putAway) PlayerHolder::Instance->Hold(*InstanceOf(item));
}

void InventoryManager::ToggleBuff(const ItemInfo& item) {
  if (InUse(item)) return EndBuff(item);
  ItemBase& buff = *InstanceOf(item);
  buff.object().SetActive(true);
  buff.Equip();
  activeBuffs.push_back(&item);
}

void InventoryManager::EndBuff(const ItemInfo& item) {
  // RemoveItem calls this for hand items too; they aren't in the list, so nothing happens to them.
  if (std::erase(activeBuffs, &item) == 0) return;
  if (ItemBase* buff = InstanceOf(item)) {
    buff->Unequip();
    // Unequip hides only items with isHolderItem set; this switches off the others as well.
    buff->object().SetActive(false);
  }
}

void InventoryManager::UnequipCurrent() {
  if (ItemBase* held = InHand()) held->Unequip();
  currentHandItem = nullptr;
  Refresh();
}

void InventoryManager::RemoveItem(const ItemInfo& item) {
  if (!Has(item)) return;
  if (currentHandItem == &item) UnequipCurrent();
  EndBuff(item);
  std::erase(heldItems, &item);
  Refresh();
}

void InventoryManager::RemoveItemByInstance(const ItemBase& item) {
  for (const auto& [info, instance] : instances)
    if (instance == &item) return RemoveItem(*info);
}

// Each EndBuff takes its item off the list, which is what ends the loop. Instances are kept, to be
// used again when an item is found anew.
void InventoryManager::ClearAll() {
  UnequipCurrent();
  while (!activeBuffs.empty()) EndBuff(*activeBuffs.back());
  std::erase_if(heldItems, [](const ItemInfo* item) { return item->itemType != ItemType::Key; });
  Refresh();
}

bool InventoryManager::InUse(const ItemInfo& item) const {
  return currentHandItem == &item || std::ranges::find(activeBuffs, &item) != activeBuffs.end();
}

ItemBase* InventoryManager::InstanceOf(const ItemInfo& item) const {
  const auto found = instances.find(&item);
  return found == instances.end() ? nullptr : found->second.Get();
}

void InventoryManager::Refresh() {
  if (!ui) return;
  ui->Rebuild(heldItems);
  ui->RefreshHighlights([this](const ItemInfo& item) { return InUse(item); });
}

void KeyPickup::Interact() {
  InteractObj::Interact();
  InventoryManager& bag = *InventoryManager::Instance;
  // The database must hold at least one item, and its first must be the key.
  const ItemInfo& key = bag.itemDatabase->items.front();
  if (bag.Has(key)) return;  // one at a time: this one stays for later
  bag.AddItem(key.itemName);
  AudioManager::Play("keys-jingle");
  object().SetActive(false);
}
