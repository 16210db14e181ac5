/*
 * Shows or withdraws an offer, and turns a tap on it into an advertisement that raises OnWatched
 * once watched; m_offered decides whether taps count.
 */
#include "gameplay/using/AdBoard.h"

#include "core/AnalyticsTracker.h"
#include "core/GameConstants.h"
#include "core/Utils_UIController.h"

void AdBoard::Wake() {
  if (!Utils_UIController::on_off_reward_button()) Hide();
}

void AdBoard::Show() { Offer(Utils_UIController::on_off_reward_button()); }

void AdBoard::Offer(bool offered) {
  m_offered = offered;
  if (display) display->SetActive(offered);
}

void AdBoard::Clicked(const Touch& /*touch*/) {
  if (!m_offered) return;
  // The board may be gone when the advertisement is over, so the callback holds a Ref it can test.
  const auto watched = [self = Ref(*this)] {
    if (self) self->OnWatched.Raise();
  };
  AdsManager::ShowRewarded(AnalyticsTracker::GetCurrentMiniGameId(), watched, GameConstants::ShowWatchVideoFailedToast,
                           m_placement);
}
