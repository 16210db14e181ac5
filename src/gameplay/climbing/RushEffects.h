#pragma once

#include "characters/moving/IStateChangeSource.h"
#include "engine/effects/Trail.h"
#include "engine/motion/CharacterMotor.h"
#include "engine/sound/AudioSource.h"

// Below somebody who rushes down: it howls the higher the faster he is, and lines stay behind him.
class RushEffects : public Component {
 public:
  struct Settings {
    Ref<IStateChangeSource> rushes;  // the state in which he does
    SoundClip begins{};              // may be missing
    SoundClip sound = "wind-howls";
    SoundClip arrives = "landing-cracks";
  };
  void Build(const Settings& settings);

 protected:
  void Wake() override;
  void Frame() override;

 private:
  void Show(bool rushes);

  Settings m_settings;
  Ref<CharacterMotor> m_motor;
  Ref<AudioSource> m_howl;
  std::vector<Ref<Trail>> m_trailRenderers;
};
