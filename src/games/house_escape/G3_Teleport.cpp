#include "games/house_escape/G3_Teleport.h"

#include "core/sound/AudioManager.h"
#include "engine/physics/Collider.h"

void G3_Teleport::TriggerEntered(Collider& other) {
  if (!other.HasTag(kPlayerTag) || !Take(other.object())) return;
  OnSwallowed.Raise();
  if (AudioManager::Instance) AudioManager::Instance->PlaySound("gulps");
  Start(Teleport());
}

// Unless he is taken elsewhere meanwhile.
Routine G3_Teleport::Teleport() {
  co_await Seconds(teleportDelay);
  if (!Rider()) co_return;
  if (AudioManager::Instance) AudioManager::Instance->PlaySound("teleport");
  cpManager->SetPlayerCheckpoint(checkpointIndex);  // which takes him out
}
