#pragma once

#include "characters/gear/GearSlot.h"
#include "engine/interface/Sprite.h"

// What a character wears, a gear for each slot. It stands on the character or below it, with its slots beside it:
//
//   const Inside inside(character);
//   auto& gears = Add<GearController>("Gears");
class GearController : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Bodies;  // others attach gears when they wake

  void Build();  // the four slots; the right hand is what the action button uses

  EquipGraphics Graphics;
  bool CanEquip = true;  // false: what is on stays on, what is off stays off
  // For the toolbar: somebody gives the character a gear, or takes it from him, with its picture.
  Event<GearBase&, bool, Sprite> OnGearAddedState;
  Event<GearBase&, bool> OnGearEquipState;

  Object& Character() const;

  void Attach(GearBase& gear);
  // Into a free slot; with another gear there nothing happens.
  void Equip(GearBase& gear);
  void Unequip(PlinthSlotType slot);
  void UnequipAll();
  GearBase* GetGear(PlinthSlotType slot) const;  // what is worn there, or none

  void GearAction();  // the action button
  void UseAll();

 protected:
  void Wake() override { Init(); }
  void Frame() override;
  virtual void Init();
  virtual void OnGearEquipped(GearBase& /*gear*/) {}

 private:
  friend class GearBase;
  GearSlot* FindSlot(PlinthSlotType type) const;
  void TakeOff(GearSlot& slot, GearBase& gear);

  std::vector<Ref<GearSlot>> m_slots;
  Ref<GearBase> m_usableGear;
};
