/*
 * Plays confetti at each checkpoint reached, and lets a touched trigger set a player's checkpoint,
 * then tell its listeners.
 */
#include "games/clown_escape/Escape_ModeManager.h"

#include "characters/Character.h"
#include "core/ParticleManager.h"
#include "core/sound/AudioManager.h"
#include "engine/program/Log.h"

void Escape_ModeManager::Wake() {
  CourseHub::Wake();
  cpManager->OnCheckpointReached.Add(*this, [] {
    if (ParticleManager::Instance) ParticleManager::Instance->PlayConfetti();
  });
}

void Escape_ModeManager::PlayTeleportSound() const { AudioManager::Play(m_teleportClip); }

void Escape_CheckpointStepTrigger::Begin() {
  if (!checkpointData || !checkpointManager) Log::Warning("A short cut leads nowhere");
}

void Escape_CheckpointStepTrigger::TriggerEntered(Collider& other) {
  // Begin only warns, so a trigger without its references does nothing here.
  if (!checkpointData || !checkpointManager) return;
  // From checkpoint 3 he gets to 4. Something with both tags ends at 0, as the second call comes
  // last.
  if (other.HasTag(kPlayerTag)) SetCheckpoint(checkpointData->CurrentCheckpointId + 1);
  if (other.HasTag(kToTheStart)) SetCheckpoint(0);
}

void Escape_CheckpointStepTrigger::SetCheckpoint(int id) {
  checkpointManager->SetCheckpoint(*checkpointData, id);
  OnStepped.Raise();
}
