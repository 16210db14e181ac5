/*
 * Slaps whoever enters the area, at most once until it is turned off, and leaves out its owner and
 * those who already lie.
 */
#include "games/base_stealing/weapons/SlapLauncher.h"

void SlapLauncher::Slap(CharacterMotor& actor) {
  auto* reactor = actor.Find<SlapReactor>();
  const bool wasHit = std::ranges::find(m_actors, &actor) != m_actors.end();
  if (wasHit || !m_characterActor || m_characterActor == &actor || !reactor || reactor->IsRagdolled()) return;
  m_launchDir = m_characterActor->Forward();
  const SlapForceInfo& force = m_slapForceInfo;
  if (!reactor->ReceiveSlap(m_launchDir, force.m_forceScale, force.m_upScale, force.m_stunTime, m_characterActor.Get()))
    return;
  m_slapEvent.Raise(*reactor);
  // Noted only once the slap has been taken, so one who was refused can still be hit on entering
  // again.
  m_actors.emplace_back(actor);
}
