/*
 * Adds the ways between normal movement and a flying carpet to the base setup. Without a
 * FlyingCarpetMovement only death and the base transitions are there.
 */
#include "characters/PlayerStateSwitcher.h"

#include "characters/FlyingCarpetMovement.h"

void PlayerStateSwitcher::AddTransitions() {
  AddDeath({m_normalMovement});
  PlayerStateSetup::AddTransitions();
  if (auto* carpet = Find<FlyingCarpetMovement>()) {
    StateController->AddTransition(*m_normalMovement, *carpet, [carpet] { return carpet->IsFlyAllowed(); });
    StateController->AddTransition(*carpet, *m_normalMovement, [carpet] { return carpet->ShouldLeave(); });
  }
}
