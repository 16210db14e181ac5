/*
 * Runs one countdown at a time and moves the respawn point for as long as it lasts.
 */
#include "games/obby_course/Obby_RespawnCountdown.h"

void Obby_RespawnCountdown::StartCountdown() {
  if (m_countdown.Running()) return;
  object().SetActive(true);
  m_countdown = Start(CountDown());
}

Routine Obby_RespawnCountdown::CountDown() {
  m_countdownTextParent->SetActive(true);
  // With -1 there is no limit on deaths, so none of them ends this place early.
  m_checkpointManager->SetRespawnPoint(*m_respawnPos, -1);
  for (int left = m_duration; left > 0; --left) {
    m_countdownText->Format("{}", left);
    co_await Seconds(1);
  }
  m_checkpointManager->ResetToSpawn();
  object().SetActive(false);
}
