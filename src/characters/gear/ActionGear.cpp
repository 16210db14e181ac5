/*
 * Gates a gear's swing behind a countdown. Use starts the swing and the wait, and Tick runs the
 * wait down.
 */
#include "characters/gear/ActionGear.h"

#include "characters/Character.h"
#include "core/sound/AudioManager.h"

void ActionGear::OnSetup() {
  hasActionClick = true;
  m_owner = Character().transform();
  m_isPlayer = Character().HasTag(kPlayerTag);
}

void ActionGear::Tick(float dt) {
  if (m_coolsDown && (m_remaining -= dt) <= 0) m_coolsDown = false;
}

void ActionGear::Use() {
  // A press during the pause is dropped, not kept for later.
  if (m_coolsDown) return;
  GearAction();
  m_coolsDown = true;
  m_remaining = m_cooldown;
}

void ActionGear::GearAction() {
  if (m_isPlayer) AudioManager::PlaySwingSound();
  m_animator.FadeTo(ActionName);
}
