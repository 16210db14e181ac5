#include "characters/gear/HitboxGear.h"

#include "engine/physics/BoxCollider.h"

// The area hangs on the character, not on the hand: a swing slaps whom he faces.
void HitboxGear::OnSetup() {
  ActionGear::OnSetup();
  if (m_hitbox) return;
  const Building building;
  const Inside inside(Character());
  auto& area = Add<BoxCollider>("Slap area", {.at = {0, 0.8f, 0.9f}, .size = {1.5f, 1.4f, 1.6f}, .trigger = true});
  area.Enable(false);
  m_hitbox = area.With<HitboxTrigger>();
  m_hitbox->Owner = Character().Find<Collider>();
  m_hitbox->Hitbox = area;
  m_hitbox->m_hitStrength = m_hitStrength;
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
  m_left = 0;
  Reach(false);
}

void HitboxGear::Destroyed() {
  ActionGear::Destroyed();
  if (m_hitbox) m_hitbox->object().Destroy();
}

void HitboxGear::Reach(bool reaches) {
  if (m_hitbox) m_hitbox->Hitbox->Enable(reaches);
}
