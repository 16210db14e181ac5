/*
 * Ties the deaths and respawns that a CheckpointManager reports to sound, input and inventory.
 */
#include "gameplay/CourseHub.h"

#include "characters/player/ParkourJoystick.h"
#include "core/sound/AudioManager.h"
#include "gameplay/items/InventoryManager.h"

void CourseHub::Wake() {
  Instance = *this;
  // A manager that is already set wins; this must be settled before the handlers are added to it.
  if (!cpManager) cpManager = Get<CheckpointManager>();
  cpManager->OnPlayerDied.Add(*this, &CourseHub::OnPlayerDied);
  cpManager->OnPlayerRespawned.Add(*this, [this] {
    AudioManager::Play("respawn");
    OnPlayerRespawned();
  });
}

void CourseHub::OnPlayerDied() {
  AudioManager::PlayDeadSound();
  // Stick and inventory are each optional here.
  if (ParkourJoystick::Instance) ParkourJoystick::Instance->ResetInput();
  if (InventoryManager::Instance) InventoryManager::Instance->ClearAll();
}
