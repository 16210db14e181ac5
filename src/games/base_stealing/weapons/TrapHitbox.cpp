/*
 * A trap shuts on the first character to enter who isn't its owner, throws him upwards, and is
 * gone when his stun time is over.
 */
#include "games/base_stealing/weapons/TrapHitbox.h"

#include "core/sound/AudioManager.h"
#include "engine/models/Figure.h"
#include "engine/physics/BoxCollider.h"

void TrapHitbox::Build(const Settings&) {
  auto& area = With<BoxCollider>();
  area.SetCentre({0, 0.25f, 0});
  area.SetSize({1.1f, 0.5f, 1.1f});
  area.SetTrigger();
  m_untrappedMode = Add<Figure>("Open", {.model = "trap-open"}).object();
  m_trappedMode = Add<Figure>("Shut", {.model = "trap-shut"}).object();
  m_hitboxStats = {.m_hitDir = kUp, .m_hitForce = 2, .m_stunTime = 3};
  // The hit goes straight up, whichever way the trap faces.
  m_orientedHit = false;
}

void TrapHitbox::Wake() {
  HitReceiver::Wake();
  ShowTrapped(false);
  After(m_idleReturnDuration, &TrapHitbox::Vanish);
}

void TrapHitbox::ActorEntered(CharacterMotor& actor) {
  if (m_isTrapped || m_hitboxStats.m_owningActor == &actor) return;
  // Set before the hit, so it catches only one. It shuts even on somebody who can't be hit at the
  // moment.
  m_isTrapped = true;
  OnActorDetected(actor);
  actor.SetBaseVelocity(kZero);
  ShowTrapped(true);
  // The 60 seconds of waiting give way to the 3 of the stun.
  CancelCalls(&TrapHitbox::Vanish);
  After(m_hitboxStats.m_stunTime, &TrapHitbox::Vanish);
}

void TrapHitbox::ShowTrapped(bool trapped) {
  m_trappedMode->SetActive(trapped);
  m_untrappedMode->SetActive(!trapped);
}
