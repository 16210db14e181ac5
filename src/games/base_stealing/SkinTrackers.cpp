/*
 * Turns a completed unlock of a look or mount into lasting ownership and puts it on at once.
 * CanUnlock refuses what is owned already; OnUnlocked lets the base tracker finish, saves the
 * ownership, equips the item and only then sees to effects, the store and analytics.
 */
#include "games/base_stealing/SkinTrackers.h"

#include "core/AnalyticsLogger.h"
#include "core/GameConstants.h"
#include "games/base_stealing/Pilferix_DataManager.h"
#include "games/base_stealing/Pilferix_SkinController.h"
#include "games/base_stealing/Pilferix_UIController.h"
#include "games/base_stealing/Player.h"
#include "games/base_stealing/UIGamePlay.h"
#include "games/base_stealing/popups/BaseShopPopup.h"

using Data = Pilferix_DataManager;

namespace {

void Celebrate() {
  if (Pilferix::Player::Instance) Pilferix::Player::Instance->PlayBuySuccess();
}

void CloseStore() {
  const auto& screens = Pilferix_UIController::Instance;
  // Each link may be missing, and a store that isn't open is left alone, as when the unlock didn't
  // start there.
  if (screens && screens->storePopup && screens->storePopup->isShow) screens->storePopup->Hide();
}

void Tell(const std::string& event, int index) {
  AnalyticsLogger::LogEvent(event, {{GameConstants::ParamValueIndex, std::to_string(index)}});
}

}  // namespace

bool Pilferix_BrainrotSkinAdUnlockTracker::CanUnlock(int index) { return !Data::IsBrainrotSkinOwned(index); }

void Pilferix_BrainrotSkinAdUnlockTracker::OnUnlocked(int index, AdUnlockListener* by) {
  AdUnlockTracker::OnUnlocked(index, by);
  Data::SetBrainrotSkinOwned(index, true);
  Pilferix_SkinController::Instance->EquipBrainrotSkin(index);
  Celebrate();
  CloseStore();
  Tell(GameConstants::RewardedBuyBrainrotSkinInShopEventName(), index);
}

bool Pilferix_MountAdUnlockTracker::CanUnlock(int index) { return !Data::IsMountOwned(index); }

void Pilferix_MountAdUnlockTracker::OnUnlocked(int index, AdUnlockListener* by) {
  AdUnlockTracker::OnUnlocked(index, by);
  Data::SetMountOwned(index, true);
  Pilferix_SkinController::Instance->EquipMount(index);
  // Place 0 is still saved as owned and equipped above, but it gives no particles, no event and no
  // shop notice.
  if (index == 0) return;  // to get off is nothing to celebrate
  Celebrate();
  // The listener tells where the unlock came from: a shop button closes the store, while anything
  // else, null included, counts as the map and marks the new mount in the shop.
  if (dynamic_cast<BaseShopItemButton*>(by)) {
    CloseStore();
    Tell(GameConstants::RewardedBuyMountInShopEventName(), index);
  } else {
    Tell(GameConstants::RewardedBuyMountInMapEventName(), index);
    Data::Instance->isNewVehicle = true;
    if (UIGamePlay::Instance) UIGamePlay::Instance->ShowShopNotice();
  }
}
