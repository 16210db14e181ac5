/*
 * Makes the listed gears in Wake and puts them on in Begin, in the order in which they were
 * registered.
 */
#include "characters/gear/GearTemplateRegistry.h"

void GearTemplateRegistry::Wake() {
  for (const GearTemplate& gear : m_gearTemplates) Register(gear);
}

void GearTemplateRegistry::Begin() {
  for (const auto& [kind, gear] : m_gears)
    if (gear) Select(*gear);
}

void GearTemplateRegistry::Register(const GearTemplate& gear) {
  if (std::ranges::find(m_gears, gear, &std::pair<GearTemplate, Ref<GearBase>>::first) != m_gears.end()) return;
  GearBase& made = gear.Make(Get<GearController>());
  // Make has attached the gear by now, so OnSetup can find its character.
  made.OnSetup();
  m_gears.emplace_back(gear, made);
}

void GearTemplateRegistry::Select(GearBase& gear) {
  // Equip ignores a filled slot, so the slot is emptied first. A gear that is worn already comes
  // off and goes on again.
  Get<GearController>().Unequip(gear.EquipSlot);
  Get<GearController>().Equip(gear);
}
