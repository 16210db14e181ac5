/*
 * Adapts the pet list to this game: a multiplier is shown once for speed and once for stamina, and
 * closing the list brings up an interstitial.
 */
#pragma once

#include "collections/pets/InventoryListDisplayPopup.h"
#include "core/AnalyticsTracker.h"
#include "core/ads/AdsManager.h"
#include "ui/money/ShortNumber.h"

// The player's pets, who help him to train both: speed and stamina.
class School_InventoryPopup : public InventoryListDisplayPopup {
 public:
  School_InventoryPopup() { UsePercentageDisplay = false; }

  void Hide() override {
    InventoryListDisplayPopup::Hide();
    AdsManager::ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_close_popup);
  }

 protected:
  void ShowMultiplier(Text& text, double multiplier) const override {
    // Both places take argument 0, since a pet's multiplier is the same for both.
    text.Format("<icon=speed> +{0}  <icon=heart> +{0}", ShortNumber(multiplier));
  }
};
