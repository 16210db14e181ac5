/*
 * Knocks a character down by way of its ragdoll state, and tells the listeners in
 * m_childHittables. Weapons stay unusable until that state ends, and longer for one who is
 * stealing. Hit asks CanBeHit first, but KnockDown doesn't, so its callers must check for
 * themselves.
 */
#include "games/base_stealing/weapons/SlapHittable.h"

#include "characters/moving/PlinthStateController.h"

void SlapHittable::Wake() {
  m_ragdoll = Get<Pilferix_RagdollState>();
  m_ragdoll->OnStateExit.Add(*this, &SlapHittable::OnRagdollEnded);
}

// Those who lie, the dead and those of stone have their motor off.
bool SlapHittable::CanBeHit() const { return !m_shielded && Get<CharacterMotor>().Running(); }

void SlapHittable::Hit(const PlayerHitInfo& info) {
  if (CanBeHit()) KnockDown(info, Normalized(info.m_hitDir) * info.m_hitForce);
}

void SlapHittable::KnockDown(const PlayerHitInfo& info, Vec3 launch) {
  m_ragdoll->SetRagdollTime(info.m_stunTime);
  m_ragdoll->Fall(launch);
  Get<PlinthStateController>().ChangeState(*m_ragdoll);

  // A copy, so that a listener may change the list from within OnHit.
  const auto children = m_childHittables;
  for (const Ref<HitToggle>& child : children)
    if (child) child->OnHit(info);
  // Those who wanted only one hit have now heard it.
  std::erase_if(m_childHittables, [](const Ref<HitToggle>& child) { return !child || !child->m_staysRegistered; });
  Get<WeaponController>().m_canUse = false;  // whatever the others have given back
}

void SlapHittable::OnRagdollEnded() {
  if (Get<CharacterStatus>().State() != PlayerState::STEALING) Get<WeaponController>().m_canUse = true;
}

void SlapHittable::ActivateShield() {
  constexpr float kSeconds = 3;
  if (shieldParticle) shieldParticle->Play();
  m_shielded = true;
  // A new shield starts the time again: raised at 0 and at 2 seconds, it ends at 5.
  CancelCalls(&SlapHittable::LoseShield);
  After(kSeconds, &SlapHittable::LoseShield);
}
