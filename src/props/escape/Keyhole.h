#pragma once

#include "characters/Visitors.h"
#include "gameplay/items/InventoryUI.h"
#include "ui/lessons/HandGesture.h"

// Where a lock waits for a key. A death puts that into his bag: who then stands here sees a hand that points at it.
class Keyhole : public Visitors {
 public:
  Ref<InventoryUI> m_bag;
  Ref<HandGesture> m_hand;

  bool IsKeyForgotten() const { return FindKey() != nullptr; }

 protected:
  void Frame() override;

 private:
  const InventorySlotUI* FindKey() const;  // in the bag of who is here
};
