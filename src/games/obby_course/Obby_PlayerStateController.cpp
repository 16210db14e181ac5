/*
 * Adds the carpet to the inherited transitions, entered from normal movement or truss climbing
 * while CanEnterCarpet holds, and left for normal movement when it doesn't or for the dead state
 * on death; without a CarpetMovement the inherited ones stand alone.
 */
#include "games/obby_course/Obby_PlayerStateController.h"

#include "characters/moving/CarpetMovement.h"
#include "characters/moving/DeadMovementState.h"

void Obby_PlayerStateController::AddTransitions() {
  PlayerStateSwitcher::AddTransitions();
  auto* carpet = Find<CarpetMovement>();
  if (!carpet) return;
  const auto worn = [carpet] { return carpet->CanEnterCarpet; };
  StateController->AddTransition(*m_normalMovement, *carpet, worn);
  StateController->AddTransition(*m_trussClimbing, *carpet, worn);
  StateController->AddTransition(*carpet, *m_normalMovement, [carpet] { return !carpet->CanEnterCarpet; });
  StateController->AddTransition(*carpet, Get<DeadMovementState>(),
                                 [flag = Ref(Get<KillableFlag>())] { return flag->IsDead; });
}
