/*
 * Plays the treadmill's loop and the sound of a new level, each held back by a timer: the loop
 * begins late, the sound comes at most once a second.
 */
#include "games/keyboard_escape/KB_AudioController.h"

#include "core/sound/AudioManager.h"

void KB_AudioController::Wake() {
  Instance = *this;
  if (!AudioManager::Instance) return;
  AudioManager::Instance->PlayLoop(m_treadmillMusic);
  // Started and paused at once, so that ResumeLoop has a loop to go on with.
  AudioManager::Instance->PauseLoop(m_treadmillMusic);
}

void KB_AudioController::SetTreadmillMusic(bool on) {
  constexpr float kStartsAfter = 0.4f;
  // Whoever steps off within 0.4 seconds never hears the music begin.
  m_begins.Stop();
  if (!AudioManager::Instance) return;
  if (!on) return AudioManager::Instance->PauseLoop(m_treadmillMusic);
  m_begins = After(kStartsAfter, [this] {
    if (AudioManager::Instance) AudioManager::Instance->ResumeLoop(m_treadmillMusic);
  });
}

void KB_AudioController::PlayLevelUp() {
  constexpr float kQuiet = 1;
  if (m_quiet.Running()) return;
  m_quiet = After(kQuiet, [] {});
  AudioManager::Play(m_levelUpSound);
}
