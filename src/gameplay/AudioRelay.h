#pragma once

#include "engine/objects/Component.h"
#include "engine/sound/SoundClip.h"

// Plays its sound whenever a clip says so, by the event "PlayAudio".
class AudioRelay : public Component {
 public:
  SoundClip m_clip;

  void PlayAudio();
};
