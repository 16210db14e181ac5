#pragma once

#include "engine/effects/Particles.h"
#include "games/base_stealing/weapons/Aimed_WP.h"
#include "games/base_stealing/weapons/HitTarget.h"

// Knocks its target down from afar.
class ParticleHit_WP : public Aimed_WP {
 public:
  void Build(const Settings& settings);

  PlayerHitInfo m_hitInfo;  // its direction is added to the way from the holder to the target
  Ref<Particles> m_particle;

 protected:
  void WeaponAction() override;
};
