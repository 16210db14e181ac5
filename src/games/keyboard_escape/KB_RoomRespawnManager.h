#pragma once

#include "characters/checkpoints/Parkour_DeathEvent.h"
#include "characters/player/ReturnToBaseCondition.h"
#include "collections/ChildInitable.h"
#include "engine/physics/TriggerRelay.h"
#include "gameplay/screen/Kestrin_RevivePopup.h"

// How far the player has come, and where everybody comes back who has died: he in his room, if he wants, or at the
// base; bots as a rule near him.
class KB_RoomRespawnManager : public Component, public ChildInitable, public BaseReturnNotifier {
 public:
  std::vector<Ref<Parkour_DeathEvent>> m_deaths;  // of the bots
  Ref<Parkour_DeathEvent> m_player;
  Ref<Transform> m_spawnPoint;  // at the base
  Ref<WaypointNode> m_wpScript;
  Ref<Kestrin_RevivePopup> m_revivePopup;
  std::vector<Ref<TriggerRelay>> m_triggers;  // where each room begins
  std::vector<Ref<WaypointNode>> m_wpScripts;
  static inline int m_currentId = -1;  // of the room; -1: he is at the base

  void Init() override;
  static int GetCurrentRoomNumber() { return m_currentId + 1; }
  bool HasNextRoom() const { return m_currentId >= 0 && m_currentId + 1 < static_cast<int>(m_triggers.size()); }
  bool IsPlayerDead() const { return m_player->m_data->m_deathToggler->IsDead; }

  void TeleportToRoom(int room);
  void TeleportToNextRoom();
  void ReturnToBase();
  void ToggleAllBots();  // the first time they go

 private:
  void OnRoomReached(int room);
  void OnPlayerDied();
  void Bring(const CheckpointInfo& where);
  void ReviveInRoom();
  void ReturnToBaseLater();
  void RespawnBot(CheckpointProgress& bot);
  Transform& RoomStart(int room) const { return m_triggers.at(static_cast<std::size_t>(room))->transform(); }

  CheckpointInfo m_cpData, m_tempData, m_tempBotData;  // the base, his room, and that of a bot
  bool m_showsBots = false;
  TweenHandle m_return;
};
