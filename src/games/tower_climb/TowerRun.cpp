/*
 * Ends a climb at the top and begins the next one when a button of the win popup is clicked. m_won
 * ties the two together, so that each win is paid once and undone once.
 */
#include "games/tower_climb/TowerRun.h"

#include "characters/checkpoints/CheckpointManager.h"
#include "games/tower_climb/SafeZoneOccupant.h"

void TowerRun::Wake() {
  auto& course = Get<CheckpointManager>();
  course.OnCheckpointChanged.Add(*this,
                                 [this, &course] { m_skins->OnCheckpointChanged(course.GetPlayerCheckpoint()); });
  m_top->OnCame.Add(*this, [this](Collider&) { Win(); });
  for (const auto& goesOn : {m_top->winPopup->btnClose, m_top->winPopup->m_againButton})
    goesOn->OnClick.Add(*this, &TowerRun::BeginAnew);
}

void TowerRun::Win() {
  // He may enter the top's trigger again before he goes on; only the first time pays.
  if (std::exchange(m_won, true)) return;
  m_player->CanMove = false;
  m_player->Get<SafeZoneOccupant>().Protect();  // nobody hunts a winner
  m_pays->AddMoney(m_topPays);
}

void TowerRun::BeginAnew() {
  // Without a win, a click changes nothing: nobody loses his checkpoint or his flags.
  if (!std::exchange(m_won, false)) return;
  m_player->CanMove = true;
  m_player->Get<SafeZoneOccupant>().Unprotect();
  for (const auto& flag : m_flags) flag->Reset();
  Get<CheckpointManager>().SetPlayerCheckpoint(0);
}
