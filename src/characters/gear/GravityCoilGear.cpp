/*
 * Scales the gravity of the wearer's movement while worn, and puts back the value that OnSetup
 * noted.
 */
#include "characters/gear/GravityCoilGear.h"

#include "characters/Character.h"
#include "core/sound/AudioManager.h"

void GravityCoilGear::OnSetup() {
  GearBase::OnSetup();
  m_isPlayer = Character().HasTag(kPlayerTag);
  m_normalMovement = Need<PlinthNormalMovementState>();
  // While the gear is worn, Gravity is scaled already. Noting it then would make a multiplier of
  // 0.4 count twice, as 0.16, and Unequip would restore the wrong value.
  if (m_normalMovement && !IsEquipped()) m_gravity = m_normalMovement->Gravity;
}

void GravityCoilGear::Equip() {
  GearBase::Equip();
  m_normalMovement->Gravity = m_gravity * m_gravityMultiplier;
  if (!m_isPlayer) return;
  m_normalMovement->OnJumpPerformed.Add(*this, [this] { AudioManager::Play(m_boing); });
}

void GravityCoilGear::Unequip() {
  GearBase::Unequip();
  m_normalMovement->Gravity = m_gravity;
  m_normalMovement->OnJumpPerformed.Remove(*this);
}
