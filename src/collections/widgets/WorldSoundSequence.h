#pragma once

#include "engine/objects/Object.h"
#include "engine/sound/AudioSource.h"

#include <vector>

// What is heard for a while; without a clip it is silence.
struct WorldSoundPair {
  float m_timeDelay = 1;  // seconds until the next
  SoundClip m_audio;
  bool m_loop = false;
};

// Sounds of a place, one after another and from the beginning again.
class WorldSoundSequence : public Component {
 public:
  std::vector<WorldSoundPair> m_sounds;
  std::vector<Ref<AudioSource>> m_audios;  // all play the same
  float m_startDelay = 0, m_volume = 1;

 protected:
  void TurnedOn() override;

 private:
  Routine PlayAudio();
};
