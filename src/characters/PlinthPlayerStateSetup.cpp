/*
 * Ties normal movement to death by one flag: m_killed leads in, and clearing it when the death
 * state completes leads back out.
 */
#include "characters/PlinthPlayerStateSetup.h"

void PlinthPlayerStateSetup::AddTransitions() {
  auto& death = Get<DeathState>();
  death.OnDeathStateComplete.Add(*this, [this] {
    m_killed = false;
    OnDeathAction.Raise();
  });
  StateController->AddTransition(*m_normalMovement, death, [this] { return m_killed; });
  StateController->AddTransition(death, *m_normalMovement, [this] { return !m_killed; });
  PlayerStateSetup::AddTransitions();
}
