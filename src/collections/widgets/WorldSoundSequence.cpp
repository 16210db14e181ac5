/*
 * Plays a list of sounds on several sources at once, in a coroutine that waits out each entry's
 * time and then goes on to the next.
 */
#include "collections/widgets/WorldSoundSequence.h"

void WorldSoundSequence::TurnedOn() {
  for (const auto& source : m_audios) source->SetVolume(m_volume);
  // The routine reads m_sounds[0] and takes a remainder by the list's size, so it must not start
  // with an empty one.
  if (!m_sounds.empty()) Start(PlayAudio());
}

Routine WorldSoundSequence::PlayAudio() {
  co_await Seconds(m_startDelay);
  for (std::size_t next = 0;; next = (next + 1) % m_sounds.size()) {
    const WorldSoundPair& sound = m_sounds[next];
    for (const auto& source : m_audios) {
      source->SetMuted(!sound.m_audio);
      if (!sound.m_audio) continue;
      source->SetLoop(sound.m_loop);
      source->SetClip(sound.m_audio);
      source->Play();
    }
    co_await Seconds(sound.m_timeDelay);
  }
}
