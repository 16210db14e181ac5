/*
 * Hangs items in the hand, applies and takes back buffs, and removes a used key from the bag.
 */
#include "gameplay/items/ItemBase.h"

#include "gameplay/items/InventoryManager.h"

void ItemBase::Equip() {
  SetVisible(true);
  object().SetParent(&handParent->object(), Keep::LocalPlace);
  transform().SetLocalPosition(m_inHand.at);
  transform().SetLocalEulerAngles(m_inHand.turn);
}

void BuffItem::Equip() {
  if (!normalMovement) normalMovement = PlayerHolder::Instance->object().FindBelow<PlinthNormalMovementState>();
  float& ability = Ability(*normalMovement);
  // The share is noted before the ability changes: 10 at 1.4 notes 4 and gives 14.
  m_added += ability * (Multiplier() - 1);
  ability += ability * (Multiplier() - 1);
}

void BuffItem::Unequip() {
  if (normalMovement) Ability(*normalMovement) -= m_added;
  // A second Unequip, as from Destroyed, then takes nothing.
  m_added = 0;
}

void ItemKey::Use() {
  InventoryManager::Instance->UnequipCurrent();
  InventoryManager::Instance->RemoveItemByInstance(*this);
}
