/*
 * Moves creatures from the stack on the head to the toolbar, and from there into the hand or away.
 * CarryBrainrot fills the stack and locks the gear through CanEquip; DeliverCarried and
 * UnequipCarrier open that lock again. HandleGearEquipState follows the gear controller's event
 * and so keeps m_currentEquippedBrainrot in step with what is worn. AddToToolbar doesn't save the
 * player's toolbar: its callers here do so once they are done.
 */
#include "gameplay/creatures/BrainrotCarrier.h"

#include "characters/moving/DeadMovementState.h"
#include "core/home/HomeUIController.h"
#include "engine/data/Texts.h"
#include "gameplay/creatures/Brainrot_Pool.h"
#include "gameplay/creatures/PlinthBrainrot_DataController.h"

void BrainrotCarrier::Wake() {
  m_gearController->OnGearEquipState.Add(*this, &BrainrotCarrier::HandleGearEquipState);
  m_gearController->Attach(*m_stackedCarrierGear);
  // One that was set beforehand is kept, and a character without any goes on without the block.
  if (!m_deathEvent) m_deathEvent = object().FindBelow<DeadMovementState>();
  if (m_deathEvent) m_deathEvent->OnDeadChanged.Add(*this, &BrainrotCarrier::SetTakeBlocked);
}

void BrainrotCarrier::HandleGearEquipState(GearBase& gear, bool equipped) {
  if (gear.EquipSlot != m_stackedCarrierGear->EquipSlot) return;
  // The stack uses this slot too, but is no BrainrotInteract: the cast gives null for it, and
  // HoldingBrainrot becomes false.
  m_currentEquippedBrainrot = equipped ? dynamic_cast<BrainrotInteract*>(&gear) : nullptr;
  HoldingBrainrot = bool(m_currentEquippedBrainrot);
}

bool BrainrotCarrier::CanCarry(const BrainrotInteract& creature) const {
  // With the stack on, CanEquip is false through the lock set in CarryBrainrot, so wearing it
  // counts instead. Else he could never take a second one.
  return CanTakeBrainrot && !creature.m_brainrot->IsTaken() && !m_stackedCarrierGear->IsFull() &&
         (m_gearController->CanEquip || m_stackedCarrierGear->IsEquipped());
}

bool BrainrotCarrier::CarryBrainrot(BrainrotInteract& creature) {
  if (!CanCarry(creature)) return false;
  if (!m_stackedCarrierGear->IsEquipped()) {
    // The slot is emptied and the stack put on before the lock closes, as neither could be done
    // after it.
    m_gearController->Unequip(m_stackedCarrierGear->EquipSlot);
    m_gearController->Equip(*m_stackedCarrierGear);
    m_gearController->CanEquip = false;
  }
  m_stackedCarrierGear->AddToStack(creature);
  creature.m_brainrot->SetStatInfoVisible(false);  // he wants to see where he runs
  // Either a pause is requested for as long as he carries it, or its leaving is listened for, so
  // that it comes off the stack.
  if (StopCount)
    creature.m_brainrot->RequestPause.Raise(*creature.m_brainrot, true);
  else
    creature.m_brainrot->OnReturned.Add(*this, &BrainrotCarrier::ReleaseBrainrot);
  return true;
}

void BrainrotCarrier::AddToToolbar(BrainrotInteract& creature) {
  // Empty references go first, or they would count against the limit.
  std::erase(m_currentHoldingBrainrots, nullptr);
  while (static_cast<int>(m_currentHoldingBrainrots.size()) >= MaxBrainrotOnToolbar) {
    // A copy, since the next line erases the entry it comes from.
    const Ref<BrainrotInteract> oldest = m_currentHoldingBrainrots.front();
    m_currentHoldingBrainrots.erase(m_currentHoldingBrainrots.begin());
    m_gearController->Unequip(oldest->EquipSlot);
    m_gearController->OnGearAddedState.Raise(*oldest, false, oldest->m_brainrot->Icon);
    if (IsPlayer()) TellWhoGoes(*oldest->m_brainrot);
    // The return comes last, because the lines above still read the creature's slot, icon and
    // name.
    Brainrot_Pool::Instance->Return(*oldest->m_brainrot);
  }
  m_currentHoldingBrainrots.emplace_back(creature);
  creature.m_brainrot->SetTaken(true);
  creature.m_brainrot->SetStatInfoVisible(false);
  creature.SetInteractable(false);
  m_gearController->Attach(creature);
  creature.transform().SetLocalScale(1);
  creature.OnAddedState.Raise(true);
  m_gearController->OnGearAddedState.Raise(creature, true, creature.m_brainrot->Icon);
}

