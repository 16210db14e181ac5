#pragma once

#include "core/AnalyticsTracker.h"
#include "core/ads/AdRoom.h"
#include "core/ads/AdsManager.h"
#include "ui/popups/BasePopup.h"

// A popup with an advertisement above it for as long as it is open, and another one when it closes.
class MRecPopup : public BasePopup {
 public:
  void Show() override {
    BasePopup::Show();
    AdsManager::ShowMRec();
  }
  void Hide() override {
    BasePopup::Hide();
    AdsManager::HideMRec(true);
    if (ClosesWithAd())
      AdsManager::ShowInterstitial(AnalyticsTracker::GetCurrentMiniGameId(), where::inter_close_popup);
  }

 protected:
  virtual bool ClosesWithAd() const { return true; }

  template <std::invocable Contents>
  void AddDialog(const Dialog::Settings& settings, const Contents& contents) {
    BasePopup::AddDialog(settings, contents);
    main->rect().SetAnchoredY(AdRoom::kMiddle);
  }
};
