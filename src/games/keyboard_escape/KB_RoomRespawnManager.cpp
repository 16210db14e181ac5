/*
 * Keeps the farthest room that the player has reached and brings back whoever has died. Init gives
 * everybody the base as checkpoint and listens for deaths and for the triggers of the rooms. The
 * player's death leads to the popup, whose answers are ReviveInRoom and ReturnToBaseLater, or
 * straight to the base if he had reached no room. A bot comes back after 2 seconds without being
 * asked. A dead player gets up through Bring, whichever way he returns.
 */
#include "games/keyboard_escape/KB_RoomRespawnManager.h"

#include "characters/Character.h"
#include "characters/player/PlayerSpawnReset.h"
#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "core/sound/AudioManager.h"

namespace {
constexpr float kAlongTheRooms = 90;  // degrees
}

void KB_RoomRespawnManager::Init() {
  m_cpData = m_tempData = m_tempBotData = {0, m_wpScript, m_spawnPoint, kAlongTheRooms};
  const auto begin = [this](CheckpointProgress& who) {
    who.m_currentCheckpointData = m_cpData;
    who.CollectActions();
  };
  for (const auto& death : m_deaths) {
    begin(*death->m_data);
    death->OnDeath.Add(*this, [this](CheckpointProgress& who) {
      // The bot may be gone by then, so a Ref is kept and looked at again.
      After(2, [this, bot = Ref(who)] {
        if (bot) RespawnBot(*bot);
      });
    });
  }
  m_revivePopup->SetCallbacks([this] { ReviveInRoom(); }, [this] { ReturnToBaseLater(); });
  *Kestrin_RevivePopup::CurrentRoomNumber = GetCurrentRoomNumber;
  begin(*m_player->m_data);
  m_player->OnDeath.Add(*this, [this](CheckpointProgress&) { OnPlayerDied(); });
  for (int i = 0; i < static_cast<int>(m_triggers.size()); ++i)
    m_triggers[static_cast<std::size_t>(i)]->OnEntered = [this, i](Collider& who) {
      if (who.HasTag(kPlayerTag)) OnRoomReached(i);
    };
  // It is static and would otherwise keep the room from an earlier scene.
  m_currentId = -1;
}

void KB_RoomRespawnManager::OnRoomReached(int room) {
  // Only a farther room counts: after index 2, running back through 1 changes nothing. Nor does a
  // dead player who slides into a trigger get any farther.
  if (room <= m_currentId || IsPlayerDead()) return;
  m_tempData.id = m_currentId = room;
  m_tempData.transform = RoomStart(room);
  AnalyticsLogger::LogEvent(GameConstants::RoomReachedEventName(), {{GameConstants::ParamRoomIndex, room + 1}});
}

// --- The player ---

void KB_RoomRespawnManager::OnPlayerDied() {
  AnalyticsLogger::LogEvent(GameConstants::PlayerDeadEventName(),
                            {{GameConstants::ParamRoomIndex, GetCurrentRoomNumber()}});
  AudioManager::PlayDeadSound();
  if (m_currentId < 0) return ReturnToBaseLater();
  constexpr float kSeesIt = 1.3f;
  After(kSeesIt, [this] {
    // Something else, such as TeleportToRoom, may have brought him back in the meantime.
    if (IsPlayerDead()) m_revivePopup->Show();
  });
}

void KB_RoomRespawnManager::Bring(const CheckpointInfo& where) {
  if (IsPlayerDead()) AudioManager::Play("respawn");
  m_player->m_data->RunCheckpointActions(where);
}

void KB_RoomRespawnManager::ReviveInRoom() { Bring(m_tempData); }

void KB_RoomRespawnManager::ReturnToBaseLater() {
  m_return.Stop();
  m_return = After(0.5f, &KB_RoomRespawnManager::ReturnToBase);
  // Set here, because ReturnToBase leaves it as it is; others read room number 0 from now on, not
  // only after the half second.
  m_currentId = -1;
}

void KB_RoomRespawnManager::ReturnToBase() {
  m_return.Stop();
  if (m_revivePopup->isShow) m_revivePopup->Hide();  // its answer would come too late
  Bring(m_player->m_data->m_currentCheckpointData);
  OnPlayerReturnToBase.Raise();
}

// Who was caught before the advertisement for it was over gets up there.
void KB_RoomRespawnManager::TeleportToRoom(int room) {
  if (IsPlayerDead()) {
    m_return.Stop();
    if (m_revivePopup->isShow) m_revivePopup->Hide();
    Bring({0, m_wpScript, RoomStart(room), kAlongTheRooms});
  }
  // m_currentId isn't touched here: it changes when the room's trigger reports him.
  PlayerSpawnReset::Instance->TeleportPlayer(RoomStart(room), true, kAlongTheRooms);
}

void KB_RoomRespawnManager::TeleportToNextRoom() {
  if (HasNextRoom()) TeleportToRoom(m_currentId + 1);
}

// --- Bots ---

void KB_RoomRespawnManager::RespawnBot(CheckpointProgress& bot) {
  // Up to index 0, and otherwise with a chance of 0.4, the bot goes to its own checkpoint, which
  // Init set to the base.
  if (m_currentId <= 0 || !Random::Chance(0.6f)) return bot.RunCheckpointActions(bot.m_currentCheckpointData);
  m_tempBotData.id = std::max(1, Random::Below(m_currentId - 1, m_currentId + 1));
  m_tempBotData.waypoint = m_wpScripts.at(static_cast<std::size_t>(m_currentId));
  m_tempBotData.transform = RoomStart(m_currentId);
  m_tempBotData.rotation = kAlongTheRooms;
  bot.RunCheckpointActions(m_tempBotData);
}

void KB_RoomRespawnManager::ToggleAllBots() {
  // m_showsBots holds what the next call will do, not what is seen now. It begins as false, so the
  // first call hides them.
  for (const auto& death : m_deaths) death->object().SetActive(m_showsBots);
  m_showsBots = !m_showsBots;
}
