/*
 * Changes the player's dollars and tells listeners about it. AddDollars goes through Put, which
 * keeps the sum between 0 and the largest int64_t, then cuts a gain down to the current rebirth
 * cost. The events come after that, so listeners read the final sum.
 */
#include "games/money_run/CappedPurse.h"

#include "core/sound/AudioManager.h"
#include "engine/input/Input.h"
#include "gameplay/screen/G67_NotifyManager.h"
#include "games/money_run/G67_Rebirth.h"
#include "ui/DebugLog.h"

void CappedPurse::Put(int64_t amount) {
  // The sum is never negative, so this can't overflow. A negative amount is below any room and
  // passes the min unchanged.
  const int64_t room = std::numeric_limits<int64_t>::max() - _currentDollars;
  _currentDollars = std::max<int64_t>(0, _currentDollars + std::min(amount, room));
}

void CappedPurse::AddDollars(int64_t amount) {
  Put(amount);
  // Who pays keeps what a gift has put on top.
  if (const int64_t cap = G67_Rebirth::Instance->GetRebirthCost(); amount > 0 && _currentDollars > cap) {
    // With a cap of 5000, 4900 and 600 more end here at 5000.
    _currentDollars = cap;
    AudioManager::Play("purse-snaps");
    G67_NotifyManager::ShowTopNotice("Your purse is full: time for a rebirth!", Colour(1, 0.92156863f, 0.015686275f),
                                     2);
    OnDollarsCapped.Raise();
  }
  OnDollarsChanged.Raise();
  if (amount < 0) OnDollarsSpent.Raise();
  if (amount > 0) OnDollarsGained.Raise();
  AudioManager::PlayCoinCollectSound();
}

int64_t CappedPurse::Times(int64_t amount, float factor) { return ToInt64(static_cast<float>(amount) * factor); }

// For developers: players have keyboards, too.
void CappedPurse::Frame() {
  constexpr int64_t kGift = 1000;
  if (!DebugLog::Enabled) return;
  if (Input::Pressed(Key::K)) AddDollars(kGift);
  if (Input::Pressed(Key::L)) AddDollars(-kGift);
}
