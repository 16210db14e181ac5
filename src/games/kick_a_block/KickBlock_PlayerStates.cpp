/*
 * Puts the training state into the player's transitions, beside those that the base class sets up.
 */
#include "games/kick_a_block/KickBlock_PlayerStates.h"

#include "characters/moving/TrainingState.h"

void KickBlock_PlayerStates::AddTransitions() {
  auto& training = Get<TrainingState>();
  AddDeath({m_normalMovement, m_trussClimbing, training});
  PlayerStateSetup::AddTransitions();
  training.AddTransitions({m_normalMovement, m_trussClimbing});
}
