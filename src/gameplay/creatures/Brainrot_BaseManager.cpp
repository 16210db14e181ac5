/*
 * Runs the slots of one home: opens them, counts their creatures by kind and lets the filled ones
 * earn. Init numbers the slots, joins their events and opens the first m_currentSlots. After that
 * the slots report who comes and goes, the two handlers keep m_activeSlots and the counts in step
 * and pass the event on, and Frame ticks the active list.
 */
#include "gameplay/creatures/Brainrot_BaseManager.h"

#include "engine/time/Time.h"
#include "gameplay/creatures/Brainrot_Pool.h"
#include "ui/markers/BillboardManager.h"

void Brainrot_BaseManager::Init() {
  m_currentSlots = std::min(m_currentSlots, static_cast<int>(m_owningSlots.size()));
  for (std::size_t i = 0; i < m_owningSlots.size(); ++i) {
    Brainrot_BaseSlot& slot = *m_owningSlots[i];
    slot.isEmpty = true;
    slot.slotID = static_cast<int>(i);
    // Init can run again; joining twice would count each creature twice.
    if (m_joined) continue;
    slot.OnSlotActivated.Add(*this, &Brainrot_BaseManager::HandleSlotActivated);
    slot.OnSlotDeactivated.Add(*this, &Brainrot_BaseManager::HandleSlotDeactivated);
  }
  m_joined = true;
  for (int i = 0; i < m_currentSlots; ++i) ActivateSlot(i);
  ShowFloors();
}

void Brainrot_BaseManager::ActivateSlot(int index) {
  if (index < 0 || index >= static_cast<int>(m_owningSlots.size())) return;
  Brainrot_BaseSlot& slot = *m_owningSlots[static_cast<std::size_t>(index)];
  slot.object().SetActive(true);
  // This leaves the slot empty, so it is meant for a slot that is just opening.
  slot.Init(index, nullptr);
}

void Brainrot_BaseManager::ShowFloors() {
  // The next floor appears with its first slot: 10 slots stay on floor 0, 11 show floor 1 and 21
  // show floor 2.
  while (m_currentSlots > (m_currentFloor + 1) * kSlotsPerFloor) {
    ++m_currentFloor;
    const auto floor = static_cast<std::size_t>(m_currentFloor);
    if (floor < m_floors.size() && m_floors[floor]) m_floors[floor]->SetActive(true);
  }
}

void Brainrot_BaseManager::SetSlotCount(int count) {
  m_currentSlots = std::min(count, static_cast<int>(m_owningSlots.size()));
  if (count <= m_currentSlots) ActivateSlot(count - 1);
  ShowFloors();
}

void Brainrot_BaseManager::HandleSlotActivated(Brainrot_BaseSlot& slot) {
  if (std::ranges::find(m_activeSlots, Ref(slot)) == m_activeSlots.end()) {
    m_activeSlots.emplace_back(slot);
    if (slot.statGroup) BillboardManager::Register(slot.statGroup->transform());
  }
  // The slot must be filled by now: an empty one gives -1, for which at() throws, as it does from
  // 100 on.
  ++m_brainrotOwnedAmount.at(static_cast<std::size_t>(slot.GetBrainrotId()));
  OnSlotActivated.Raise(slot);
}

void Brainrot_BaseManager::HandleSlotDeactivated(Brainrot_BaseSlot& slot) {
  std::erase(m_activeSlots, Ref(slot));
  if (slot.statGroup) BillboardManager::Unregister(slot.statGroup->transform());
  // Asked of the creature itself, because the slot already counts as empty and its GetBrainrotId
  // would give -1.
  if (const BrainrotInteract* creature = slot.BrainrotInteractComponent.Get())
    --m_brainrotOwnedAmount.at(static_cast<std::size_t>(creature->m_brainrot->BrainrotId));
  OnSlotDeactivated.Raise(slot);
}

void Brainrot_BaseManager::Frame() {
  for (const auto& slot : m_activeSlots) slot->Tick(Time::Delta());
}

void Brainrot_BaseManager::ClearAllSlots() {
  // A copy, since Clear removes the slot from m_activeSlots through HandleSlotDeactivated.
  const std::vector<Ref<Brainrot_BaseSlot>> slots = m_activeSlots;
  for (const auto& slot : slots) {
    // Fetched first: after Clear the slot no longer knows its creature.
    const Ref<PlinthBaseBrainrot> creature = slot->Creature();
    slot->Clear();
    if (creature) Brainrot_Pool::Instance->Return(*creature);
  }
}

void Brainrot_BaseManager::SetProfitMultiplier(float multiplier) {
  ProfitMultiplier = multiplier;
  // Closed slots get it too, so they have the right value when they open.
  for (const auto& slot : m_owningSlots) slot->SetMultiplier(multiplier);
  if (m_multiplierText) m_multiplierText->Format("x{:.1f}", multiplier);
}

Brainrot_BaseSlot* Brainrot_BaseManager::FirstEmptySlot() const {
  for (int i = 0; i < m_currentSlots; ++i)
    if (Brainrot_BaseSlot& slot = *m_owningSlots[static_cast<std::size_t>(i)]; slot.isEmpty) return &slot;
  return nullptr;
}
