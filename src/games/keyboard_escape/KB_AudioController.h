#pragma once

#include "engine/objects/Component.h"
#include "engine/sound/SoundClip.h"
#include "engine/time/TweenHandle.h"

// What is heard of training.
class KB_AudioController : public Component {
 public:
  static inline Ref<KB_AudioController> Instance;

  SoundClip m_levelUpSound = "upgrade";
  SoundClip m_treadmillMusic = "treadmill";

  void SetTreadmillMusic(bool on);
  void PlayLevelUp();  // once for several in a row

 protected:
  void Wake() override;
  void TurnedOff() override { SetTreadmillMusic(false); }

 private:
  TweenHandle m_begins, m_quiet;
};
