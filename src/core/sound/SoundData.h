#pragma once

#include "engine/maths/Random.h"
#include "engine/sound/SoundClip.h"

#include <vector>

// Sounds that say the same, so that it doesn't get dull.
struct SoundData {
  std::vector<SoundClip> m_sounds;

  SoundClip GetRandomClip() const {
    const SoundClip* clip = Random::Pick(m_sounds);
    return clip ? *clip : SoundClip();
  }
};
