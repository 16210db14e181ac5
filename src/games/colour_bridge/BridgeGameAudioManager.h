#pragma once

#include "core/AudioManager.h"

// The music over the lake, and its sounds.
class BridgeGameAudioManager : public Component {
 public:
  static inline Ref<BridgeGameAudioManager> Instance;
  SoundClip musicSound = "paint_lake", teleportSound = "teleport";

  void PlayTeleport() const {
    if (AudioManager::Instance) AudioManager::Instance->PlaySound(teleportSound);
  }

 protected:
  void Wake() override { Instance = *this; }
  void Begin() override {
    if (AudioManager::Instance) AudioManager::Instance->PlayMusicClip(musicSound);
  }
};
