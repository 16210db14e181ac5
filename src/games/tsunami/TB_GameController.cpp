/*
 * Connects skips, rain and music before StockedField::BeginGame runs, so that events raised there
 * already find their listeners. While it rains, the admin skip is hidden.
 */
#include "games/tsunami/TB_GameController.h"

void TB_GameController::BeginGame() {
  m_musicSwap->SetIdling(true);
  m_skipCelestial->OnWatched.Add(*this, [this] { SkipCelestial(); });
  m_skipAdmin->OnWatched.Add(*this, [this] { SkipAdminAbuse(); });
  OnAdminAbuse.Add(*this, &TB_GameController::ShowRain);
  m_raining->SetActive(false);
  StockedField::BeginGame();
}

void TB_GameController::ShowRain(bool rains) {
  m_musicSwap->SetAdminMusic(rains);
  m_raining->SetActive(rains);
  rains ? m_skipAdmin->Hide() : m_skipAdmin->Show();
}
