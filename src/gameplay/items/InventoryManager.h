#pragma once

#include "gameplay/items/InventoryUI.h"
#include "gameplay/items/ItemBase.h"
#include "gameplay/items/ItemInfo.h"
#include "gameplay/using/InteractObj.h"

#include <unordered_map>

// The player's hand, for things that he holds.
class PlayerHolder : public Component {
 public:
  static inline Ref<PlayerHolder> Instance;
  Ref<Transform> handPoint;

  virtual void Hold(ItemBase& item);

 protected:
  void Wake() override { Instance = *this; }
};

// What the player has found in this scene, and what of it is in use: one thing in his hand, and any number of buffs.
// Nothing of it outlives the scene.
class InventoryManager : public Component {
 public:
  static inline Ref<InventoryManager> Instance;

  Asset<ItemDatabase> itemDatabase;
  std::unordered_map<std::string, Ref<ItemBase>> m_templates;  // by the names of the items
  Ref<InventoryUI> ui;

  void AddItem(const std::string& name);  // and puts it to use
  void UseItem(const ItemInfo& item);     // in use already: puts it away
  void UnequipCurrent();
  void RemoveItem(const ItemInfo& item);
  void RemoveItemByInstance(const ItemBase& item);
  void ClearAll();  // for a new run; keys stay

  bool Has(const ItemInfo& item) const { return std::ranges::find(heldItems, &item) != heldItems.end(); }
  ItemBase* InHand() const { return currentHandItem ? InstanceOf(*currentHandItem) : nullptr; }

 protected:
  void Wake() override { Instance = *this; }

 private:
  bool Make(const ItemInfo& item);
  void EquipHandItem(const ItemInfo& item);
  void ToggleBuff(const ItemInfo& item);
  void EndBuff(const ItemInfo& item);
  bool InUse(const ItemInfo& item) const;
  ItemBase* InstanceOf(const ItemInfo& item) const;
  void Refresh();

  std::vector<const ItemInfo*> heldItems;                        // in the order in which they were found
  std::unordered_map<const ItemInfo*, Ref<ItemBase>> instances;  // made once, and used again
  const ItemInfo* currentHandItem = nullptr;
  std::vector<const ItemInfo*> activeBuffs;
};

// A key that lies in the world: the first item of the scene's database.
class KeyPickup : public InteractObj {
 public:
  void Interact() override;
};
