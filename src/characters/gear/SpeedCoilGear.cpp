/*
 * Adds a speed bonus when put on and subtracts it when taken off, so the two calls must come in
 * pairs.
 */
#include "characters/gear/SpeedCoilGear.h"

#include "characters/Character.h"
#include "core/sound/AudioManager.h"

void SpeedCoilGear::OnSetup() {
  GearBase::OnSetup();
  m_isPlayer = Character().HasTag(kPlayerTag);
  m_addSpeedComponent.m_normalMovement = Need<PlinthNormalMovementState>();
}

void SpeedCoilGear::Equip() {
  GearBase::Equip();
  m_addSpeedComponent.ApplyBonus();
  if (m_isPlayer) AudioManager::Play(m_equipSound);
}

void SpeedCoilGear::Unequip() {
  GearBase::Unequip();
  // Subtracts the deltas as they are now, so they must not change while the gear is worn.
  m_addSpeedComponent.RemoveBonus();
}
