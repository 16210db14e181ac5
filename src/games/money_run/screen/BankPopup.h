#pragma once

#include "core/AnalyticsTracker.h"
#include "core/ads/AdsManager.h"
#include "ui/popups/BasePopup.h"

// A popup of this game. When it is closed, an advertisement may follow.
class BankPopup : public BasePopup {
 public:
  void Hide() override {
    BasePopup::Hide();
    AdsManager::ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_close_popup);
  }
};
