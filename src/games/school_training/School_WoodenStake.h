#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/effects/Particles.h"
#include "engine/sound/AudioSource.h"
#include "games/school_training/School_BaseTraining.h"

// A rubber on a spring: who boxes it gets faster.
class School_WoodenStake : public School_BaseTraining {
 public:
  Ref<ClipPlayer> myAnim;
  Ref<Particles> parPunch;

  void Build(const Settings& settings);
  void PlayPar();  // the clip hits

 protected:
  void Move(bool moves, int tier) override;

 private:
  Ref<AudioSource> m_others;  // what bots box is heard from its place
};
