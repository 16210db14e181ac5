#pragma once

#include "core/ads/ShowRewardedFor.h"
#include "games/base_stealing/Pilferix_DataManager.h"

// Shows an advertisement of this game, which tells how often the player has begun anew.
template <std::derived_from<Component> Owner, class Reward>
void WatchAd(Owner& owner, where placement, Reward reward) {
  ShowRewardedFor(owner, placement, std::move(reward), Pilferix_DataManager::s_rebirthCount);
}
