#pragma once

#include "characters/checkpoints/CheckpointProgress.h"
#include "characters/player/PlayerNotifiers.h"
#include "engine/events/PerScene.h"
#include "engine/interface/Button.h"
#include "games/obby_course/Obby_BotController.h"

// Decides where a course's characters come back, and how many deaths that place allows before it is the start again.
class Obby_CourseManager : public Component, public PlayerDeathNotifier, public PlayerRespawnNotifier {
 public:
  static inline PerScene<Event<>> OnPlayerTeleportToSpawn;  // back at the start, whatever the reason

  Ref<CheckpointProgress> m_player;
  Ref<Transform> m_spawnPos;
  int m_currentLives = -1;  // deaths until the start counts again; -1: no limit
  std::vector<Ref<Obby_BotController>> m_ais;
  std::vector<Ref<WaypointNode>> m_visitWaypoints;  // where bots stroll to
  Ref<Button> m_teleportButton;                     // back to the start; may be missing

  void SetRespawnPoint(Transform& point, int lives);
  void ResetToSpawn() { SetRespawnPoint(*m_spawnPos, -1); }
  void TeleportToSpawn();
  void Respawn(CheckpointProgress& character);

  const CheckpointInfo& RespawnPoint() const { return m_data; }

 protected:
  void Wake() override;

 private:
  void Watch(CheckpointProgress& character);
  void Watch(Obby_BotController& bot);
  void OnCharacterDied(CheckpointProgress& character);
  void LoseLife();
  Routine RespawnLater(Ref<CheckpointProgress> character);

  CheckpointInfo m_data;
  RoutineHandle m_playerRespawn;
};
