/*
 * Adds death and the optional ways of flying to walking and climbing. Each is joined to walking
 * only, so a killable flag raised during a climb or flight has no row of its own there.
 */
#include "characters/player/PlayerStateSwitcher.h"

#include "characters/moving/FlyingCarpetMovement.h"
#include "characters/moving/JetpackState.h"

void PlayerStateSwitcher::AddTransitions() {
  AddDeath({m_normalMovement});
  PlayerStateSetup::AddTransitions();
  // Looked up once, during Wake: a jetpack state added later gets no transitions.
  if (auto* jetpack = Find<JetpackState>()) {
    StateController->AddTransition(*m_normalMovement, *jetpack, [jetpack] { return jetpack->canJetpack; });
    StateController->AddTransition(*jetpack, *m_normalMovement, [jetpack] { return jetpack->IsJetpackBlocked(); });
  }
  if (auto* carpet = Find<FlyingCarpetMovement>()) {
    StateController->AddTransition(*m_normalMovement, *carpet, [carpet] { return carpet->IsFlyAllowed(); });
    StateController->AddTransition(*carpet, *m_normalMovement, [carpet] { return carpet->ShouldLeave(); });
  }
}
