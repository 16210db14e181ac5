/*
 * Wires the states of a character that can be slapped over, die and, with a jetpack, fly.
 * OnSlapAttempt starts a fall in RagdollState, and transitions that watch IsRagdolled take the
 * character into that state and out of it. LetSlapsThrow adds the components for this, which must
 * be there before AddTransitions runs.
 */
#include "characters/moving/DeathStateInitializer.h"

#include "characters/KillableFlag.h"
#include "characters/Slappable.h"
#include "characters/moving/DeadMovementState.h"
#include "characters/moving/JetpackState.h"

void DeathStateInitializer::AddTransitions() {
  // Set first, because AddDeath and the transitions below use it.
  m_ragdoll = Get<RagdollState>();
  Get<Slappable>().OnAttemptSlapped.Add(*this, &DeathStateInitializer::OnSlapAttempt);

  const auto slapped = [this] { return m_ragdoll->IsRagdolled; };
  AddDeath({m_normalMovement, m_trussClimbing, m_ragdoll});
  StateController->AddTransition(*m_normalMovement, *m_ragdoll, slapped);
  // Captures slapped by value, as the local is gone by the time the condition is asked.
  StateController->AddTransition(*m_ragdoll, *m_normalMovement, [slapped] { return !slapped(); });
  // The way out of the ragdoll added above leads to normal movement, so a slapped climber isn't
  // put back on the truss by it.
  StateController->AddTransition(*m_trussClimbing, *m_ragdoll, slapped);
  PlayerStateSetup::AddTransitions();
  if (auto* jetpack = Find<JetpackState>()) {
    StateController->AddTransition(*m_normalMovement, *jetpack, [jetpack] { return jetpack->canJetpack; });
    StateController->AddTransition(*jetpack, *m_normalMovement, [jetpack] { return jetpack->IsJetpackBlocked(); });
    // The jetpack state isn't among those given to AddDeath, so it needs its own way into death.
    StateController->AddTransition(*jetpack, Get<DeadMovementState>(),
                                   [flag = Ref(Get<KillableFlag>())] { return flag->IsDead; });
  }
}

// Who lies already isn't thrown again, and a dead one wouldn't be before he is back.
void DeathStateInitializer::OnSlapAttempt(Vec3 force) {
  if (!m_ragdoll->IsRagdolled && !Get<KillableFlag>().IsDead) m_ragdoll->Fall(force);
}

void LetSlapsThrow(Object& character) {
  character.With<Slappable>();
  character.With<Ragdoll>();
  character.With<RagdollState>();
}
