#include "characters/PlayerStateSwitcher.h"

#include "characters/DeadMovementState.h"
#include "characters/FlyingCarpetMovement.h"

void PlayerStateSwitcher::AddTransitions() {
  const Ref flag = Get<KillableFlag>();
  auto& death = Get<DeadMovementState>();
  StateController->AddTransition(*m_normalMovement, death, [flag] { return flag->IsDead; });
  StateController->AddTransition(death, *m_normalMovement, [flag] { return !flag->IsDead; });
  PlayerStateSetup::AddTransitions();
  if (auto* carpet = Find<FlyingCarpetMovement>()) {
    StateController->AddTransition(*m_normalMovement, *carpet, [carpet] { return carpet->IsFlyAllowed(); });
    StateController->AddTransition(*carpet, *m_normalMovement, [carpet] { return carpet->ShouldLeave(); });
  }
}
