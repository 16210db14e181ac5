/*
 * Plays the swing and opens the hitbox for m_hitboxDuration seconds.
 */
#include "games/tower_climb/TowerSlap.h"

#include "core/sound/AudioManager.h"

void TowerSlap::Trigger() {
  m_animator.FadeTo(ActionName);
  AudioManager::PlaySwingSound();
  m_hitbox->Hitbox->Enable();
  // The timer of an earlier slap would close the hitbox in the middle of this one.
  m_end.Stop();
  m_end = After(m_hitboxDuration, [this] { m_hitbox->Hitbox->Enable(false); });
}
