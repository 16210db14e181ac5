/*
 * Steers the game through events: Init hooks the handlers to rooms, cups, treadmills, respawns and
 * the admin event, and gathers the cup triggers that Begin then loops over, so it has to run
 * first. Entering a room moves the range of enabled keys, with m_prevRoomId remembering where that
 * range was taken from. Cups send the player to the base and pay him. An unlocked treadmill
 * becomes the target of tutor and distance condition if it beats the current one.
 */
#include "games/keyboard_escape/KeyboardEscape_GameManager.h"

#include "core/AnalyticsLogger.h"
#include "core/ParticleManager.h"
#include "core/Utils_UIController.h"
#include "core/ads/ShowRewardedFor.h"
#include "core/sound/AudioManager.h"

void KeyboardEscape_GameManager::Init() {
  Instance = *this;
  KB_RoomTrigger::OnTriggerEnterAction->Add(*this, &KeyboardEscape_GameManager::OnRoomEntered);
  KB_RoomCupTrigger::OnTriggerEnterAction->Add(*this, &KeyboardEscape_GameManager::OnCupsGained);
  KB_Treadmill::PlayerUnlockTreadmill->Add(*this, &KeyboardEscape_GameManager::TrySetTargetTreadmill);
  for (KB_RoomCupTrigger* cup : object().FindAllBelow<KB_RoomCupTrigger>(Search::All)) m_cupTriggers.emplace_back(*cup);
  AudioManager::PlayMusicTrack(MusicType::None);
  m_respawn->OnPlayerReturnToBase.Add(*this, &KeyboardEscape_GameManager::ResetDoubleCupTreadmills);
  m_adminEvent->OnAdminKB.Add(*this, &KeyboardEscape_GameManager::OnAdminKeyboard);
}

void KeyboardEscape_GameManager::Begin() {
  for (const auto& room : m_rooms) room->EnableKeys(false);
  for (const auto& cup : m_cupTriggers)
    if (const auto& way = cup->m_eventInteract) {
      way->object().SetActive(Utils_UIController::on_off_reward_button());  // else nobody could use it
      way->CheckCanEnter = [this] { return m_respawn->HasNextRoom(); };
      way->InteractAction.Add(*this, &KeyboardEscape_GameManager::ShowTeleportNextRoomAd);
    }
  // Matches the starting value of m_prevRoomId, so the first change of room disables just this
  // range.
  SetRoomKeysEnabled(0, true);
}

// --- Keys ---

void KeyboardEscape_GameManager::ToggleKeyboard() {
  for (const auto& room : m_rooms) {
    room->m_safeRoomColl->m_boxCollider->Enable(m_nextKeyboardState);
    if (!m_nextKeyboardState) room->EnableKeys(false);
    for (const auto& keys : room->m_boxGroups)
      for (const auto& field : keys->m_boxGroup) field->object().SetActive(m_nextKeyboardState);
  }
  m_nextKeyboardState = !m_nextKeyboardState;
}

void KeyboardEscape_GameManager::SetRoomKeysEnabled(int room, bool enabled) {
  const int count = static_cast<int>(m_rooms.size());
  if (room < 0 || room >= count) return;
  const KB_Room& seenFrom = *m_rooms[static_cast<std::size_t>(room)];
  // m_rangeDown is added, so it takes a negative value to reach lower rooms. With 6 rooms, room 5,
  // m_rangeUp 2 and m_rangeDown -1, last is min(5, 7) = 5 and the loop covers 4 and 5.
  const int last = std::min(count - 1, room + seenFrom.m_rangeUp);
  for (int i = std::max(0, room + seenFrom.m_rangeDown); i <= last; ++i)
    m_rooms[static_cast<std::size_t>(i)]->EnableKeys(enabled);
}

void KeyboardEscape_GameManager::OnRoomEntered(KB_RoomTrigger& trigger) {
  if (trigger.m_roomId == m_prevRoomId) return;
  // Off before on, because neighbouring ranges can overlap: from room 2 to 3, with one room either
  // way, 1 to 3 go off and then 2 to 4 come on. In the other order 2 and 3 would end up off.
  SetRoomKeysEnabled(m_prevRoomId, false);
  SetRoomKeysEnabled(trigger.m_roomId, true);
  m_prevRoomId = trigger.m_roomId;
}

// --- Cups ---

void KeyboardEscape_GameManager::OnCupsGained(int cups) {
  ParticleManager::PlayConfetti();
  AudioManager::PlayCongratsSound();
  KB_RoomRespawnManager::m_currentId = -1;
  m_respawn->ReturnToBase();
  m_cups->AddMoney(cups);
  if (m_cupGain) m_cupGain->Celebrate(cups);
}

void KeyboardEscape_GameManager::ResetDoubleCupTreadmills() {
  for (const auto& cup : m_cupTriggers)
    if (cup->m_treadmillx2) cup->m_treadmillx2->Relock();
}

// --- On to the next room ---

// The answer may come when he is elsewhere: he gets what he was promised.
void KeyboardEscape_GameManager::ShowTeleportNextRoomAd() {
  if (!m_respawn->HasNextRoom() || m_respawn->IsPlayerDead()) return;
  // Fixed before the ad starts, as m_currentId is shared and OnCupsGained may set it to -1
  // meanwhile. From 2, next is 3 and the event reports 4.
  const int next = KB_RoomRespawnManager::m_currentId + 1;
  ShowRewardedFor(*this, where::rw_tp_next_room, [next](const KeyboardEscape_GameManager& game) {
    AnalyticsLogger::LogEvent(GameConstants::RewardedTeleportNextRoomEventName(),
                              {{GameConstants::ParamRoomIndex, next + 1}});
    game.m_respawn->TeleportToRoom(next);
  });
}

// --- Treadmills ---

void KeyboardEscape_GameManager::TrySetTargetTreadmill(KB_Treadmill& treadmill) {
  // An equal multiplier is not better, so the target stays where it is.
  const bool isBetter = !m_currentTreadmill || treadmill.m_multiValue > m_currentTreadmill->m_multiValue;
  if (treadmill.isInCheckPoint || !isBetter) return;
  m_previousTreadmill = m_currentTreadmill;
  LeadTo(treadmill);
}

void KeyboardEscape_GameManager::RestorePreviousTreadmill() { LeadTo(m_previousTreadmill); }

void KeyboardEscape_GameManager::LeadTo(Ref<KB_Treadmill> treadmill) {
  m_currentTreadmill = treadmill;
  if (!treadmill) return;
  if (m_tutor) m_tutor->SetPlace(treadmill->transform());
  if (m_distance) m_distance->m_target = treadmill->transform();
}

void KeyboardEscape_GameManager::OnAdminKeyboard(bool begins) {
  if (!begins) return RestorePreviousTreadmill();
  // Stored here as well, because TrySetTargetTreadmill stores it only when it accepts. If it
  // refused, the end of the event would lead to an older treadmill instead of the one in use.
  m_previousTreadmill = m_currentTreadmill;
  TrySetTargetTreadmill(*m_adminTreadmill);
}
