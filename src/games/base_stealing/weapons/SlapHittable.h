#pragma once

#include "engine/effects/Particles.h"
#include "games/base_stealing/CharacterStatus.h"
#include "games/base_stealing/Pilferix_RagdollState.h"

// A character that weapons hit: it flies, lies for a while and gets up. Can't be hit meanwhile, nor while its shield
// is up.
class SlapHittable : public Component, public HitTarget {
 public:
  Ref<Particles> shieldParticle;  // may be missing
  std::vector<Ref<HitToggle>> m_childHittables;

  bool CanBeHit() const override;
  void Hit(const PlayerHitInfo& info) override;
  void KnockDown(const PlayerHitInfo& info, Vec3 launch);  // whatever protects it

  void ActivateShield();
  void LoseShield() { m_shielded = false; }
  bool Shielded() const { return m_shielded; }

 protected:
  void Wake() override;

 private:
  void OnRagdollEnded();

  Ref<Pilferix_RagdollState> m_ragdoll;
  bool m_shielded = false;
};
