/*
 * Switches a hitbox on with each swing and off again once Tick has counted m_hitboxCooldown down.
 */
#include "characters/gear/HitboxGear.h"

void HitboxGear::OnSetup() {
  ActionGear::OnSetup();
  if (!m_hitbox) m_hitbox = HitboxTrigger::AddTo(Character(), m_hitStrength);
}

void HitboxGear::Tick(float dt) {
  ActionGear::Tick(dt);
  if (m_left > 0 && (m_left -= dt) <= 0) Reach(false);
}

void HitboxGear::GearAction() {
  ActionGear::GearAction();
  m_left = m_hitboxCooldown;
  Reach(true);
}

void HitboxGear::Unequip() {
  ActionGear::Unequip();
  // Tick no longer comes once the gear is off, so the swing has to be ended here.
  m_left = 0;
  Reach(false);
}

void HitboxGear::Destroyed() {
  ActionGear::Destroyed();
  // Comes last, because the base may lead to Unequip, which still switches the hitbox off.
  if (m_hitbox) m_hitbox->object().Destroy();
}

void HitboxGear::Reach(bool reaches) {
  if (m_hitbox) m_hitbox->Hitbox->Enable(reaches);
}
