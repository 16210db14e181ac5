#pragma once

#include "core/sound/AudioManager.h"

// Begins a scene with music of its own.
class SceneMusicStarter : public Component {
 public:
  static inline Ref<SceneMusicStarter> instance;  // the last that woke

  SoundClip m_music;

 protected:
  void Wake() override { instance = *this; }
  void Begin() override { AudioManager::PlayMusicClip(m_music); }
};
