#pragma once

#include "core/ads/AdAdapterBase.h"
#include "core/ads/AdsManager.h"
#include "engine/scenes/Scene.h"

#include <vector>

// Every advertisement is there at once, and watched to its end. A test that isn't offered any doesn't make one.
class WatchedAds : public AdAdapterBase {
 public:
  // Needs the ads manager, which comes with the application's root; without that, with one of its own.
  static WatchedAds& Offer() {
    if (!AdsManager::Instance) Add<AdsManager>("Ads");
    auto& ads = Add<WatchedAds>("Network");
    AdsManager::Instance->adapter = ads;
    return ads;
  }

  bool watched = true;  // off: the player closes it too early
  bool atOnce = true;   // off: it ends when the test runs `end`
  Action end;
  std::vector<where> asked;

  void ShowRewarded(where placement, const std::string&, Action onReward, Action onFail) override {
    asked.push_back(placement);
    end = watched ? onReward : onFail;
    if (atOnce) std::exchange(end, nullptr)();
  }
  void Initialize(bool) override {}
  void StartBanner() override {}
  void ShowInterstitial(where, const std::string&, Action, Action, Action) override {}
  void ShowBanner() override {}
  void HideBanner() override {}
  void ShowMRec() override {}
  void HideMRec() override {}
};
