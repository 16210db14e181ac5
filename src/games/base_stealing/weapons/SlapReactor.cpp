/*
 * Decides whether a slap counts, and if so plays its sound and effect and has SlapHittable knock
 * the character down.
 */
#include "games/base_stealing/weapons/SlapReactor.h"

#include "core/sound/AudioManager.h"
#include "games/base_stealing/NormalMovement.h"
#include "games/base_stealing/Pilferix_EffectManager.h"
#include "games/base_stealing/weapons/SlapHittable.h"

void SlapReactor::Wake() {
  Get<CharacterMotor>().OnGroundedChanged.Add(*this, [this](bool lands) {
    if (lands) Get<NormalMovement>().m_ungroundedDeaccelerationMultiplier = 1;
  });
}

bool SlapReactor::ReceiveSlap(Vec3 direction, float forceScale, float upScale, float stunTime,
                              CharacterMotor* slapper) {
  // One who lies has his motor off too, but may be slapped here; SlapLauncher leaves him out by
  // itself.
  const bool stands = Get<CharacterMotor>().Running() || IsRagdolled();
  const auto* respawn = Find<BaseRespawn>();
  auto& hittable = Get<SlapHittable>();
  if (!object().Active() || !m_isReactable || !stands || hittable.Shielded() || (respawn && respawn->IsDead()))
    return false;
  AudioManager::PlayRandomPunchSound();
  Pilferix_EffectManager::PlayAt(Position() + kUp, &Pilferix_EffectManager::m_hitParticle);
  // Nothing slows him in the air, so that the slap carries him; the handler from Wake sets it back
  // to 1 when he lands.
  Get<NormalMovement>().m_ungroundedDeaccelerationMultiplier = 0;
  const PlayerHitInfo info{
      .m_owningActor = slapper, .m_hitDir = direction, .m_hitForce = forceScale, .m_stunTime = stunTime};
  // Along (0, 0, 1) with 6 and 2, he is launched at (0, 2, 6). KnockDown doesn't look at the
  // shield, hence the checks above.
  hittable.KnockDown(info, Normalized(direction) * forceScale + kUp * upScale);
  return true;
}
