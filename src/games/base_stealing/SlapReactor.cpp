/*
 * Knocks a character down when slapped. ReceiveSlap hands time and push to the ragdoll state
 * before switching to it; the air multiplier set to 0 there returns to 1 at the next landing.
 */
#include "games/base_stealing/SlapReactor.h"

#include "characters/PlinthStateController.h"
#include "core/AudioManager.h"
#include "games/base_stealing/NormalMovement.h"

void SlapReactor::Wake() {
  Get<CharacterMotor>().OnGroundedChanged.Add(*this, [this](bool lands) {
    if (lands) Get<NormalMovement>().m_ungroundedDeaccelerationMultiplier = 1;
  });
}

bool SlapReactor::ReceiveSlap(Vec3 direction, float forceScale, float upScale, float stunTime) {
  auto& lying = Get<Pilferix_RagdollState>();
  const bool stands = Get<CharacterMotor>().Running() || lying.StateActive();
  const auto* respawn = Find<BaseRespawn>();
  if (!object().Active() || !m_isReactable || !stands || (respawn && respawn->IsDead())) return false;
  if (AudioManager::Instance) AudioManager::Instance->PlayRandomPunchSound();
  Get<NormalMovement>().m_ungroundedDeaccelerationMultiplier = 0;
  lying.SetRagdollTime(stunTime);
  // Only the direction's heading counts: (3, 0, 4) with scales 10 and 5 gives (6, 5, 8).
  lying.Fall(Normalized(direction) * forceScale + kUp * upScale);
  Get<PlinthStateController>().ChangeState(lying);
  return true;
}
