/*
 * Turns two causes of death, a hit by something with a killing tag and too fast a fall, into one
 * event. Both end in Kill, which goes by the IsDead flag on the shared progress.
 */
#include "characters/Parkour_DeathEvent.h"

#include "characters/KillingTags.h"

namespace {
constexpr float kDeadlyFall = -30;  // metres a second
}

void Parkour_DeathEvent::Wake() {
  if (!m_data) m_data = Get<CheckpointProgress>();
  if (!m_data->m_deathToggler) m_data->m_deathToggler = Get<KillableFlag>();
  for (const Ref<PlinthMovementState>& state : m_data->m_deathToggler->m_killableStates)
    state->OnWallHitEvent.Add(*this, [this](const MotorHit& hit) { Touch(hit.collider); });
}

void Parkour_DeathEvent::Kill() {
  // The exchange tests and sets the flag at once: a second cause raises nothing while it stays
  // set.
  if (std::exchange(m_data->m_deathToggler->IsDead, true)) return;
  OnDeath.Raise(*m_data);
}

void Parkour_DeathEvent::Touch(const Collider& collider) {
  if (std::ranges::find(kKillingTags, collider.object().tag()) != kKillingTags.end()) Kill();
}

void Parkour_DeathEvent::PhysicsStep() {
  if (FallDeath && Get<CharacterMotor>().Velocity().y < kDeadlyFall) Kill();
}
