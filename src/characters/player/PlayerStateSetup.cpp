/*
 * Joins walking and climbing through flags: collisions while walking set them, and the conditions
 * of the transitions read them later. Wake fetches the states before it calls AddTransitions,
 * because overrides use them there.
 */
#include "characters/player/PlayerStateSetup.h"

#include "characters/KillableFlag.h"
#include "characters/moving/DeadMovementState.h"

void PlayerStateSetup::Wake() {
  StateController = Get<PlinthStateController>();
  m_normalMovement = Get<WalkingState>();
  m_trussClimbing = Get<PlinthTrussClimbingState>();
  m_normalMovement->OnWallHitEvent.Add(*this, [this](const MotorHit& hit) {
    // Several walls may be hit before the transition is asked; a later one without a truss mustn't
    // wipe out the find.
    m_trussFound |= m_trussClimbing->FindTruss(hit);
    CheckKill(hit.collider);
  });
  m_normalMovement->OnTouchEvent.Add(*this, &PlayerStateSetup::CheckKill);
  AddTransitions();
}

void PlayerStateSetup::AddTransitions() {
  // Asking also clears the flag, so one find starts one climb.
  StateController->AddTransition(*m_normalMovement, *m_trussClimbing,
                                 [this] { return std::exchange(m_trussFound, false); });
  StateController->AddTransition(*m_trussClimbing, *m_normalMovement,
                                 [this] { return m_trussClimbing->CanLeaveTruss(); });
}

void PlayerStateSetup::AddDeath(const std::vector<Ref<PlinthMovementState>>& from) {
  const Ref flag = Get<KillableFlag>();
  auto& death = Get<DeadMovementState>();
  for (const Ref<PlinthMovementState>& state : from)
    StateController->AddTransition(*state, death, [flag] { return flag->IsDead; });
  StateController->AddTransition(death, *m_normalMovement, [flag] { return !flag->IsDead; });
}

void PlayerStateSetup::CheckKill(Collider& collider) {
  // Stays set until a derived class clears it.
  m_killed |= collider.object().HasTag(StateController->m_blackboard->m_killTag);
}
