/*
 * Keeps one respawn point for the player and the bots and brings the dead back to it. Wake
 * subscribes to their deaths; a death starts a two-second routine that ends in Respawn, while a
 * bot's own request goes to Respawn directly. The player's deaths alone cost lives, and the last
 * one moves the point to the start before the routine reads it.
 */
#include "games/obby_course/Obby_CourseManager.h"

#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/player/PlayerSpawnReset.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/sound/AudioManager.h"
#include "engine/maths/Random.h"

namespace {
constexpr float kRespawnSeconds = 2;
}

void Obby_CourseManager::Wake() {
  m_data.transform = m_spawnPos;
  Watch(*m_player);
  for (const Ref<Obby_BotController>& bot : m_ais) Watch(*bot);
  if (m_teleportButton) m_teleportButton->OnClick.Add(*this, [this] { TeleportToSpawn(); });
}

void Obby_CourseManager::Watch(CheckpointProgress& character) {
  character.object().FindInParents<Parkour_DeathEvent>()->OnDeath.Add(*this, &Obby_CourseManager::OnCharacterDied);
  character.AddActions(character.object().FindAll<CheckpointAction>());
}

// Bots begin anywhere along the course.
void Obby_CourseManager::Watch(Obby_BotController& bot) {
  Watch(*bot.m_checkpointData);
  bot.SetVisitWaypoints(m_visitWaypoints);
  bot.RespawnRequest.Add(*this, &Obby_CourseManager::Respawn);
  const auto* start = Random::Pick(m_visitWaypoints);
  if (!start) return;
  bot.object().Parent()->transform().SetPosition((*start)->Position());
  bot.m_followWps->m_currentWaypoint = *start;
}

void Obby_CourseManager::OnCharacterDied(CheckpointProgress& character) {
  if (m_player != &character) {
    Start(RespawnLater(character));
    return;
  }
  // Another death while the respawn is still pending costs no life and starts no second routine.
  if (m_playerRespawn.Running()) return;
  AudioManager::PlayDeadSound();
  LoseLife();
  OnPlayerDied.Raise();
  m_playerRespawn = Start(RespawnLater(character));
  AnalyticsLogger::LogEvent(GameConstants::PlayerDeadEventName());
}

void Obby_CourseManager::LoseLife() {
  // A count of -1 fails the first test and so never runs out. With 3 lives, the third death brings
  // 0, and ResetToSpawn puts the count at -1 along with the point at the start.
  if (m_currentLives > 0 && --m_currentLives == 0) ResetToSpawn();
}

Routine Obby_CourseManager::RespawnLater(Ref<CheckpointProgress> character) {
  co_await Seconds(kRespawnSeconds);
  // During the wait the character may have been destroyed or brought back some other way; then
  // there is nothing left to do.
  if (!character || !character->m_deathToggler->IsDead) co_return;
  if (m_player == character) OnPlayerRespawned.Raise();
  Respawn(*character);
}

void Obby_CourseManager::Respawn(CheckpointProgress& character) {
  character.RunCheckpointActions(m_data);
  if (m_player == &character && m_data.transform == m_spawnPos) OnPlayerTeleportToSpawn->Raise();
}

void Obby_CourseManager::SetRespawnPoint(Transform& point, int lives) {
  m_data.transform = point;
  m_currentLives = lives;
}

void Obby_CourseManager::TeleportToSpawn() {
  PlayerSpawnReset::Instance->TeleportPlayer(*m_spawnPos, true);
  OnPlayerTeleportToSpawn->Raise();
}
