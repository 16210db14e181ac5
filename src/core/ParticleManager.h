#pragma once

#include "engine/effects/CanvasParticles.h"
#include "engine/effects/Particles.h"

// The effects that celebrate on the screen, above whatever it shows. It belongs on a canvas.
class ParticleManager : public Component {
 public:
  struct Settings {};
  void Build(const Settings&);

  static inline Ref<ParticleManager> Instance;

  Ref<CanvasParticles> m_confetti;
  Ref<CanvasParticles> eat;

  static void PlayConfetti();  // with a cheer, where there is one
  void PlayEatEffect() { PlayParticle(*eat); }
  void PlayParticle(CanvasParticles& effect) { effect.Play(); }
  static void PlayAt(Particles& effect, Vec3 position) { effect.PlayAt(position); }

 protected:
  void Wake() override;
};
