#include "games/house_escape/G3_Teleport.h"

#include "core/sound/AudioManager.h"
#include "engine/physics/Collider.h"

void G3_Teleport::TriggerEntered(Collider& other) {
  if (!other.HasTag(kPlayerTag) || !Take(other.object())) return;
  OnSwallowed.Raise();
  AudioManager::Play("gulps");
  Start(Teleport());
}

// Unless he is taken elsewhere meanwhile.
Routine G3_Teleport::Teleport() {
  co_await Seconds(teleportDelay);
  if (!Rider()) co_return;
  AudioManager::Play("teleport");
  cpManager->SetPlayerCheckpoint(checkpointIndex);  // which takes him out
}
