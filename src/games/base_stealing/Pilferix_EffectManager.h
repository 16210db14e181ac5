#pragma once

#include "engine/effects/Particles.h"

// The effects that many share. Whoever wants one names it, and needn't ask whether the scene has any:
//
//   Pilferix_EffectManager::PlayAt(Position(), &Pilferix_EffectManager::m_explosionParticle);
class Pilferix_EffectManager : public Component {
 public:
  static constexpr int kPriority = WakeOrder::Bodies;
  struct Settings {};
  void Build(const Settings&);

  static inline Ref<Pilferix_EffectManager> Instance;

  Ref<Particles> m_hitParticle;   // a slap
  Ref<Particles> m_slamParticle;  // a hammer on the ground
  Ref<Particles> m_explosionParticle;
  Ref<Particles> m_magicParticle;  // others turn to stone
  Ref<Particles> m_teleportParticle;
  Ref<Particles> m_gratzParticle;  // something has been won

  using Effect = Ref<Particles> Pilferix_EffectManager::*;
  static void PlayAt(Vec3 position, Effect effect);

 protected:
  void Wake() override;
};
