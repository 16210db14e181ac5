/*
 * Adds the player's own effects to checkpoints, death and return, and notes in each physics step
 * where he last stood firmly.
 */
#include "games/base_stealing/PlayerRespawn.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/Vibration.h"
#include "core/sound/AudioManager.h"

namespace {
constexpr int kBuzz = 50;  // milliseconds
}

void PlayerRespawn::SetCheckpoint(const Transform& checkpoint) {
  BaseRespawn::SetCheckpoint(checkpoint);
  Vibration::Vibrate(kBuzz);
}

void PlayerRespawn::PhysicsStep() {
  BaseRespawn::PhysicsStep();
  // Not updated in the air or while the motor is off, so a fall leaves the last firm place
  // untouched.
  if (character->Running() && character->StableOnGround()) m_lastGroundPosition = character->Position();
}

void PlayerRespawn::Died() {
  AnalyticsLogger::LogEvent(GameConstants::PlayerDeadEventName());
  AudioManager::PlayDeadSound();
  DisableCharacter();
  Vibration::Vibrate(kBuzz);
}

// He is shown and his brain enabled a frame before ComeAlive ends the return.
Routine PlayerRespawn::AfterRespawn() {
  m_playerRespawnEvent.Raise();
  ShowCharacter();
  brain->Enable();
  co_await Frames(1);
  ComeAlive();
}
