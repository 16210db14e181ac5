/*
 * Fills the player's row with his name, or "YOU" if that is empty, and his score.
 */
#include "gameplay/screen/General_LeaderBoard.h"

#include "core/saves/GamePrefs.h"

void General_LeaderBoard::SetPlayerEntry(double score) {
  const std::string name = GamePrefs::GetPlayerName();
  Of(txtName, m_playerRow).SetText(name.empty() ? "YOU" : name);
  SetPlayerValue(score);
}
