#pragma once

#include "characters/gear/GearBase.h"

// A place for one gear, on the object of the GearController.
class GearSlot : public Component {
 public:
  PlinthSlotType SlotType = PlinthSlotType::HAND_RIGHT;
  Ref<GearBase> CurrentGear;
  bool CanUpdate = false;  // its gear ticks, and is used by UseAll; tools with a pause between two uses need it
  bool CanUse = false;     // its gear is what the action button uses

  bool IsFilled() const { return m_filled && CurrentGear; }

 private:
  friend class GearController;
  bool m_filled = false;  // already free while others hear that its gear comes off
};
