/*
 * Kills a character when it touches something with a killing tag, falls too fast or is stuck. Wake
 * hooks into the killable movement states, PhysicsStep checks the rest, and each cause ends in
 * Kill, which raises OnDeath. The IsDead flag is shared with the checkpoint progress, whose
 * RunCheckpointActions clears it.
 */
#include "characters/checkpoints/Parkour_DeathEvent.h"

#include "characters/KillingTags.h"
#include "characters/ShieldComponent.h"
#include "engine/time/Time.h"

namespace {
constexpr float kDeadlyFall = -30;  // metres a second
}

void Parkour_DeathEvent::Wake() {
  if (!m_data) m_data = Get<CheckpointProgress>();
  if (!m_data->m_deathToggler) m_data->m_deathToggler = Get<KillableFlag>();
  for (const Ref<PlinthMovementState>& state : m_data->m_deathToggler->m_killableStates) {
    state->OnWallHitEvent.Add(*this, [this](const MotorHit& hit) { Touch(hit.collider); });
    state->OnTouchEvent.Add(*this, &Parkour_DeathEvent::Touch);
  }
  m_stuck.transform = transform();
  m_stuck.Motor = Get<CharacterMotor>();
  m_stuck.ResetCheck();
}

void Parkour_DeathEvent::Kill() {
  // OnDeath is raised once per death, however many causes come together.
  if (std::exchange(m_data->m_deathToggler->IsDead, true)) return;
  OnDeath.Raise(*m_data);
}

void Parkour_DeathEvent::Touch(Collider& collider) {
  const auto deadly = std::ranges::find(kKillingTags, collider.object().tag());
  // The shield helps only against the first tag in kKillingTags.
  if (deadly != kKillingTags.end() && !(deadly == kKillingTags.begin() && IsShielded())) Kill();
}

bool Parkour_DeathEvent::IsShielded() const { return ShieldComponent::Instance && ShieldComponent::isShield; }

void Parkour_DeathEvent::PhysicsStep() {
  if (FallDeath && m_stuck.Motor->Velocity().y < kDeadlyFall) Kill();
  if (StuckDeath && m_stuck.UpdateCheck(Time::kStep)) Kill();
}
