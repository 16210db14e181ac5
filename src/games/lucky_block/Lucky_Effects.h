#pragma once

#include "engine/effects/CanvasParticles.h"
#include "engine/effects/Particles.h"
#include "engine/sound/SoundClip.h"
#include "engine/time/TweenHandle.h"
#include "gameplay/creatures/Brainrot_DataSO.h"
#include "ui/Brainrot_Mutation.h"

// What the player hears, sees and feels of the quarry's events.

class Lucky_AudioController : public Component {
 public:
  static inline Ref<Lucky_AudioController> Instance;
  SoundClip bg = "quarry";

  static void PlayMusic(SoundClip clip = {});  // none: the quarry's own
  static void PlayOneShot(SoundClip clip);
  // A creature appears: how rare it is, what has become of it, then its own voice.
  void PlayRevealSound(const CollectibleRarity_SO& rarity, Brainrot_Mutation mutation, const CreatureVoice& voice);

 protected:
  void Wake() override { Instance = *this; }
  void Begin() override { PlayMusic(); }
};

class Lucky_ParticleController : public Component {
 public:
  static inline Ref<Lucky_ParticleController> Instance;
  Ref<CanvasParticles> parSparkling;
  Ref<Particles> rain;  // of the event; it keeps over the player

  static void PlayBlockHit(Vec3 at, Colour colour);
  static void PlaySparkle();

 protected:
  void Wake() override;
  void Frame() override;

 private:
  std::vector<Ref<Particles>> m_hits;  // as many as ever flew at once
  Ref<const Transform> m_player;
};

// The picture leaps a little towards what the player has found or brought home.
class Lucky_CamController : public Component {
 public:
  static inline Ref<Lucky_CamController> Instance;
  static void PunchFieldOfView();

 protected:
  void Wake() override;

 private:
  float m_usual = 60;
  TweenHandle m_punch;
};
