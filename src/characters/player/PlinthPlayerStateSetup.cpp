/*
 * Touching something deadly, or MarkDead, sets m_killed, which leads from walking to death;
 * DeathOver clears it, and that opens the way back to walking.
 */
#include "characters/player/PlinthPlayerStateSetup.h"

void PlinthPlayerStateSetup::AddTransitions() {
  auto& death = Get<DeathState>();
  death.OnDeathStateComplete.Add(*this, [this] { DeathOver(); });
  StateController->AddTransition(*m_normalMovement, death, [this] { return m_killed; });
  StateController->AddTransition(death, *m_normalMovement, [this] { return !m_killed; });
  PlayerStateSetup::AddTransitions();
}

void PlinthPlayerStateSetup::DeathOver() {
  m_killed = false;
  m_trussFound = false;  // touched while dying
  OnDeathAction.Raise();
}
