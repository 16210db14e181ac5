/*
 * Puts gears into slots and takes them off, and passes frames and button presses on to them. Init
 * collects the slots from its own object, and Attach ties a gear to the controller before it can
 * be worn. Equip fills the slot, calls the gear and then tells listeners. TakeOff frees the slot
 * before it tells anybody, so a listener can put on another gear at once.
 */
#include "characters/gear/GearController.h"

#include "engine/motion/CharacterMotor.h"
#include "engine/time/Time.h"

void GearController::Build() {
  for (const PlinthSlotType type : {PlinthSlotType::HAND_RIGHT, PlinthSlotType::HEAD, PlinthSlotType::BODY,
                                    PlinthSlotType::HAND_LEFT}) {
    auto& slot = With<GearSlot>();
    slot.SlotType = type;
    // A gear in one of the other three slots gets no Tick, and no call from UseAll, unless that
    // slot's CanUpdate is set later.
    slot.CanUse = slot.CanUpdate = type == PlinthSlotType::HAND_RIGHT;
  }
}

void GearController::Init() {
  for (GearSlot* slot : object().FindAll<GearSlot>()) m_slots.emplace_back(slot);
  Graphics.Init(Character());
}

Object& GearController::Character() const {
  // The object with the motor counts as the character, so the controller may sit below it. Without
  // a motor its own object stands in.
  const auto* motor = object().FindInParents<CharacterMotor>();
  return motor ? motor->object() : object();
}

GearSlot* GearController::FindSlot(PlinthSlotType type) const {
  const auto found = std::ranges::find(m_slots, type, [](const auto& slot) { return slot->SlotType; });
  return found == m_slots.end() ? nullptr : found->Get();
}

GearBase* GearController::GetGear(PlinthSlotType type) const {
  const GearSlot* slot = FindSlot(type);
  return slot ? slot->CurrentGear.Get() : nullptr;
}

void GearController::Attach(GearBase& gear) {
  gear.m_controller = *this;
  gear.Attach(Graphics);
}

void GearController::Equip(GearBase& gear) {
  GearSlot* slot = FindSlot(gear.EquipSlot);
  if (!CanEquip || !gear.CanEquip || !slot || slot->IsFilled()) return;
  slot->CurrentGear = gear;
  // Marked before the gear and the listeners are called, so an Equip for the same slot from inside
  // those calls does nothing.
  slot->m_filled = true;
  gear.Equip();
  gear.ShowEquipped(Graphics);
  OnGearEquipped(gear);
  if (slot->CanUse) m_usableGear = gear;
  OnGearEquipState.Raise(gear, true);
}

void GearController::Unequip(PlinthSlotType type) {
  GearSlot* slot = FindSlot(type);
  if (CanEquip && slot && slot->IsFilled()) TakeOff(*slot, *slot->CurrentGear);
}

void GearController::TakeOff(GearSlot& slot, GearBase& gear) {
  // Copied, because gear.Unequip raises an event in which a listener may fill this slot with
  // another gear. m_usableGear is then that new one and must stay.
  const Ref before = slot.CurrentGear;
  slot.m_filled = false;
  gear.ClearOverrideAnim(Graphics);
  gear.Unequip();
  if (m_usableGear == before) m_usableGear = nullptr;
  OnGearEquipState.Raise(gear, false);
  if (!slot.m_filled) slot.CurrentGear = nullptr;  // else somebody has put on the next one
}

void GearController::UnequipAll() {
  for (const Ref<GearSlot>& slot : m_slots) Unequip(slot->SlotType);
}

void GearController::Frame() {
  for (const Ref<GearSlot>& slot : m_slots)
    if (slot->CanUpdate && slot->IsFilled()) slot->CurrentGear->Tick(Time::Delta());
}

void GearController::GearAction() {
  // Reaches just the gear last put into a slot with CanUse, whereas UseAll goes through the slots
  // that update.
  if (m_usableGear) m_usableGear->Use();
}

void GearController::UseAll() {
  for (const Ref<GearSlot>& slot : m_slots)
    if (slot->CanUpdate && slot->IsFilled()) slot->CurrentGear->Use();
}
