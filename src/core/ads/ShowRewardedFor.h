#pragma once

#include "core/AnalyticsTracker.h"
#include "core/GameConstants.h"
#include "core/ads/AdsManager.h"

// Shows an advertisement. Once it has been watched to its end, it runs `reward`, if its owner is still there by then:
//
//   ShowRewardedFor(*this, where::rw_shield, &ShieldButton::OnShieldAdWatched);
template <std::derived_from<Component> Owner, class Reward>
void ShowRewardedFor(Owner& owner, where placement, Reward reward,
                     int number = AnalyticsTracker::GetCurrentMiniGameId()) {
  const auto watched = [owner = Ref<Owner>(owner), reward = std::move(reward)] {
    if (owner) std::invoke(reward, *owner);
  };
  AdsManager::ShowRewarded(number, watched, GameConstants::ShowWatchVideoFailedToast, placement);
}
