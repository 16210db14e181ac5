#pragma once

#include "core/sound/AudioManager.h"

// The music of the tower, and what its sweets and switches sound like.
class KeyboardTower_AudioManager : public Component {
 public:
  static inline Ref<KeyboardTower_AudioManager> Instance;

  SoundClip musicSound = "sweet_tower";
  std::vector<SoundClip> candySound{"sweet-1", "sweet-2", "sweet-3", "sweet-4",
                                    "sweet-5", "sweet-6", "sweet-7", "sweet-8"};  // a scale, from C to C
  SoundClip switchSound = "four-seconds";

 protected:
  void Wake() override { Instance = *this; }
  void Begin() override { AudioManager::PlayMusicClip(musicSound); }
};
