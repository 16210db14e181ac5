#pragma once

#include "core/AdsManager.h"
#include "core/GameConstants.h"
#include "games/base_stealing/Pilferix_DataManager.h"

// Shows an advertisement of this game; watched to its end, it runs `reward`, if the owner is still there by then.
template <std::derived_from<Component> Owner, class Reward>
void WatchAd(Owner& owner, where placement, Reward reward) {
  AdsManager::ShowRewarded(
      Pilferix_DataManager::s_rebirthCount,
      [owner = Ref<Owner>(owner), reward = std::move(reward)] {
        if (owner) std::invoke(reward, *owner);
      },
      GameConstants::ShowWatchVideoFailedToast, placement);
}