void BrainrotCarrier::TellWhoGoes(const PlinthBaseBrainrot& creature) const {
  const Brainrot_BaseSlot* free = m_owningBase ? m_owningBase->FirstEmptySlot() : nullptr;
  const char* where = !free                                                  ? "Your base is full."
                      : free->slotID >= Brainrot_BaseManager::kSlotsPerFloor ? "There is room upstairs!"
                                                                             : "There is room at your base!";
  HomeUIController::ShowNotify(Format("{0} has left your full bag. {1}", creature.Data->Name, where));
}

void BrainrotCarrier::AddToToolbarAndEquip(BrainrotInteract& creature) {
  AddToToolbar(creature);
  if (IsPlayer()) PlinthBrainrot_DataController::SaveHeldBrainrots();
  Wear(creature);
}

void BrainrotCarrier::Wear(BrainrotInteract& creature) {
  m_gearController->Unequip(creature.EquipSlot);
  m_gearController->Equip(creature);
}

void BrainrotCarrier::RemoveFromCarrier(BrainrotInteract& creature) {
  // The listener goes with it, so ReleaseBrainrot isn't called for a creature that is no longer on
  // the head.
  creature.m_brainrot->OnReturned.Remove(*this);
  m_stackedCarrierGear->RemoveFromStack(creature);
}

void BrainrotCarrier::ConsumeEquippedBrainrot() {
  // A copy, as HandleGearEquipState may clear the field during Unequip.
  const Ref<BrainrotInteract> creature = m_currentEquippedBrainrot;
  if (!creature) return;
  std::erase(m_currentHoldingBrainrots, creature);
  m_gearController->Unequip(creature->EquipSlot);
  m_currentEquippedBrainrot = nullptr;
  m_gearController->OnGearAddedState.Raise(*creature, false, creature->m_brainrot->Icon);
  if (IsPlayer()) PlinthBrainrot_DataController::SaveHeldBrainrots();
}

void BrainrotCarrier::DeliverCarried() {
  if (m_stackedCarrierGear->m_brainrots.empty()) return;
  m_gearController->CanEquip = true;  // first: nothing comes off while it is forbidden
  m_gearController->Unequip(m_stackedCarrierGear->EquipSlot);
  while (!m_stackedCarrierGear->m_brainrots.empty()) {
    // Taken from below, so the topmost becomes the newest on the toolbar and is worn in the end.
    // With 3 on the head and 4 of 5 places in use, the first fits and the other two push out the
    // two oldest.
    const Ref<BrainrotInteract> creature = m_stackedCarrierGear->m_brainrots.front();
    RemoveFromCarrier(*creature);
    AddToToolbar(*creature);
  }
  if (IsPlayer()) PlinthBrainrot_DataController::SaveHeldBrainrots();
  Wear(*m_currentHoldingBrainrots.back());
}

void BrainrotCarrier::ReequipCarrier(bool on) {
  if (!on || !m_stackedCarrierGear->IsEquipped()) return;
  // The lock opens just for this change. The list of the stack isn't touched, so the same
  // creatures are on his head afterwards.
  m_gearController->CanEquip = true;
  m_gearController->UnequipAll();
  m_gearController->Equip(*m_stackedCarrierGear);
  m_gearController->CanEquip = false;
}

void BrainrotCarrier::UnequipCarrier() {
  // Must come before DropAll, which empties the list: afterwards there would be no way to reach
  // these creatures.
  for (const auto& creature : m_stackedCarrierGear->m_brainrots)
    if (creature) creature->m_brainrot->OnReturned.Remove(*this);
  m_stackedCarrierGear->DropAll();
  m_gearController->CanEquip = true;
  m_gearController->Unequip(m_stackedCarrierGear->EquipSlot);
}

void BrainrotCarrier::UnequipCarrierIfEquipped() {
  if (m_stackedCarrierGear && m_stackedCarrierGear->IsEquipped()) UnequipCarrier();
}

void BrainrotCarrier::ReleaseBrainrot(PlinthBaseBrainrot& creature) {
  // One that has already come off the stack is passed over here.
  if (m_stackedCarrierGear->Holds(*creature.m_interactComponent)) RemoveFromCarrier(*creature.m_interactComponent);
  if (!m_stackedCarrierGear->m_brainrots.empty()) return;
  OnPlaceBrainrotPlate.Raise();
  // Nothing is left to drop, but this takes the empty stack off and opens the lock. DropAll raises
  // OnDropBrainrot even so.
  UnequipCarrierIfEquipped();
}
