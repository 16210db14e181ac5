#pragma once

#include "engine/effects/Particles.h"

// Plays an effect, which others may share, where it stands.
class ParticlePlayer : public Component {
 public:
  Ref<Particles> m_particle;
  bool PlayEffect = true;

  void PlayParticle() {
    if (PlayEffect && m_particle) PlayAt(Position(), *m_particle);
  }
  static void PlayAt(Vec3 position, Particles& effect) { effect.PlayAt(position); }
};
