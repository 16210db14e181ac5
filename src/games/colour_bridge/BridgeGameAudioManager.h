#pragma once

#include "core/sound/AudioManager.h"

// The music over the lake, and its sounds.
class BridgeGameAudioManager : public Component {
 public:
  static inline Ref<BridgeGameAudioManager> Instance;
  SoundClip musicSound = "paint_lake", teleportSound = "teleport";

  void PlayTeleport() const { AudioManager::Play(teleportSound); }

 protected:
  void Wake() override { Instance = *this; }
  void Begin() override { AudioManager::PlayMusicClip(musicSound); }
};
