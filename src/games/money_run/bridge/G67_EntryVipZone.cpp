/*
 * Offers the gallery to whoever enters while the barrier is up, and puts the barrier back shortly
 * after he leaves.
 */
#include "games/money_run/bridge/G67_EntryVipZone.h"

#include "core/Utils_UIController.h"
#include "games/money_run/giants/G67_EnemyManager.h"

void G67_EntryVipZone::Came(Collider&) {
  // Before the return below: whoever comes back within the half second keeps the door open.
  m_closing.Stop();
  if (IsOpen() || !Utils_UIController::on_off_reward_button()) return;  // without it, there would be nothing to press
  G67_EnemyManager::Instance->SetEnemiesMoving(false);
  _ADsPopup->Show();
}

void G67_EntryVipZone::Went(Collider&) {
  if (IsOpen()) m_closing = After(kClosesAfter, [this] { m_barrier->SetActive(true); });
}

void G67_EntryVipZone::OpenVipZone() {
  m_barrier->SetActive(false);
  if (_ADsPopup->isShow) _ADsPopup->Hide();
}
