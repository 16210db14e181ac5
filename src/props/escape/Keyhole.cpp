/*
 * Lets the hand point at the first active key in the bag while somebody is inside and has no key
 * in his hand.
 */
#include "props/escape/Keyhole.h"

#include "gameplay/items/InventoryManager.h"

const InventorySlotUI* Keyhole::FindKey() const {
  const InventoryManager* bag = InventoryManager::Instance.Get();
  if (!bag || Inside().empty() || dynamic_cast<const ItemKey*>(bag->InHand())) return nullptr;
  const auto key = std::ranges::find_if(m_bag->Slots(), [](const Ref<InventorySlotUI>& slot) {
    return slot->object().ActiveSelf() && slot->GetItem()->itemType == ItemType::Key;
  });
  return key == m_bag->Slots().end() ? nullptr : key->Get();
}

void Keyhole::Frame() {
  // A hand that already shows is left alone, so PointAt isn't called anew each time.
  if (const InventorySlotUI* key = FindKey(); !key)
    m_hand->Hide();
  else if (!m_hand->Shows())
    m_hand->PointAt(key->transform());
}
