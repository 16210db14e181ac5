/*
 * Starts the tower's music in Begin and plays the trap and worm sounds that others ask for through
 * Instance, which Wake sets. The place of a sound only decides whether it is heard, for
 * AudioManager::Play gets nothing but the clip.
 */
#pragma once

#include "core/sound/AudioManager.h"

// The music of the tower, and the sounds of its traps and its worm.
class Tower_AudioManager : public Component {
 public:
  static inline Ref<Tower_AudioManager> Instance;
  SoundClip musicSound = "apple_tower", bananaPeelSound = "peel-slips", boomSound = "boom-pad",
            wormEatSound = "worm-eats";

  void PlayBananaPeel(Vec3 at) const { Play(bananaPeelSound, at); }
  void PlayBoom(Vec3 at) const { Play(boomSound, at); }
  void PlayWormEat(Vec3 at) const { Play(wormEatSound, at); }

 protected:
  void Wake() override { Instance = *this; }
  void Begin() override { AudioManager::PlayMusicClip(musicSound); }

 private:
  static void Play(SoundClip clip, Vec3 at) {
    if (AudioManager::HearsFrom(at)) AudioManager::Play(clip);
  }
};
