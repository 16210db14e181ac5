/*
 * Every CheckInterval seconds, gives a bot the player's checkpoint if it is farther from him than
 * TeleportRange, unless it is dead, hunted or protected.
 */
#include "games/tower_climb/BotTeleportToPlayer.h"

#include "gameplay/CourseHub.h"
#include "games/tower_climb/SafeZoneOccupant.h"

void BotTeleportToPlayer::Begin() {
  Every(CheckInterval, [this] { Look(); });
}

void BotTeleportToPlayer::Look() const {
  CheckpointManager& course = *CourseHub::Instance->cpManager;
  const auto* occupant = Find<SafeZoneOccupant>();
  if (!course.m_player || data->m_deathToggler->IsDead || TowerWorm::AnyHunts(object()) ||
      (occupant && occupant->IsProtected()) || Distance(course.m_player->Position(), Position()) <= TeleportRange)
    return;
  course.SetCheckpoint(*data, course.GetPlayerCheckpoint());
  // Otherwise a worm that still has this bot as target would keep it.
  for (const Ref<TowerWorm>& worm : *TowerWorm::All)
    if (worm && worm->Target() == &object()) worm->ClearTarget();
}
