/*
 * Picks the tune by the side on which the player leaves the trigger, and goes back to the idle one
 * when he revives. SetIdling plays only on a change, so a tune isn't started twice over.
 */
#include "gameplay/TB_MusicZone.h"

#include "characters/Character.h"
#include "core/sound/AudioManager.h"

void TB_MusicZone::Wake() {
  if (!m_playerDeath) return;
  m_playerDeath->OnDeadChanged.Add(*this, [this](bool dead) {
    if (!dead) SetIdling(true);
  });
}

void TB_MusicZone::TriggerLeft(Collider& other) {
  if (other.HasTag(kPlayerTag)) SetIdling(other.Position().z > Position().z);
}

void TB_MusicZone::SetIdling(bool idling) {
  if (std::exchange(IsIdling, idling) != idling) Play();
}

void TB_MusicZone::SetAdminMusic(bool admin) {
  m_admin = admin;
  if (IsIdling) Play();
}

void TB_MusicZone::Play() const {
  AudioManager::PlayMusicClip(!IsIdling ? m_runMusic : m_admin ? m_adminIdleMusic : m_baseIdleMusic);
}
