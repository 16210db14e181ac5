#pragma once

#include "gameplay/creatures/Brainrot_BaseSlot.h"

#include <array>

// Somebody's home: slots on one or more floors, ten each, which open one after another.
class Brainrot_BaseManager : public Component {
 public:
  static constexpr int kSlotsPerFloor = 10;

  std::vector<Ref<Brainrot_BaseSlot>> m_owningSlots;  // all
  std::vector<Ref<Brainrot_BaseSlot>> m_activeSlots;  // with a creature
  std::array<int, 100> m_brainrotOwnedAmount{};       // by kind
  int m_currentSlots = 0;                             // open
  int m_maxSlots = 0;
  std::vector<Ref<Object>> m_floors;           // the first is the ground, which is always there
  int m_currentFloor = 0;                      // the highest one shown
  Ref<Text> m_multiplierText, m_yourBaseText;  // may be missing
  float ProfitMultiplier = 1;

  Event<Brainrot_BaseSlot&> OnSlotActivated, OnSlotDeactivated;

  virtual void Init();
  void ActivateSlot(int index);
  void SetSlotCount(int count);  // one more than before
  void ClearAllSlots();          // its creatures are gone for good
  void SetProfitMultiplier(float multiplier);
  Brainrot_BaseSlot* FirstEmptySlot() const;  // none: all that are open have somebody

 protected:
  void Frame() override;

 private:
  void HandleSlotActivated(Brainrot_BaseSlot& slot);
  void HandleSlotDeactivated(Brainrot_BaseSlot& slot);
  void ShowFloors();

  bool m_joined = false;  // hears its slots
};
