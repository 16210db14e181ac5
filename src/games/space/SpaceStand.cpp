/*
 * Times the stand, and teleports the player on leaving it.
 */
#include "games/space/SpaceStand.h"

#include "characters/player/PlayerSpawnReset.h"

void SpaceStand::OnEnter() {
  PlinthMovementState::OnEnter();
  m_stood = 0;
  // Still true from the last stand, it would end this one at once.
  CanMove = false;
  m_blackboard->Animator.Set("speed", 0);
}

void SpaceStand::OnExit() {
  PlinthMovementState::OnExit();
  PlayerSpawnReset::Instance->TeleportPlayer(m_respawnPoint->Position(), m_respawnPoint->Rotation());
}
