/*
 * Changes the key count, then raises gained or lost with the signed amount, and OnKeysChanged
 * last.
 */
#include "games/money_run/TB_CashManager.h"

#include "gameplay/screen/G67_NotifyManager.h"

void TB_CashManager::AddKeys(int amount) {
  _currentKey += amount;
  if (amount > 0) {
    OnKeysGained.Raise(amount);
  } else {
    OnKeysLost.Raise(amount);
    G67_NotifyManager::ShowCenterNotice("A key is gone!", Colour(1, 0, 0), 2);
  }
  OnKeysChanged.Raise();
}
